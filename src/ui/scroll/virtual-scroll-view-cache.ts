import type { EmbeddedViewRef, TemplateRef, ViewContainerRef } from '@angular/core';
import { shallowEqual } from '@/core/util/equality';
import type { ElementPosition, IndexRange } from './virtual-layout';
import type { VirtualScrollContext } from './virtual-scroll-config';

interface CachedView<Item, Context> {
  readonly identity: unknown;
  index: number;
  readonly context: VirtualScrollContext<Item, Context>;
  readonly view: EmbeddedViewRef<VirtualScrollContext<Item, Context>>;
}

/**
 * The views of the items that have been seen. One that leaves the window is taken out of the page
 * but kept, until too many others have left after it or its item leaves the list.
 */
export class VirtualScrollViewCache<Item, Context> {
  private identities: readonly unknown[] = [];
  private views: (CachedView<Item, Context> | undefined)[] = [];
  private attached: CachedView<Item, Context>[] = [];
  /** Those out of sight, the longest gone first. */
  private readonly kept = new Set<CachedView<Item, Context>>();

  constructor(
    private readonly viewContainer: ViewContainerRef,
    private readonly template: TemplateRef<VirtualScrollContext<Item, Context>>,
    private readonly keptViews: number,
  ) {}

  /** Items that stay keep their views, wherever they moved. */
  setItems(identities: readonly unknown[]): void {
    const viewsByIdentity = Map.groupBy(
      this.views.filter((view) => view !== undefined),
      ({ identity }) => identity,
    );
    this.identities = identities;
    this.views = identities.map((identity, index) => {
      const view = viewsByIdentity.get(identity)?.shift();
      return view && Object.assign(view, { index });
    });
    for (const view of [...viewsByIdentity.values()].flat()) this.destroyView(view);
  }

  /** Draws exactly the items of the range, in their order. */
  show(
    { start, end }: IndexRange,
    contextOf: (index: number) => VirtualScrollContext<Item, Context>,
    positionOf: (index: number) => ElementPosition | undefined,
  ): void {
    const wanted = new Set(this.views.slice(start, end));
    for (const view of this.attached) if (!wanted.has(view)) this.detach(view);
    this.attached = [];
    for (let index = start; index < end; index++) {
      const view = this.update(index, contextOf(index));
      this.attach(view, index - start);
      place(view, positionOf(index));
      this.attached.push(view);
    }
    this.forgetLongestGone();
  }

  focus(index: number): void {
    const item = (this.views[index]?.view.rootNodes as Node[] | undefined)?.[0];
    if (!(item instanceof HTMLElement)) return;
    item.querySelector<HTMLElement>('[tabindex], button')?.focus({ preventScroll: true });
  }

  destroy(): void {
    this.setItems([]);
  }

  private update(index: number, next: VirtualScrollContext<Item, Context>) {
    const known = this.views[index];
    if (!known) return this.create(index, next);
    const context = keepIntersectionData(known.context, next);
    if (!shallowEqual(known.context, context)) {
      Object.assign(known.context, context);
      known.view.detectChanges();
    }
    return known;
  }

  private create(index: number, context: VirtualScrollContext<Item, Context>) {
    const view = this.viewContainer.createEmbeddedView(this.template, context);
    view.detectChanges();
    const cached = { identity: this.identities[index], index, context, view };
    this.views[index] = cached;
    return cached;
  }

  /** What the screen changed while the view was out of the page is drawn at once. */
  private attach(cached: CachedView<Item, Context>, place: number): void {
    const { view } = cached;
    this.kept.delete(cached);
    if (this.viewContainer.get(place) === view) return;
    this.viewContainer.insert(view, place);
    view.detectChanges();
  }

  private detach(cached: CachedView<Item, Context>): void {
    const place = this.viewContainer.indexOf(cached.view);
    if (place >= 0) this.viewContainer.detach(place);
    this.kept.add(cached);
  }

  private forgetLongestGone(): void {
    for (const cached of this.kept) {
      if (this.kept.size <= this.keptViews) return;
      this.views[cached.index] = undefined;
      this.destroyView(cached);
    }
  }

  private destroyView(cached: CachedView<Item, Context>): void {
    this.attached = this.attached.filter((view) => view !== cached);
    this.kept.delete(cached);
    cached.view.destroy();
  }
}

/** Unchanged intersection data keeps its identity. */
function keepIntersectionData<Item, Context>(
  current: VirtualScrollContext<Item, Context>,
  next: VirtualScrollContext<Item, Context>,
): VirtualScrollContext<Item, Context> {
  const { intersectionData } = current;
  return shallowEqual(intersectionData, next.intersectionData)
    ? { ...next, intersectionData }
    : next;
}

/** By a transform, so that moving one item never reflows the others. */
function place(
  { view }: CachedView<unknown, unknown>,
  position: ElementPosition | undefined,
): void {
  const element = (view.rootNodes as Node[])[0];
  if (!position || !(element instanceof HTMLElement)) return;
  const transform = `translate(${position.left}px, ${position.top}px)`;
  if (element.style.transform === transform) return;
  element.style.position = 'absolute';
  element.style.transform = transform;
}
