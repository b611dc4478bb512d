import type { CdkVirtualScrollViewport } from '@angular/cdk/scrolling';
import { afterRenderEffect, signal, type Signal } from '@angular/core';
import { type Observable, type OperatorFunction, distinctUntilChanged, switchMap } from 'rxjs';
import { sleep } from '@/core/async/timing';
import { ElementResizeListener } from '@/core/dom/element-size';

/** The offset that shows the same tiles after the columns have changed. */
export function simpleOffsetChangeCalculation(
  offset: number,
  oneColumnSize: number,
  twoColumnSize: number,
  hasTwoColumns: boolean,
): number {
  return hasTwoColumns
    ? (offset / oneColumnSize) * twoColumnSize * 0.5
    : (offset / twoColumnSize) * oneColumnSize * 2;
}

/** Keeps the place in the list whenever the mode of its layout changes. */
export function scrollOffsetUpdate<Mode>(
  getViewport: () => CdkVirtualScrollViewport | undefined,
  calculateOffset: (mode: Mode, oldOffset: number) => number | Promise<number>,
): OperatorFunction<Mode, void> {
  const update = async (mode: Mode): Promise<void> => {
    const viewport = getViewport();
    const oldOffset = viewport?.measureScrollOffset('top') ?? 1;
    await sleep(0);
    viewport?.scrollToOffset(await calculateOffset(mode, oldOffset));
  };
  return (modes$: Observable<Mode>) => modes$.pipe(distinctUntilChanged(), switchMap(update));
}

/** Stops a scroll in full swing, so that the list can jump to its beginning. */
export async function hideOverflowForAFrame(element: HTMLElement): Promise<void> {
  const { overflow } = element.style;
  element.style.overflow = 'hidden';
  await sleep(0);
  element.style.overflow = overflow;
}

/** Scroll bars that float above a list take no room, those of other browsers differ in width. */
function moveScrollBarIntoMargin({ style, clientWidth, offsetWidth }: HTMLElement): void {
  style.marginRight = `${clientWidth - offsetWidth}px`;
}

/**
 * Of a viewport that draws anew what fits when this changes. Its scroll bar stands beside it. Needs
 * an injection context.
 */
export function viewportWidth(viewport: Signal<CdkVirtualScrollViewport>): Signal<number> {
  const width = signal(0);
  // Before a list is drawn it lacks the classes that may take its scroll bar away.
  afterRenderEffect((onCleanup) => {
    const listener = new ElementResizeListener();
    const shown = viewport();
    const element = shown.getElementRef().nativeElement;
    moveScrollBarIntoMargin(element);
    listener.onResize(element, ({ width: next }) => {
      // Without a width it is only hidden for a while.
      if (next === 0) return;
      width.set(next);
      shown.checkViewportSize();
    });
    onCleanup(() => listener.disconnect());
  });
  return width.asReadonly();
}
