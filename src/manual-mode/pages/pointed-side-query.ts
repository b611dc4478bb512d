import { computed, inject, Injectable } from '@angular/core';
import { type PageOrHalf, sideOfPoint } from '@/canvas/document/page-nodes';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeAddResourcesQuery } from '../view/add-positions';

/** The half of the shown page on which the customer has opened the context menu. */
@Injectable({ providedIn: 'root' })
export class PointedSideQuery {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly point = inject(ManualModeAddResourcesQuery).lastContextMenuPosition;

  readonly pointedSide = computed<PageOrHalf | undefined>(() => {
    const point = this.point();
    return point && sideOfPoint(this.pageQuery.selectedPageAndArea().userEditableArea, point);
  });
}
