import { groupByToList } from '@/core/util/arrays';
import { hasText, layoutImageCount } from './layout-filters';
import type { PageDesign } from './page-design';

/** By what a layout is told from the others when its picture cannot be seen. */
export interface LayoutContent {
  readonly photos: number;
  readonly hasText: boolean;
  /** Among those that hold the same; zero for the only one. */
  readonly place: number;
}

export function layoutContents(
  layouts: readonly PageDesign[],
): ReadonlyMap<PageDesign, LayoutContent> {
  const alike = groupByToList(layouts, (each) => `${layoutImageCount(each)} ${hasText(each)}`);
  return new Map(
    alike.flatMap(({ elements }) =>
      elements.map((layout, index) => [
        layout,
        {
          photos: layoutImageCount(layout),
          hasText: hasText(layout),
          place: elements.length > 1 ? index + 1 : 0,
        },
      ]),
    ),
  );
}
