import type { EmbeddedViewRef } from '@angular/core';
import { type Observable, of } from 'rxjs';

/** How much of an item's own height counts as visible beyond the edges of the window. */
export enum VerticalVisibilityOffset {
  CENTER,
  TOP,
  BOTTOM,
}

/** Where `scrollTo` brings an item. */
export enum ScrollBehaviour {
  TOP,
  NEAREST,
}

export interface ItemSize {
  readonly width: number;
  readonly height: number;
}

/** How much of an item the window shows, in px. */
export interface IntersectionData {
  readonly intersectionHeight: number;
  readonly intersectionRatio: number;
  readonly intersectionCutoffTop: number;
  readonly intersectionCutoffBottom: number;
}

/** What the template of an item may read. */
export interface VirtualScrollContext<Item, Context = unknown> {
  $implicit: Item;
  index: number;
  intersectionData: IntersectionData;
  referenceSizes: readonly DOMRect[];
  precomputedContext: Context | undefined;
  allElementsVisible: boolean;
}

/**
 * How a screen lays out its long list. A few reference items are drawn and measured; from their
 * sizes the size of every item follows by arithmetic.
 */
export abstract class VirtualScrollConfig<Item, Context = unknown> {
  /** Each makes one reference item; the reference sizes come in the same order. */
  readonly referenceContextFactories: readonly (() => Item)[] = [];
  readonly elementVerticalVisibilityOffset: VerticalVisibilityOffset =
    VerticalVisibilityOffset.CENTER;
  /** How many of its own heights an item may lie outside the window and still be drawn. */
  readonly bufferOffset: number = 0;
  /**
   * How many items out of sight stay ready for their return. Those that hold a canvas take too much
   * memory to wait: keep none.
   */
  readonly keptViews: number = 300;
  /** What identifies an item across lists; without it the item itself does. */
  readonly trackBy?: (index: number, item: Item) => unknown;

  /** Measures what is needed beside the sizes; all other operations are given the answer. */
  precomputedReferenceContextFactory(
    _referenceSizes: readonly DOMRect[],
    _referenceViews: readonly EmbeddedViewRef<VirtualScrollContext<Item, Context>>[],
    _host: HTMLElement,
  ): Context | undefined {
    return undefined;
  }

  calculateColumnCount$(
    _referenceSizes: readonly DOMRect[],
    _context: Context | undefined,
  ): Observable<number> {
    return of(1);
  }

  /** The room at the left of every row, in px. */
  containerPadding(
    _referenceSizes: readonly DOMRect[],
    _context: Context | undefined,
    _columns: number,
  ): number {
    return 0;
  }

  abstract sizeBy(
    referenceSizes: readonly DOMRect[],
    item: Item,
    context: Context | undefined,
  ): ItemSize;
}
