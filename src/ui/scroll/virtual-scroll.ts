import { DestroyRef, Directive, TemplateRef, ViewContainerRef } from '@angular/core';
import {
  afterNextRender,
  afterRenderEffect,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subject, switchMap } from 'rxjs';
import { AnimationFrameExecutor } from '@/core/async/animation-frame';
import { debounce } from '@/core/async/timing';
import { ElementResizeListener } from '@/core/dom/element-size';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { measureReferences } from './measure-references';
import { type ScrollNode, scrollNodeOf } from './scroll-node';
import type { ScrollRequest } from './scroll-request';
import { VirtualList } from './virtual-list';
import type { VirtualScrollConfig, VirtualScrollContext } from './virtual-scroll-config';
import { VirtualScrollHostComponent } from './virtual-scroll-host';
import { VirtualScrollViewCache } from './virtual-scroll-view-cache';

const RESIZE_DEBOUNCE_TIME = 250;

/** Repeats a template for a long list, but draws only what is in or near the window. */
@Directive({ selector: '[lvVirtualScroll]' })
@NamedLogger('VirtualScrollDirective')
export class VirtualScrollDirective<Item, Context = unknown> {
  private readonly logger = inject(Logger);
  private readonly host = inject(VirtualScrollHostComponent);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly template = inject<TemplateRef<VirtualScrollContext<Item, Context>>>(TemplateRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly measure$ = new Subject<void>();
  private list: VirtualList<Item, Context> | undefined;
  private scrollRequest: ScrollRequest | undefined;
  private isReady = false;

  readonly lvVirtualScrollOf = input.required<readonly Item[]>();
  /** The first one stays. */
  readonly lvVirtualScrollConfig = input.required<VirtualScrollConfig<Item, Context>>();
  /** Hears once that the items have their places. */
  readonly lvVirtualScrollReady = input<{ emit(isReady: true): void }>();

  /** Measures the reference items anew, when something beside the window changed their size. */
  readonly triggerResize = debounce(() => this.measure$.next(), RESIZE_DEBOUNCE_TIME);

  static ngTemplateContextGuard<Item, Context>(
    _: VirtualScrollDirective<Item, Context>,
    _context: unknown,
  ): _context is VirtualScrollContext<Item, Context> {
    return true;
  }

  constructor() {
    afterNextRender(() => this.start());
    afterRenderEffect(() => {
      const items = this.lvVirtualScrollOf();
      untracked(() => this.update((list) => list.setItems(items)));
    });
    effect(() => this.refuseOtherConfig(this.lvVirtualScrollConfig()));
  }

  get firstShown(): number | undefined {
    return this.list?.firstShown;
  }

  /** Waits until the list is ready; of several waiting requests only the latest counts. */
  scrollTo(request: ScrollRequest): void {
    this.scrollRequest = request;
    if (this.isReady) requestAnimationFrame(() => this.serveScrollRequest());
  }

  private start(): void {
    const scrollNode = scrollNodeOf(this.host.element);
    const config = this.lvVirtualScrollConfig();
    const { viewContainer, template } = this;
    const views = new VirtualScrollViewCache(viewContainer, template, config.keptViews);
    this.list = new VirtualList(config, this.host, scrollNode, views);
    this.destroyRef.onDestroy(() => {
      this.list = undefined;
      views.destroy();
    });
    this.logger.debug(this, 'scrolls with', scrollNode.element);
    this.drawOnScroll(scrollNode);
    this.measureOnResize(scrollNode, config);
  }

  private drawOnScroll({ target }: ScrollNode): void {
    const frame = new AnimationFrameExecutor();
    const draw = (): void => frame.execute(() => this.list?.draw());
    target.addEventListener('scroll', draw, { passive: true });
    this.destroyRef.onDestroy(() => target.removeEventListener('scroll', draw));
  }

  private measureOnResize(
    { observedNode, visibleHeight }: ScrollNode,
    config: VirtualScrollConfig<Item, Context>,
  ): void {
    const { template, viewContainer, host } = this;
    this.measure$
      .pipe(
        switchMap(() => measureReferences(config, template, viewContainer, host.element)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((reference) => this.update((list) => list.setReference(reference)));
    const resizeListener = new ElementResizeListener();
    resizeListener.onResize(observedNode, () => this.triggerResize());
    this.destroyRef.onDestroy(() => resizeListener.disconnect());
    if (visibleHeight() > 0) this.measure$.next();
  }

  private update(change: (list: VirtualList<Item, Context>) => void): void {
    if (!this.list) return;
    change(this.list);
    if (this.isReady || !this.list.isLaidOut) return;
    this.isReady = true;
    this.lvVirtualScrollReady()?.emit(true);
    requestAnimationFrame(() => this.serveScrollRequest());
  }

  private serveScrollRequest(): void {
    const request = this.scrollRequest;
    this.scrollRequest = undefined;
    if (request) this.list?.scrollTo(request);
  }

  private refuseOtherConfig(config: VirtualScrollConfig<Item, Context>): void {
    if (!this.list || this.list.config === config) return;
    this.logger.error(this, "Can't change the config of virtual scrolling after initial set");
  }
}
