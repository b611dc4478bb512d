import { effect, signal, type ElementRef, type Signal } from '@angular/core';
import { Observable } from 'rxjs';
import { toPxRect, toPxSize, type Size, type XywhRect } from '../geometry/geometry';
import type { PX } from '../geometry/units';
import { shallowEqual } from '../util/equality';

/** Reports the content box of one element. */
export class ElementResizeListener {
  private observer: ResizeObserver | undefined;

  onResize(element: Element, callback: (rect: XywhRect<PX>) => void): void {
    this.disconnect();
    this.observer = new ResizeObserver((entries) => {
      const latest = entries.at(-1);
      if (latest) callback(toPxRect(latest.contentRect));
    });
    this.observer.observe(element);
  }

  disconnect(): void {
    this.observer?.disconnect();
    this.observer = undefined;
  }
}

interface SizeListener {
  readonly element: Element;
  readonly callback: (size: Size<PX>) => void;
}

/** Measures one element for a group whose elements all have the same size. */
export class SharedResizeObserver {
  private readonly observer = new ResizeObserver(([entry]) => {
    if (!this.observed?.isConnected) this.observeFirst();
    else if (entry) this.report(toPxSize(entry.contentRect));
  });
  private readonly listeners = new Set<SizeListener>();
  private observed: Element | undefined;
  private size: Size<PX> | undefined;

  /** Answers the function that ends the listening. */
  listenToSize(element: Element, callback: (size: Size<PX>) => void): () => void {
    const listener = { element, callback };
    this.listeners.add(listener);
    if (this.size) callback(this.size);
    this.observeFirst();
    return () => {
      this.listeners.delete(listener);
      this.observeFirst();
    };
  }

  private observeFirst(): void {
    const elements = [...this.listeners].map(({ element }) => element);
    if (this.observed?.isConnected && this.observed === elements[0]) return;
    const next = elements.find(({ isConnected }) => isConnected);
    if (next === this.observed) return;
    if (this.observed) this.observer.unobserve(this.observed);
    this.observed = next;
    if (next) this.observer.observe(next);
  }

  private report(size: Size<PX>): void {
    if (shallowEqual(size, this.size)) return;
    this.size = size;
    for (const { callback } of [...this.listeners]) callback(size);
  }
}

export function elementSize$(element: Element): Observable<XywhRect<PX>> {
  return new Observable((subscriber) => {
    const listener = new ElementResizeListener();
    listener.onResize(element, (rect) => subscriber.next(rect));
    return () => listener.disconnect();
  });
}

/** Needs an injection context, whose end also ends the listening. */
export function elementSizeSignal(
  element: Signal<ElementRef<Element> | undefined>,
  resizeObserver: () => SharedResizeObserver,
): Signal<Size<PX> | undefined> {
  const size = signal<Size<PX> | undefined>(undefined);
  effect((onCleanup) => {
    const reference = element();
    if (!reference) return;
    onCleanup(resizeObserver().listenToSize(reference.nativeElement, (next) => size.set(next)));
  });
  return size.asReadonly();
}
