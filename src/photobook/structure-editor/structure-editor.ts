import { afterNextRender, Component, computed, inject, viewChild } from '@angular/core';
import { ActivatedRoute, type ParamMap, Router } from '@angular/router';
import { DeviceBackService } from '@/core/dom/device-back';
import { DialogResult } from '@/core/enums';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { LibraryVisibility } from '@/core/project-model/library';
import { UndoRedoHistoryQuery } from '@/core/state/undo-redo-history';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';
import { LibraryQuery } from '@/photos/library/library-query';
import { LibraryPersistor } from '@/photos/library/library-store';
import { StructureEditorTopBarComponent } from '@/photos/structure-editor/structure-editor-top-bar';
import { PageStickySections, WithSidebarLayout } from '@/ui/controls/layouts/page-layouts';
import { ApplyChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { PortalService } from '@/ui/portal/portal-service';
import { RememberScroll } from '@/ui/scroll/remember-scroll';
import type { ScrollRequest } from '@/ui/scroll/scroll-request';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { PhotobookVisit } from '../project/photobook-visit';
import { StructureEditorActions } from './structure-editor-actions';
import { StructureEditorContentComponent } from './structure-editor-content';
import { StructureEditorHelp } from './structure-editor-help';
import { StructureEditorNavigation } from './structure-editor-navigation';

/** Puts the photos and chapters of a book in order. */
@Component({
  selector: 'lv-structure-editor',
  imports: [
    DesktopWebSidebar,
    IsDisplay,
    PageStickySections,
    RememberScroll,
    StructureEditorContentComponent,
    StructureEditorTopBarComponent,
    TakesLostFocus,
    WithSidebarLayout,
  ],
  templateUrl: './structure-editor.html',
  styleUrl: './structure-editor.css',
  providers: [StructureEditorHelp, StructureEditorNavigation],
})
@NamedLogger('StructureEditorComponent')
export class StructureEditorComponent {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly historyQuery = inject(UndoRedoHistoryQuery);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly portalService = inject(PortalService);
  private readonly visit = inject(PhotobookVisit);
  private readonly content = viewChild.required(StructureEditorContentComponent);

  protected readonly actions = inject(StructureEditorActions);
  protected readonly help = inject(StructureEditorHelp);
  protected readonly navigation = inject(StructureEditorNavigation);
  protected readonly scrollId = `photobook-structure-editor-${this.projectQuery.project()?.id}`;
  protected readonly canUndo = this.historyQuery.canUndoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  protected readonly canRedo = this.historyQuery.canRedoFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  protected readonly showUnusedImages = computed(
    () => this.libraryQuery.state().libraryVisibility === LibraryVisibility.SHOW_ALL_IMAGES,
  );
  protected readonly givenPlace = placeIn(this.route.snapshot.queryParamMap);

  constructor() {
    inject(Logger).info(this, 'showing structure editor');
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
    afterNextRender(() => void this.goToGivenPlace());
  }

  protected showUnused(isShown: boolean): void {
    this.libraryPersistor.setVisibility(
      isShown ? LibraryVisibility.SHOW_ALL_IMAGES : LibraryVisibility.HIDE_DESELECTED_IMAGES,
    );
  }

  protected async cancel(): Promise<void> {
    if (!this.projectQuery.isLaidOut()) {
      const answer = await this.portalService.openDialog(ApplyChangesDialog);
      if (answer === DialogResult.Cancel) return;
      if (answer === DialogResult.Deny) this.visit.discard();
    }
    await this.navigation.leave();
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
