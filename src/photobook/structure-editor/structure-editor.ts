import { afterNextRender, Component, inject, viewChild } from '@angular/core';
import { ActivatedRoute, type ParamMap, Router } from '@angular/router';
import { StructureEditorHelp } from '@/photos/structure-editor/structure-editor-help';
import { StructureEditorScreen } from '@/photos/structure-editor/structure-editor-screen';
import type { ScrollRequest } from '@/ui/scroll/scroll-request';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { PhotobookVisit } from '../project/photobook-visit';
import { chapterHelp } from './chapter-help';
import { StructureEditorContentComponent } from './structure-editor-content';

/** Puts the photos and chapters of a book in order. */
@Component({
  selector: 'lv-structure-editor',
  imports: [StructureEditorContentComponent, StructureEditorScreen],
  template: `
    <lv-structure-editor-screen
      #screen
      [scrollId]="scrollId"
      [preventInitialScroll]="!!givenPlace"
      [hasChanges]="!projectQuery.isLaidOut()"
      (discardChanges)="visit.discard()"
    >
      <lv-structure-editor-content
        [scrollContainer]="screen.scrollContainer()"
        (ready)="help.start(chapterHelp)"
      />
    </lv-structure-editor-screen>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  providers: [StructureEditorHelp],
})
export class StructureEditorComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly content = viewChild.required(StructureEditorContentComponent);

  protected readonly projectQuery = inject(PhotobookProjectQuery);
  protected readonly visit = inject(PhotobookVisit);
  protected readonly help = inject(StructureEditorHelp);
  protected readonly chapterHelp = chapterHelp;
  protected readonly scrollId = `photobook-structure-editor-${this.projectQuery.project()?.id}`;
  protected readonly givenPlace = placeIn(this.route.snapshot.queryParamMap);

  constructor() {
    afterNextRender(() => void this.goToGivenPlace());
  }

  /** The next visit opens where this one was left. */
  private async goToGivenPlace(): Promise<void> {
    if (!this.givenPlace) return;
    this.content().scrollTo(this.givenPlace);
    await this.router.navigate([], {
      relativeTo: this.route,
      queryParams: { oldStructureEditorPosition: null, navigatedSection: null },
      queryParamsHandling: 'merge',
      replaceUrl: true,
    });
  }
}

/** Other screens can say where in the chapters the customer arrives. */
function placeIn(parameters: ParamMap): ScrollRequest | undefined {
  const position = parameters.get('oldStructureEditorPosition');
  if (position !== null) {
    return { index: 0, offset: position === 'END' ? Infinity : Number.parseInt(position, 10) };
  }
  const section = parameters.get('navigatedSection');
  return section === null ? undefined : { index: Number.parseInt(section, 10) };
}
