import type { Signal } from '@angular/core';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { rotatedBoundingSize, type Size } from '@/core/geometry/geometry';
import { type Degree, Radian } from '@/core/geometry/units';
import { type ItemSize, VirtualScrollConfig } from '@/ui/scroll/virtual-scroll-config';

/** The name above a page, the button below it and the room between them. */
const AROUND = 22 + 50 + 8;
const SIDES = 16;
/** One page fills this part of the window, so that the next one shows that there is more. */
const PART_OF_HEIGHT = 0.75;

/** Each page as wide as the screen, unless it would be too high then. */
export class PageListScrollConfig extends VirtualScrollConfig<PageNode, Size> {
  constructor(private readonly pageRotation: Signal<Degree>) {
    super();
  }

  override readonly bufferOffset = 2;
  override readonly keptViews = 0;
  override readonly trackBy = (_index: number, { id }: PageNode): string => id;

  override precomputedReferenceContextFactory(
    _sizes: readonly DOMRect[],
    _views: readonly unknown[],
    host: HTMLElement,
  ): Size {
    return { width: host.clientWidth, height: host.parentElement?.clientHeight ?? 0 };
  }

  sizeBy(_sizes: readonly DOMRect[], page: PageNode, room: Size | undefined): ItemSize {
    return {
      width: room?.width ?? 0,
      height: pageSizeIn(room, page, this.pageRotation()).height + AROUND,
    };
  }
}

export function pageSizeIn(
  room: Size | undefined,
  { common }: PageNode,
  pageRotation: Degree,
): Size {
  const { width, height } = room ?? { width: 0, height: 0 };
  const page = rotatedBoundingSize<number>(common.position, Radian.fromDegree(pageRotation));
  const scale = Math.min(
    Math.max(0, width - 2 * SIDES) / page.width,
    (PART_OF_HEIGHT * height) / page.height,
  );
  return { width: scale * page.width, height: scale * page.height };
}
