import type { EmbeddedViewRef } from '@angular/core';
import { type Observable, of } from 'rxjs';
import type { Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import type { LoadedPhoto } from '@/model/project/photo';
import { type ItemSize, VirtualScrollConfig } from '@/ui/scroll/virtual-scroll-config';

interface PhotoGridContext {
  readonly columns: number;
  readonly imageSize: Size<PX>;
  /** What is left of the width beside the tiles. */
  readonly remainder: number;
}

/**
 * Square tiles in as many columns as there is room for. All are as large as an empty one; their
 * padding is the room between the photos.
 */
export class PhotoGridScrollConfig extends VirtualScrollConfig<
  LoadedPhoto | undefined,
  PhotoGridContext
> {
  override readonly referenceContextFactories = [() => undefined];
  /** Rows of a whole screen, so that none scrolls in empty. */
  override readonly bufferOffset = 8;
  override readonly trackBy = (_index: number, photo: LoadedPhoto | undefined) => photo?.id;

  override precomputedReferenceContextFactory(
    [tile]: readonly DOMRect[],
    [view]: readonly EmbeddedViewRef<unknown>[],
    host: HTMLElement,
  ): PhotoGridContext {
    const width = tile?.width ?? 0;
    const side = PX(Math.max(width - 2 * paddingOf(view?.rootNodes[0] as Element), 0));
    const room = host.getBoundingClientRect().width;
    const columns = Math.max(Math.floor(room / width) || 1, 1);
    const remainder = Math.max(room - columns * width, 0);
    return { columns, imageSize: { width: side, height: side }, remainder };
  }

  override calculateColumnCount$(
    _sizes: unknown,
    context: PhotoGridContext | undefined,
  ): Observable<number> {
    return of(context?.columns ?? 1);
  }

  override containerPadding(_sizes: unknown, context: PhotoGridContext | undefined): number {
    return Math.floor((context?.remainder ?? 0) / 2);
  }

  sizeBy([tile]: readonly DOMRect[]): ItemSize {
    return { width: tile?.width ?? 0, height: tile?.height ?? 0 };
  }
}

function paddingOf(tile: Element): number {
  return Number.parseFloat(getComputedStyle(tile).paddingLeft);
}

/** The arrow keys lead from photo to photo; each lies in an element that says its `data-index`. */
export function focusNeighbourOf(
  index: number,
  event: KeyboardEvent,
  grid: HTMLElement,
  columns: number,
): void {
  const steps = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -columns, ArrowDown: columns };
  const step = steps[event.key as keyof typeof steps];
  const place = `[data-index="${index + step}"] [role="checkbox"]`;
  const next = step && grid.querySelector<HTMLElement>(place);
  if (!next) return;
  event.preventDefault();
  next.focus();
}
