import {
  type CdkVirtualScrollViewport,
  VIRTUAL_SCROLL_STRATEGY,
  type VirtualScrollStrategy,
} from '@angular/cdk/scrolling';
import { Directive, effect, forwardRef, input } from '@angular/core';
import { Subject, distinctUntilChanged } from 'rxjs';
import { clamp } from '@/core/geometry/geometry';

export interface ItemOffsetsAndTotalHeight {
  /** Where each item starts, in px from the top of the list, rising. */
  readonly offsets: readonly number[];
  readonly totalHeight: number;
}

/** How many viewport heights are drawn beyond each edge of the visible part. */
const MARGIN = 2;

/** Scrolls through items of different heights that the screen knows in advance. */
class MultipleSizesScrollStrategy implements VirtualScrollStrategy {
  private readonly firstRenderedIndex = new Subject<number>();
  private viewport: CdkVirtualScrollViewport | undefined;
  private offsets: readonly number[] = [];
  private totalHeight = 0;

  readonly scrolledIndexChange = this.firstRenderedIndex.pipe(distinctUntilChanged());

  attach(viewport: CdkVirtualScrollViewport): void {
    this.viewport = viewport;
    this.onDataLengthChanged();
  }

  detach(): void {
    this.firstRenderedIndex.complete();
    this.viewport = undefined;
  }

  setItems({ offsets, totalHeight }: ItemOffsetsAndTotalHeight): void {
    this.offsets = offsets;
    this.totalHeight = totalHeight;
    this.onDataLengthChanged();
  }

  onDataLengthChanged(): void {
    this.viewport?.setTotalContentSize(this.totalHeight);
    this.renderVisibleItems();
  }

  onContentScrolled(): void {
    this.renderVisibleItems();
  }

  onContentRendered(): void {}

  onRenderedOffsetChanged(): void {}

  scrollToIndex(index: number, behavior: ScrollBehavior): void {
    this.viewport?.scrollToOffset(this.offsets[index] ?? 0, behavior);
  }

  private renderVisibleItems(): void {
    if (!this.viewport) return;
    const size = this.viewport.getViewportSize() || this.viewport.measureViewportSize('vertical');
    const { start, end } = this.rangeAround(this.viewport.measureScrollOffset(), size);
    this.viewport.setRenderedRange({ start, end });
    this.viewport.setRenderedContentOffset(this.offsets[start] ?? 0);
    this.firstRenderedIndex.next(start);
  }

  private rangeAround(scrollOffset: number, size: number): { start: number; end: number } {
    const from = scrollOffset - MARGIN * size;
    const to = scrollOffset + (1 + MARGIN) * size;
    const beyond = this.offsets.findIndex((offset) => offset > to);
    const drawn = this.offsets.slice(0, beyond < 0 ? undefined : beyond);
    const first = drawn.findIndex((offset) => offset >= from);
    const last = first < 0 ? 0 : drawn.length - 1;
    const highest = this.offsets.length - 1;
    return { start: clamp(first, 0, highest), end: clamp(last, 0, highest) + 1 };
  }
}

/** Gives the virtual-scroll viewport on the same element the strategy for items of many sizes. */
@Directive({
  selector: '[lvMultipleSizesScrollStrategy]',
  providers: [
    {
      provide: VIRTUAL_SCROLL_STRATEGY,
      useFactory: (directive: MultipleSizesScroll) => directive.strategy,
      deps: [forwardRef(() => MultipleSizesScroll)],
    },
  ],
})
export class MultipleSizesScroll {
  readonly strategy = new MultipleSizesScrollStrategy();
  readonly itemOffsetsAndTotalHeight = input.required<ItemOffsetsAndTotalHeight>();

  constructor() {
    effect(() => this.strategy.setItems(this.itemOffsetsAndTotalHeight()));
  }
}
