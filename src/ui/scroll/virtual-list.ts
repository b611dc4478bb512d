import { clamp } from '@/core/geometry/geometry';
import { placeInList, shiftOf } from './place-in-list';
import type { ScrollNode } from './scroll-node';
import { type ScrollRequest, scrollTopFor } from './scroll-request';
import type { ElementPosition, IndexRange, VisibleWindow } from './virtual-layout';
import { elementPositions, intersectionOf, rangeWithin } from './virtual-layout';
import type { VirtualScrollConfig, VirtualScrollContext } from './virtual-scroll-config';
import { VerticalVisibilityOffset } from './virtual-scroll-config';
import type { VirtualScrollHostComponent } from './virtual-scroll-host';
import type { VirtualScrollViewCache } from './virtual-scroll-view-cache';

/** What was measured: the reference items, whatever the screen derives from them, the columns. */
export interface ReferenceContext<Context> {
  readonly referenceSizes: readonly DOMRect[];
  readonly context: Context | undefined;
  readonly columns: number;
}

const visibleShares: Readonly<Record<VerticalVisibilityOffset, number>> = {
  [VerticalVisibilityOffset.CENTER]: 0,
  [VerticalVisibilityOffset.TOP]: 0.5,
  [VerticalVisibilityOffset.BOTTOM]: -0.5,
};

const FRAMES_AHEAD = 4;

/** Lays a long list out and draws the part of it that is in or near the window. */
export class VirtualList<Item, Context> {
  private items: readonly Item[] = [];
  private identities: readonly unknown[] = [];
  private positions: readonly ElementPosition[] = [];
  private reference: ReferenceContext<Context> | undefined;
  private tallest = 0;
  private lastVisibleTop = 0;
  private readonly heightFactor: number;

  constructor(
    readonly config: VirtualScrollConfig<Item, Context>,
    private readonly host: VirtualScrollHostComponent,
    private readonly scrollNode: ScrollNode,
    private readonly views: VirtualScrollViewCache<Item, Context>,
  ) {
    const { bufferOffset, elementVerticalVisibilityOffset } = config;
    this.heightFactor = bufferOffset + visibleShares[elementVerticalVisibilityOffset];
  }

  get isLaidOut(): boolean {
    return this.positions.length > 0;
  }

  /** The index of the first item that was mostly in view when the list was last drawn. */
  get firstShown(): number {
    const top = this.lastVisibleTop + this.tallest / 2;
    return rangeWithin(this.positions, { top, bottom: top }).start;
  }

  setItems(items: readonly Item[]): void {
    this.items = items;
    this.layOut();
  }

  setReference(reference: ReferenceContext<Context>): void {
    this.reference = reference;
    this.layOut();
  }

  /** Does nothing for an index that the list does not have. */
  scrollTo(request: ScrollRequest): void {
    const position = this.positions[request.index];
    const { element } = this.scrollNode;
    const top = position && scrollTopFor(position, request, element);
    if (top !== undefined) element.scrollTo({ top });
    if (!request.takesFocus) return;
    this.draw();
    this.views.focus(request.index);
  }

  /** Draws what the present scroll position shows, and what the next ones will. */
  draw(): void {
    const visible = this.visibleWindow();
    const range = rangeWithin(this.positions, this.drawnWindow(visible));
    this.views.show(range, this.contextsFor(range, visible), (index) => this.positions[index]);
    this.lastVisibleTop = visible.top;
  }

  /** The entries in view stay where they are when others are added or removed above them. */
  private layOut(): void {
    if (!this.reference) return;
    const { referenceSizes, context, columns } = this.reference;
    const place = placeInList(this.identities, this.positions, this.visibleWindow().top);
    const { trackBy } = this.config;
    this.identities = trackBy ? this.items.map((item, index) => trackBy(index, item)) : this.items;
    this.positions = elementPositions(
      this.items.map((item) => this.config.sizeBy(referenceSizes, item, context)),
      columns,
      this.config.containerPadding(referenceSizes, context, columns),
    );
    this.tallest = this.positions.reduce((tallest, { height }) => Math.max(tallest, height), 0);
    this.views.setItems(this.identities);
    this.host.fullHeight = this.positions.at(-1)?.bottom ?? 0;
    const shift = shiftOf(place, this.identities, this.positions);
    if (shift !== 0) this.scrollNode.element.scrollBy({ top: shift, behavior: 'instant' });
    this.draw();
  }

  /** The faster the list moves, the further it is drawn ahead. */
  private drawnWindow({ top, bottom }: VisibleWindow): VisibleWindow {
    const height = bottom - top;
    const margin = Math.max(height / 2, this.heightFactor * this.tallest);
    const ahead = clamp(FRAMES_AHEAD * (top - this.lastVisibleTop), -2 * height, 2 * height);
    return { top: top - margin + Math.min(ahead, 0), bottom: bottom + margin + Math.max(ahead, 0) };
  }

  private contextsFor(range: IndexRange, visible: VisibleWindow) {
    const shown = this.positions
      .slice(range.start, range.end)
      .map((position) => intersectionOf(position, visible, this.heightFactor));
    const areAllShown = shown.every(({ intersectionHeight }) => intersectionHeight > 0);
    return (index: number): VirtualScrollContext<Item, Context> => ({
      $implicit: this.items[index] as Item,
      index,
      intersectionData: shown[index - range.start] as (typeof shown)[number],
      referenceSizes: this.reference?.referenceSizes ?? [],
      precomputedContext: this.reference?.context,
      allElementsVisible: areAllShown && shown.length === this.items.length,
    });
  }

  private visibleWindow(): VisibleWindow {
    const top = this.scrollNode.visibleTop() - this.host.element.getBoundingClientRect().top;
    return { top, bottom: top + this.scrollNode.visibleHeight() };
  }
}
