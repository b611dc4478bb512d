import {
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { get2dContext } from '@/core/dom/canvas';
import { ElementResizeListener } from '@/core/dom/element-size';
import {
  type Point,
  roundSize,
  scaleSize,
  type Size,
  type XywhRect,
} from '@/core/geometry/geometry';
import { SWIPE_DISTANCE } from '@/core/limits';
import { PageSide } from '@/model/page-side';
import { RaisedPrintIndicator } from '@/ui/controls/labels/raised-print-indicator';
import { followGestures } from '@/ui/gestures/gestures';
import type { DrawnPage } from '../pages/drawn-page';
import { drawFolds } from '../pages/fold-shading';
import { moveView, type PageView, zoomView } from './page-view';

/** Around the page, both sides together. */
const MARGIN = 50;
const MARGIN_OF_HALF = 25;
/** So long a hand has to rest before sharper pictures are loaded. */
const REST = 100;
const WHEEL_PACE = 0.999;

const NOWHERE: XywhRect = { x: 0, y: 0, width: 0, height: 0 };

/** Shows one of several pages, to be zoomed and moved by hand. Those beside it are kept ready. */
@Component({
  selector: 'lv-page-canvas',
  imports: [RaisedPrintIndicator],
  template: `
    <canvas #canvas></canvas>
    @if (raisedPrint(); as place) {
      <lv-raised-print-indicator [style.left.px]="place.x" [style.top.px]="place.y" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      overflow: clip;
      /* Stands for photos that are not there yet. */
      color: var(--color-sand-soft);
    }

    canvas {
      position: absolute;
      width: 100%;
      height: 100%;
    }

    lv-raised-print-indicator {
      position: absolute;
      translate: -150% -100%;
      transform-origin: bottom;

      @media (min-width: 1024px) {
        scale: 0.7;
      }
    }
  `,
})
export class PageCanvasComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly changeDetectorRef = inject(ChangeDetectorRef);
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');

  readonly pages = input.required<readonly DrawnPage[]>();
  readonly index = input.required<number>();
  /** The half of the page that is shown; else it is the whole page. */
  readonly side = input<PageSide>();
  /** Pushed aside, a page that is not zoomed makes room for the next (1) or the previous one (-1). */
  readonly swiped = output<1 | -1>();

  private readonly area = signal<Size>({ width: 0, height: 0 });
  private readonly page = computed(() => this.pages()[this.index()]);
  private readonly bounds = computed(() => {
    const page = this.page();
    return page ? this.shownPartOf(page) : NOWHERE;
  });
  private readonly fittingView = computed((): PageView => {
    const { x, y, width, height } = this.bounds();
    return { zoom: 1, center: { x: x + width / 2, y: y + height / 2 } };
  });
  private readonly view = linkedSignal(() => this.fittingView());
  readonly zoom = computed(() => this.view().zoom);

  /** Pixels of the screen for each length of the page at zoom 1. */
  private readonly fittingScale = computed(() => this.fittingScaleOf(this.bounds()));
  private readonly scale = computed(() => this.fittingScale() * this.zoom());
  protected readonly raisedPrint = computed(() => {
    const place = this.page()?.raisedPrint;
    const { x, width } = this.bounds();
    return place && place.x <= x + width ? this.toScreen(place) : undefined;
  });

  constructor() {
    const listener = new ElementResizeListener();
    listener.onResize(this.element, ({ width, height }) => {
      this.area.set({ width, height });
      this.changeDetectorRef.detectChanges();
    });
    const stopFollowing = this.followHands();
    effect(() => this.draw());
    effect((onCleanup) => {
      const timer = this.sharpenSoon();
      onCleanup(() => clearTimeout(timer));
    });
    effect(() => this.freeFarPages());
    effect((onCleanup) => {
      const pages = this.pages();
      onCleanup(() => pages.forEach((page) => page.free()));
    });
    inject(DestroyRef).onDestroy(() => {
      listener.disconnect();
      stopFollowing();
      // Some web views keep little memory for canvases, and do not clean up by themselves.
      Object.assign(this.canvas().nativeElement, { width: 0, height: 0 });
    });
  }

  setZoom(zoom: number): void {
    this.show(zoomView(this.view(), zoom, this.bounds()));
    this.settle();
  }

  private followHands(): () => void {
    let start: { readonly view: PageView; readonly center: Point } | undefined;
    return followGestures(this.element, {
      pinchStart: (center) => (start = { view: this.view(), center: this.fromMiddle(center) }),
      pinch: ({ scale, center }) => {
        if (!start) return;
        const [{ view }, to] = [start, this.fromMiddle(center)];
        this.show(zoomView(view, view.zoom * scale, this.bounds(), start.center, to));
      },
      pinchEnd: () => this.settle(),
      pan: ({ x, y }) => {
        const way = { x: x / this.fittingScale(), y: y / this.fittingScale() };
        this.show(moveView(this.view(), way, this.bounds()));
      },
      panEnd: () => {
        const pushed = this.fittingView().center.x - this.view().center.x;
        const isSwipe = Math.abs(pushed) * this.fittingScale() >= SWIPE_DISTANCE;
        if (isSwipe && this.zoom() === 1) this.swiped.emit(pushed < 0 ? 1 : -1);
        this.settle();
      },
      wheel: (deltaY) => this.setZoom(this.zoom() * WHEEL_PACE ** deltaY),
    });
  }

  /** A page that is not zoomed lies in its place. */
  private settle(): void {
    if (this.zoom() === 1) this.view.set(this.fittingView());
  }

  /** Draws in the same frame, not in the one after it. */
  private show(view: PageView): void {
    this.view.set(view);
    this.changeDetectorRef.detectChanges();
  }

  private draw(): void {
    const page = this.page();
    const { width, height } = this.area();
    if (!page || width === 0) return;
    page.version();
    const canvas = this.canvas().nativeElement;
    fitCanvas(canvas, scaleSize({ width, height }, devicePixelRatio));
    const context = get2dContext(canvas);
    const { x, y } = this.toScreen({ x: 0, y: 0 });
    const scale = this.scale() * devicePixelRatio;
    context.save();
    context.setTransform(scale, 0, 0, scale, x * devicePixelRatio, y * devicePixelRatio);
    const shown = this.bounds();
    context.beginPath();
    context.rect(shown.x, shown.y, shown.width, shown.height);
    context.clip();
    page.draw(context, getComputedStyle(this.element).color);
    drawFolds(context, page.folds, page.bounds.height);
    context.restore();
  }

  private sharpenSoon(): ReturnType<typeof setTimeout> | undefined {
    const page = this.page();
    const scale = this.scale();
    const { center } = this.view();
    const { width, height } = this.area();
    if (!page || width === 0) return undefined;
    const size = { width: width / scale, height: height / scale };
    const seen = { x: center.x - size.width / 2, y: center.y - size.height / 2, ...size };
    const isNew = untracked(page.version) === 0;
    return setTimeout(() => void this.sharpen(page, scale, seen), isNew ? 0 : REST);
  }

  private async sharpen(page: DrawnPage, scale: number, seen: XywhRect): Promise<void> {
    await page.sharpen(scale, seen);
    for (const distance of [1, -1]) {
      const beside = this.pages()[this.index() + distance];
      if (!beside || page !== this.page()) continue;
      await beside.sharpen(this.fittingScaleOf(this.shownPartOf(beside)));
    }
  }

  private freeFarPages(): void {
    const index = this.index();
    this.pages().forEach((page, place) => {
      if (Math.abs(place - index) > 1) page.free();
    });
  }

  /** A spine is seen together with the back. */
  private shownPartOf({ bounds, folds }: DrawnPage): XywhRect {
    const side = this.side();
    if (!side) return bounds;
    const right = folds.at(-1)?.start ?? bounds.width / 2;
    return side === PageSide.Right
      ? { ...bounds, x: bounds.x + right, width: bounds.width - right }
      : { ...bounds, width: right };
  }

  private fittingScaleOf({ width, height }: XywhRect): number {
    const area = this.area();
    const margin = this.side() ? MARGIN_OF_HALF : MARGIN;
    return Math.min((area.width - margin) / width, (area.height - MARGIN) / height);
  }

  private toScreen({ x, y }: Point): Point {
    const { width, height } = this.area();
    const { center } = this.view();
    const scale = this.scale();
    return { x: width / 2 + (x - center.x) * scale, y: height / 2 + (y - center.y) * scale };
  }

  private fromMiddle({ x, y }: Point): Point {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    const scale = this.fittingScale();
    return { x: (x - left - width / 2) / scale, y: (y - top - height / 2) / scale };
  }
}

/** Leaves it empty. A canvas that takes a new size costs more than one that is cleared. */
function fitCanvas(canvas: HTMLCanvasElement, size: Size): void {
  const { width, height } = roundSize(size);
  const hasSize = canvas.width === width && canvas.height === height;
  if (hasSize) get2dContext(canvas).clearRect(0, 0, width, height);
  else Object.assign(canvas, { width, height });
}
