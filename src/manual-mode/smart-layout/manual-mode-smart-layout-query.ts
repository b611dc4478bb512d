import { computed, inject, Injectable, type Signal } from '@angular/core';
import type { PhotoNode, UserEditableAreaNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { areaChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import type { Point } from '@/core/geometry/geometry';
import { xywhRectToCenterRect } from '@/core/geometry/rectangles';
import type { MM } from '@/core/geometry/units';
import type { SmartLayoutSetting } from '../document/metadata';
import { ManualModeQuery } from '../document/query';
import { type PageHalf, photosOfSide, type SideRegions } from './page-sides';
import { SmartLayoutPages } from './smart-layout-pages';
import { newSmartLayoutSetting, type SmartLayoutSettings } from './smart-layout-settings';

const NOTHING_SET: SmartLayoutSettings = {};

/** Which sides of the pages lay out their photos by themselves. */
@Injectable({ providedIn: 'root' })
export class ManualModeSmartLayoutQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly smartLayoutPages = inject(SmartLayoutPages);

  readonly smartLayoutState = computed(
    () => this.query.metadata().featureData.smartLayout ?? NOTHING_SET,
  );

  smartLayoutPageSettingsByPageId(
    pageId: Signal<string>,
  ): Signal<readonly SmartLayoutSetting[] | undefined> {
    return computed(() => this.smartLayoutState()[pageId()]);
  }

  /** The settings of a page once the customer designs one of its sides. */
  disabledSmartLayoutPageSettingsForPageSide(
    pageId: string,
    side: PageOrHalf,
  ): SmartLayoutSetting[] {
    return (this.smartLayoutState()[pageId] ?? []).map((setting) =>
      side === 'Full' || setting.regionDistinctionType === side
        ? newSmartLayoutSetting(setting.regionDistinctionType, false)
        : setting,
    );
  }

  /** From where new photos are laid out. Answers nothing where the customer places them. */
  resourcePositionsForBookPageWithEnabledSmartLayout(
    count: number,
    area: UserEditableAreaNode,
    settings: readonly SmartLayoutSetting[],
  ): Point<MM>[] {
    const regions = this.smartLayoutPages.regionsInBook(area);
    const enabled = settings.find((setting) => setting.enabled);
    if (!regions || !enabled) return [];
    const photos = areaChildren(this.query.nodes(), area.id).filter(isFramePhotoNode);
    const onlySide = enabled.regionDistinctionType === 'Right' ? 'Right' : 'Left';
    const sides =
      settings.length > 1 && settings.every((setting) => setting.enabled)
        ? emptierSides(count, photos, regions)
        : Array<PageHalf>(count).fill(onlySide);
    return sides.map((side) => {
      const { centerX, centerY } = xywhRectToCenterRect(regions[side]);
      return { x: centerX, y: centerY };
    });
  }
}

/** For one new photo after the other the side that has fewer by then. */
function emptierSides(
  count: number,
  photos: readonly PhotoNode[],
  regions: SideRegions,
): PageHalf[] {
  const counts = {
    Left: photosOfSide(photos, regions, 'Left').length,
    Right: photosOfSide(photos, regions, 'Right').length,
  };
  return Array.from({ length: count }, () => {
    const side = counts.Left > counts.Right ? 'Right' : 'Left';
    counts[side]++;
    return side;
  });
}
