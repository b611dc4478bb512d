import { unreachable } from '@/core/util/assertions';
import type { ElementPosition } from './virtual-layout';
import { ScrollBehaviour } from './virtual-scroll-config';

export interface ScrollRequest {
  readonly index: number;
  /** Px below the top of the item; infinity means the end of the list. */
  readonly offset?: number;
  readonly scrollBehaviour?: ScrollBehaviour;
  /** The keyboard goes on from the item. */
  readonly takesFocus?: boolean;
}

/** Where to scroll, or nothing when the item is in view already. */
export function scrollTopFor(
  { top, bottom }: ElementPosition,
  { offset = 0, scrollBehaviour = ScrollBehaviour.TOP }: ScrollRequest,
  { scrollTop, scrollHeight, clientHeight }: Element,
): number | undefined {
  switch (scrollBehaviour) {
    case ScrollBehaviour.TOP:
      return offset === Infinity ? scrollHeight : top + offset;
    case ScrollBehaviour.NEAREST:
      if (top < scrollTop) return top;
      return bottom > scrollTop + clientHeight ? bottom - clientHeight : undefined;
    default:
      return unreachable(scrollBehaviour);
  }
}
