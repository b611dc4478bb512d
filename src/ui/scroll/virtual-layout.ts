import type { IntersectionData, ItemSize } from './virtual-scroll-config';

/** Where an item stands, in px from the top left of the host. */
export interface ElementPosition extends ItemSize {
  readonly top: number;
  readonly bottom: number;
  readonly left: number;
}

/** The visible part of the list, in px from the top of the host. */
export interface VisibleWindow {
  readonly top: number;
  readonly bottom: number;
}

/** First included, last not. */
export interface IndexRange {
  readonly start: number;
  readonly end: number;
}

/** Places items row by row. A row starts at the bottom of the last item of the row before. */
export function elementPositions(
  sizes: readonly ItemSize[],
  columns: number,
  padding: number,
): ElementPosition[] {
  let top = 0;
  let left = padding;
  return sizes.map(({ width, height }, index) => {
    const position = { top, bottom: top + Math.round(height), left, width, height };
    const isLastInRow = (index + 1) % columns === 0;
    left = isLastInRow ? padding : left + width;
    if (isLastInRow) top = position.bottom;
    return position;
  });
}

/** `heightFactor` is the share of its own height that an item may lie outside the window. */
export function intersectionOf(
  { top, bottom, height }: ElementPosition,
  visible: VisibleWindow,
  heightFactor: number,
): IntersectionData {
  const cutoffTop = Math.max(0, visible.top - top);
  const cutoffBottom = Math.max(0, bottom - visible.bottom);
  const shown = Math.max(0, height * (1 + heightFactor) - (cutoffTop + cutoffBottom));
  if (shown === 0) return hidden(Math.min(cutoffTop, height), Math.min(cutoffBottom, height));
  return {
    intersectionHeight: shown,
    intersectionRatio: shown / (bottom - top),
    intersectionCutoffTop: cutoffTop,
    intersectionCutoffBottom: cutoffBottom,
  };
}

/** The items that lie at least partly in the window. */
export function rangeWithin(
  positions: readonly ElementPosition[],
  window: VisibleWindow,
): IndexRange {
  const start = firstIndex(positions, ({ bottom }) => bottom > window.top);
  const end = firstIndex(positions, ({ top }) => top >= window.bottom);
  return { start, end: Math.max(start, end) };
}

/** Does not change while an item is out of sight, so that nothing has to be drawn for it. */
function hidden(cutoffTop: number, cutoffBottom: number): IntersectionData {
  return {
    intersectionHeight: 0,
    intersectionRatio: 0,
    intersectionCutoffTop: cutoffTop,
    intersectionCutoffBottom: cutoffBottom,
  };
}

/** By halving, as the condition holds from some index on. */
function firstIndex(
  positions: readonly ElementPosition[],
  holds: (position: ElementPosition) => boolean,
): number {
  let low = 0;
  let high = positions.length;
  while (low < high) {
    const middle = (low + high) >> 1;
    const position = positions[middle];
    if (position && holds(position)) high = middle;
    else low = middle + 1;
  }
  return low;
}
