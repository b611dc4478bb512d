import { inject, Injectable } from '@angular/core';
import type { CalendariumV2Node, NodeMap } from '@/canvas/document/manual-mode-node';
import { isAnyCalendariumNode, isCalendariumResourceNode } from '@/canvas/document/node-kinds';
import { haveSameConversionKey } from '@/model/project/conversion-key';
import { isCalendarProduct } from '@/model/project/product';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import {
  type CalendariumConfiguration,
  findProductCalendarium,
  isLegacyCalendarium,
} from '@/rendering/calendar-grids/calendariums';
import type { PredefinedLayoutData } from '../page-layouts/page-design';
import {
  type AnyCalendariumNode,
  convertCalendariumNode,
  replaceCalendariumOfNode,
} from './calendarium-conversion';

/** Finds out which grids the months of a calendar have on a product. */
@Injectable({ providedIn: 'root' })
export class ManualModeCalendariumConversionQuery {
  private readonly calendariumQuery = inject(CalendariumQuery);

  /** Grids of another product give way to those that come nearest to them. */
  async queryUpdatedCalendariums(nodes: NodeMap, layouts: PredefinedLayoutData): Promise<NodeMap> {
    if (!isCalendarProduct(layouts.product)) return nodes;
    const grids = [...nodes.values()].filter(isAnyCalendariumNode);
    const updated = await Promise.all(grids.map((grid) => this.updated(grid, layouts)));
    return grids.reduce(
      (changed, grid, index) => replaceCalendariumOfNode(changed, grid, updated[index] ?? grid),
      nodes,
    );
  }

  private async updated(
    grid: AnyCalendariumNode,
    { product, calendariums }: PredefinedLayoutData,
  ): Promise<AnyCalendariumNode> {
    const wanted = isCalendariumResourceNode(grid)
      ? findProductCalendarium(
          { nameTranslationKey: grid.custom.calendariumData.calendariumModelNameTranslationKey },
          product,
        )
      : await this.replacementFor(grid, product.key, calendariums);
    return wanted ? convertCalendariumNode(grid, wanted) : grid;
  }

  /** Answers nothing for a grid that may stay, as does one whose design cannot be read now. */
  private async replacementFor(
    { custom: { calendariumBundleId } }: CalendariumV2Node,
    productKey: string,
    offered: readonly CalendariumConfiguration[],
  ): Promise<CalendariumConfiguration | undefined> {
    const designed = offered.flatMap((each) => (isLegacyCalendarium(each) ? [] : [each]));
    if (designed.some(({ bundleId }) => bundleId === calendariumBundleId)) return undefined;
    const own = await this.calendariumQuery.fetchCalendariumV2Configuration(calendariumBundleId);
    if (!own || own.productKey === productKey) return undefined;
    return designed.find((each) => haveSameConversionKey(each, own)) ?? designed[0] ?? offered[0];
  }
}
