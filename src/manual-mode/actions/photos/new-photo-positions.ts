import { inject, Injectable } from '@angular/core';
import { areaChildren } from '@/canvas/document/page-nodes';
import type { CenterRect, Point, Size } from '@/core/geometry/geometry';
import type { Degree, MM } from '@/core/geometry/units';
import { droppedNodePositions, newNodePositions } from '../../document/new-nodes';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import {
  defaultAddPoint,
  ManualModeAddResourcesQuery,
  ManualModeResourceAddPositionQuery,
} from '../../view/add-positions';
import { clearPhotoPositions } from './clear-photo-positions';

export interface NewPhotoPositions {
  readonly positions: readonly CenterRect<MM>[];
  readonly rotation: Degree;
}

/** More of them would hide each other where they are dropped. */
const MOST_AT_POINT = 3;

/** Where frames come to lie that are added to the shown page. */
@Injectable({ providedIn: 'root' })
export class NewPhotoPositionsQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly addResourcesQuery = inject(ManualModeAddResourcesQuery);
  private readonly addPositionQuery = inject(ManualModeResourceAddPositionQuery);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);

  /**
   * A few lie from the given point on, many are spread over what is free of the page there. Without a
   * point, they lie on the sides that are laid out by themselves, or are spread over all that is seen.
   */
  positionsFor(shapes: readonly Size[], start?: Point<MM>): NewPhotoPositions {
    const shown = this.pageQuery.selectedPageAndArea();
    const last = this.addResourcesQuery.lastAddedPhotoPosition() ?? defaultAddPoint(shown);
    const positioning = this.addPositionQuery.getPositioningData(last, shown);
    const rotation = positioning.nodeRotation;
    const positions = start
      ? droppedNodePositions(shapes, shown, { ...positioning, basePosition: start })
      : newNodePositions(shapes, shown, positioning);
    if (start && shapes.length <= MOST_AT_POINT) return { positions, rotation };
    const centers = start ? [] : this.centersOfSides(shapes.length);
    if (centers.length > 0) {
      const onSides = positions.map((position, index) => ({ ...position, ...centers[index] }));
      return { positions: onSides, rotation };
    }
    const contents = areaChildren(this.query.nodes(), shown.userEditableArea.id);
    const photos = { shapes, positions, rotation, start };
    return { positions: clearPhotoPositions(photos, shown, contents), rotation };
  }

  private centersOfSides(count: number): Pick<CenterRect<MM>, 'centerX' | 'centerY'>[] {
    if (!this.query.isPhotobookProduct()) return [];
    const { page, userEditableArea } = this.pageQuery.selectedPageAndArea();
    const settings = this.smartLayoutQuery.smartLayoutState()[page.id] ?? [];
    return this.smartLayoutQuery
      .resourcePositionsForBookPageWithEnabledSmartLayout(count, userEditableArea, settings)
      .map(({ x, y }) => ({ centerX: x, centerY: y }));
  }
}
