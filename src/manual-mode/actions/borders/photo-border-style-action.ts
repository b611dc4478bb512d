import { effect, inject, Injectable, untracked } from '@angular/core';
import type {
  ManualModeNode,
  PhotoNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  pageChildren,
  type PageOrHalf,
  sideOfPoint,
} from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { centerOf } from '../../document/new-nodes';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeBordersGalleryPersistor } from '../../offered-designs/borders';
import { ManualModeSmartLayoutActions } from '../../smart-layout/manual-mode-smart-layout-actions';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';
import { DesignedBorderQuery } from '../photos/designed-border-query';
import { type BorderChange, newBorderOf, withBorder } from './border-change';

const EVENTS: Partial<Record<BorderChange['type'], AnalyticsEvent>> = {
  ALL: AnalyticsEvent.PHOTO_BORDER_STYLE_APPLY_TO_ALL,
  ALL_ON_SELECTED_PAGE: AnalyticsEvent.PHOTO_BORDER_STYLE_APPLY_TO_ALL_ON_SELECTED_PAGE,
};

/** Gives frames another border. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PhotoBorderStyleAction')
export class PhotoBorderStyleAction extends EditingAction<BorderChange> {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly borderQuery = inject(DesignedBorderQuery);
  private readonly smartLayoutActions = inject(ManualModeSmartLayoutActions);
  private readonly galleryPersistor = inject(ManualModeBordersGalleryPersistor);
  private readonly isDisplayService = inject(IsDisplayService);

  protected readonly analyticsEvent = ({ type }: BorderChange) =>
    EVENTS[type] ?? AnalyticsEvent.PHOTO_BORDER_STYLE;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isBordersFeatureActive;
  readonly followupActions = [inject(SmartLayoutAction)];

  constructor() {
    super();
    effect(() => {
      const border = this.selectionQuery.selectedPhotos().at(-1)?.custom.borderStyle;
      if (border) untracked(() => this.galleryPersistor.rememberBorder(border));
    });
  }

  protected override async edit(change: BorderChange): Promise<void> {
    const border = newBorderOf(change, layoutStyleResizeFactor(this.query.selectedProduct()));
    this.galleryPersistor.rememberBorder(border);
    const metadata = await this.borderQuery.metadataOf(border);
    const photos = this.photosOf(change);
    if (photos.length === 0) return;
    const bordered = photos.map((photo) => withBorder(photo, border, metadata));
    this.history.step(() => {
      this.persistor.updateNodes(bordered);
      if (metadata?.applyAspectRatio !== undefined) this.leaveToCustomer(photos);
    });
  }

  private photosOf(change: BorderChange): PhotoNode[] {
    const nodes = this.query.nodes();
    switch (change.type) {
      case 'ALL':
        return [...nodes.values()].filter(isFramePhotoNode);
      case 'ALL_ON_SELECTED_PAGE':
        return pageChildren(nodes, this.pageQuery.selectedPageId()).filter(isFramePhotoNode);
      default:
        return change.photoResourceIds
          .flatMap((id) => nodes.get(id) ?? [])
          .filter(isFramePhotoNode);
    }
  }

  /** Laid out by themselves, the frames would lose the shape of their border again. */
  private leaveToCustomer(photos: readonly PhotoNode[]): void {
    const ids = new Set(photos.map(({ id }) => id));
    for (const { page, userEditableArea: area } of this.pageQuery.pagesAndAreas()) {
      const changed = areaChildren(this.query.nodes(), area.id).filter(({ id }) => ids.has(id));
      const sides = new Set(changed.map((photo) => this.sideOf(photo, area)));
      for (const side of sides) this.smartLayoutActions.leaveToCustomer(page.id, side);
    }
  }

  /** Phones arrange a spread as a whole or not at all. */
  private sideOf(photo: ManualModeNode, area: UserEditableAreaNode): PageOrHalf {
    const isWhole = this.isDisplayService.isPhone || this.query.isCalendarProduct();
    return isWhole ? 'Full' : sideOfPoint(area, centerOf(photo));
  }
}
