import { inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isAnyCalendariumNode, isFramePhotoNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import {
  areaChildren,
  frontCoverOf,
  isDoublePageArea,
  type PageAndArea,
} from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import type { CenterRect, Point, Size, XywhRect } from '@/core/geometry/geometry';
import {
  centerRectToCornerRect,
  rectIntersection,
  xywhRectToCornerRect,
} from '@/core/geometry/rectangles';
import { type Degree, MM } from '@/core/geometry/units';
import { newNodePositions, spreadPositions } from '../../document/new-nodes';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import {
  defaultAddPoint,
  ManualModeAddResourcesQuery,
  ManualModeResourceAddPositionQuery,
} from '../../view/add-positions';

export interface NewPhotoPositions {
  readonly positions: readonly CenterRect<MM>[];
  readonly rotation: Degree;
}

/** Where frames come to lie that are added to the shown page. */
@Injectable({ providedIn: 'root' })
export class NewPhotoPositionsQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly addResourcesQuery = inject(ManualModeAddResourcesQuery);
  private readonly addPositionQuery = inject(ManualModeResourceAddPositionQuery);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);

  /**
   * From the given point on. Without one, they lie on the sides that are laid out by themselves,
   * several are spread over a page without photos, and others come beside the one added last.
   */
  positionsFor(shapes: readonly Size[], start?: Point<MM>): NewPhotoPositions {
    const shown = this.pageQuery.selectedPageAndArea();
    const last = this.addResourcesQuery.lastAddedPhotoPosition() ?? defaultAddPoint(shown);
    const positioning = this.addPositionQuery.getPositioningData(last, shown);
    const basePosition = start ?? positioning.basePosition;
    const rotation = positioning.nodeRotation;
    const centers = start ? [] : this.centersOfSides(shapes.length);
    const room = start || centers.length > 0 ? undefined : this.emptyRoom(shown);
    if (room && shapes.length > 1) {
      return { positions: spreadPositions(shapes, room, rotation), rotation };
    }
    const positions = newNodePositions(shapes, shown, { ...positioning, basePosition });
    return {
      positions: positions.map((position, index) => ({ ...position, ...centers[index] })),
      rotation,
    };
  }

  /** Of a cover its front. None in spreads, where photos would lie in the fold. */
  private emptyRoom(shown: PageAndArea): XywhRect<MM> | undefined {
    const area = shown.userEditableArea;
    const contents = areaChildren(this.query.nodes(), area.id).filter(isPlacementCheckedNode);
    if (contents.some((node) => isFramePhotoNode(node) || isAnyCalendariumNode(node))) return;
    const { width, height } = area.common.position;
    const whole = { x: MM(0), y: MM(0), width, height };
    const room = isDoublePageArea(area) ? frontCoverOf(shown) : whole;
    return room && roomBeside(contents, room);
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

/** Above or below all texts and stickers, where there is more room, unless that is hardly any. */
function roomBeside(
  contents: readonly ManualModeNode[],
  room: XywhRect<MM>,
): XywhRect<MM> | undefined {
  const { topLeft, bottomRight } = xywhRectToCornerRect(room);
  const boxes = contents
    .map(({ common }) => centerRectToCornerRect(boxAround(common)))
    .filter((box) => rectIntersection(box, { topLeft, bottomRight }));
  const above = Math.min(bottomRight.y, ...boxes.map((box) => box.topLeft.y)) - topLeft.y;
  const below = bottomRight.y - Math.max(topLeft.y, ...boxes.map((box) => box.bottomRight.y));
  const height = MM(Math.max(above, below));
  const y = above < below ? MM(bottomRight.y - below) : room.y;
  return height < room.height / 4 ? undefined : { ...room, y, height };
}
