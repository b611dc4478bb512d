import type { XywhRect } from '@/core/geometry/geometry';
import { SECTION_TITLE_SUFFIX, type Section } from '@/model/project/layout';
import type { PackedPlacement } from './layout-image';
import { fixedPlacement } from './static-entries';
import { hasTitle, type LayoutTitle } from './titles';

const TITLE_HEIGHT = 10;
/** The room around the title in products of normal size. */
const TITLE_SPACE = 5;

export function sectionTitleOf({ id, layoutSettings }: Section): LayoutTitle | undefined {
  if (!hasTitle(layoutSettings)) return undefined;
  const titleId = id + SECTION_TITLE_SUFFIX;
  return { id: titleId, layoutRegionId: titleId, settings: layoutSettings };
}

/** The height that a section's first page keeps free above its photos. */
export function sectionHeaderHeight({ settings }: LayoutTitle, resizeFactor: number): number {
  return TITLE_HEIGHT + 2 * titleSpace(resizeFactor) + settings.innerWhitespace;
}

export function sectionTitlePlacement(
  title: LayoutTitle,
  page: XywhRect,
  resizeFactor: number,
): PackedPlacement {
  const space = titleSpace(resizeFactor);
  return fixedPlacement(title, {
    x: page.x + space,
    y: page.y + title.settings.outerWhitespace + space,
    width: page.width - 2 * space,
    height: TITLE_HEIGHT,
  });
}

function titleSpace(resizeFactor: number): number {
  return TITLE_SPACE * Math.min(resizeFactor, 1);
}
