import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, type NavigationExtras, Router } from '@angular/router';
import { SECTION_QUERY_PARAM } from '@/core/enums';
import { type RouteName, RouteNames } from '@/core/routes';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { ImageDetailNavigationState } from '@/photos/image-detail/image-detail-contracts';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';

type DesignSection = 'Title' | 'Cover' | 'Style' | 'Color';

/** Where in the chapters the customer arrives. */
interface StructureEditorPlace {
  /** The index of a chapter. */
  readonly navigatedSection?: number;
  readonly oldStructureEditorPosition?: 'END';
}

/** Leads from the overview to the screens that change the book. Its component provides it. */
@Injectable()
export class OverviewNavigation {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly historyPersistor = inject(UndoRedoHistoryPersistor);

  async openStructureEditor(place: StructureEditorPlace = {}): Promise<void> {
    await this.open(RouteNames.StructureEditor, { queryParams: { ...place } });
    this.historyPersistor.resetFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  }

  async openDesignSettings(section?: DesignSection): Promise<void> {
    await this.open(RouteNames.DesignSettings, { queryParams: { [SECTION_QUERY_PARAM]: section } });
  }

  async openImageDetail(id: string): Promise<void> {
    const state = new ImageDetailNavigationState({ id, hideUnUsedImages: true });
    await this.open(RouteNames.ImageDetail, { state });
  }

  async openChangeFormat(): Promise<void> {
    await this.open(RouteNames.ChangeFormat);
  }

  private open(screen: RouteName, extras: NavigationExtras = {}): Promise<boolean> {
    return this.router.navigate([screen], { ...extras, relativeTo: this.route });
  }
}
