import { PageSide } from '@/model/page-side';
import type { PageLabels } from '@/products/catalogue/page-labels';

/** A place at which the leafing stops. */
export interface PreviewStop {
  readonly index: number;
  /** Left out, the whole sheet is meant. */
  readonly side?: PageSide;
  /** Whether the other side has a page as well. */
  readonly isHalf?: boolean;
}

interface Sheet {
  readonly title: PageLabels;
}

/** Page by page, or sheet by sheet. */
export function previewStopsOf(sheets: readonly Sheet[], byPage: boolean): PreviewStop[] {
  return sheets.flatMap(({ title }, index) => {
    const sides = byPage ? sidesOf(title) : [];
    const isHalf = sides.length === 2;
    return sides.length > 0 ? sides.map((side) => ({ index, side, isHalf })) : [{ index }];
  });
}

function sidesOf({ left, right }: PageLabels): PageSide[] {
  return [...(left ? [PageSide.Left] : []), ...(right ? [PageSide.Right] : [])];
}
