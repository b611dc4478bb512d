import { Component, inject, viewChild } from '@angular/core';
import type { ParamMap } from '@angular/router';
import { StructureEditorHelp } from '@/photos/structure-editor/structure-editor-help';
import { StructureEditorScreen } from '@/photos/structure-editor/structure-editor-screen';
import type { ScrollRequest } from '@/ui/scroll/scroll-request';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { PhotobookVisit } from '../project/photobook-visit';
import { chapterHelp } from './chapter-help';
import { StructureEditorContentComponent } from './structure-editor-content';

const POSITION = 'oldStructureEditorPosition';
const SECTION = 'navigatedSection';

/** Puts the photos and chapters of a book in order. */
@Component({
  selector: 'lv-structure-editor',
  imports: [StructureEditorContentComponent, StructureEditorScreen],
  template: `
    <lv-structure-editor-screen
      #screen
      [scrollId]="scrollId"
      [placeParameters]="placeParameters"
      [hasChanges]="visit.hasChanges()"
      (placeGiven)="content().scrollTo(placeIn($event))"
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
  protected readonly content = viewChild.required(StructureEditorContentComponent);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  protected readonly visit = inject(PhotobookVisit);
  protected readonly help = inject(StructureEditorHelp);
  protected readonly chapterHelp = chapterHelp;
  protected readonly scrollId = `photobook-structure-editor-${this.projectQuery.project()?.id}`;
  protected readonly placeParameters = [POSITION, SECTION];

  protected placeIn(address: ParamMap): ScrollRequest {
    const position = address.get(POSITION);
    if (position === null) return { index: Number.parseInt(address.get(SECTION) ?? '', 10) };
    return { index: 0, offset: position === 'END' ? Infinity : Number.parseInt(position, 10) };
  }
}
