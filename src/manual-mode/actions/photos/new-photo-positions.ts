import { inject, Injectable } from '@angular/core';
import { isAnyCalendariumNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  frontCoverOf,
  isDoublePageArea,
  isPageEmpty,
  type PageAndArea,
} from '@/canvas/document/page-nodes';
import type { CenterRect, Point, Size, XywhRect } from '@/core/geometry/geometry';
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
   * several are spread over an empty page, and others come beside the photo that was added last.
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
    const { page, userEditableArea: area } = shown;
    const nodes = this.query.nodes();
    const hasGrid = areaChildren(nodes, area.id).some(isAnyCalendariumNode);
    if (hasGrid || !isPageEmpty(page, nodes)) return undefined;
    const { width, height } = area.common.position;
    return isDoublePageArea(area) ? frontCoverOf(shown) : { x: MM(0), y: MM(0), width, height };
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
