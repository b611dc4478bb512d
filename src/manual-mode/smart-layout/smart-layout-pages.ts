import { inject, Injectable } from '@angular/core';
import type {
  CalendariumNode,
  CalendariumV2Node,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import {
  isAnyCalendariumNode,
  isCalendariumV2Node,
  isFramePhotoNode,
} from '@/canvas/document/node-kinds';
import { areaChildren, pageAndAreaOf } from '@/canvas/document/page-nodes';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { MM } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isBookProduct, isCalendarProduct } from '@/model/project/product';
import { PAGE_REGIONS } from '@/products/catalogue/page-geometry';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import { legacyCalendariumsOf } from '@/rendering/calendar-grids/calendariums';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { layoutRegionsOf, type SideRegions } from './page-sides';
import type { PageToLayOut } from './smart-layout-change';

/** Finds out what the photos of a page may fill. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SmartLayoutPages')
export class SmartLayoutPages {
  private readonly query = inject(ManualModeQuery);
  private readonly calendariumQuery = inject(CalendariumQuery);
  private readonly logger = inject(Logger);

  /** Answers nothing for pages that are never laid out by themselves. */
  async pageToLayOut(
    { nodes, app }: ManualModeDocument,
    pageId: string,
  ): Promise<PageToLayOut | undefined> {
    const area = pageAndAreaOf(nodes, pageId)?.userEditableArea;
    const settings = app.metadata.featureData.smartLayout?.[pageId];
    if (!area || !settings) return undefined;
    const photos = areaChildren(nodes, area.id).filter(isFramePhotoNode);
    return { settings, photos, regions: await this.regionsOf(nodes, area) };
  }

  regionsInBook(area: UserEditableAreaNode): SideRegions | undefined {
    return layoutRegionsOf(this.query.selectedProduct(), area, PAGE_REGIONS);
  }

  private async regionsOf(
    nodes: NodeMap,
    area: UserEditableAreaNode,
  ): Promise<SideRegions | undefined> {
    const product = this.query.selectedProduct();
    if (isBookProduct(product)) return this.regionsInBook(area);
    const grid = areaChildren(nodes, area.id).find(isAnyCalendariumNode);
    if (!isCalendarProduct(product) || !grid) return undefined;
    const regions = isCalendariumV2Node(grid)
      ? await this.regionsBesideDesignedGrid(grid)
      : this.regionsBesideGrid(grid, area);
    if (!regions) this.logger.warn(this, 'The grid leaves no region to the photos', grid.id);
    return regions;
  }

  private regionsBesideGrid(
    { custom }: CalendariumNode,
    area: UserEditableAreaNode,
  ): SideRegions | undefined {
    const product = this.query.selectedProduct();
    const { calendariumModelId } = custom.calendariumData;
    const model = legacyCalendariumsOf(product).find(({ id }) => id === calendariumModelId);
    return model && layoutRegionsOf(product, area, model.innerPageLayoutRegionSetId);
  }

  private async regionsBesideDesignedGrid({
    custom,
  }: CalendariumV2Node): Promise<SideRegions | undefined> {
    const configuration = await this.calendariumQuery.fetchCalendariumV2Configuration(
      custom.calendariumBundleId,
      this.query.selectedProduct().key,
    );
    if (!configuration) return undefined;
    const { x, y, width, height } = centerRectToXywhRect(configuration.layoutRegion);
    const region = { x: MM(x), y: MM(y), width: MM(width), height: MM(height) };
    return { Left: region, Right: region };
  }
}
