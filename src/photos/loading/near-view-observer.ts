import { Injectable } from '@angular/core';
import type { CancellationToken } from '@/core/async/cancellation-token';

/** A whole screen above and below: what scrolls in at a reader's pace is already there. */
const NEAR_VIEW = '100% 0px';
const SETTLING_TIME = 100;

interface Waiting {
  readonly arrive: () => void;
  readonly observer: IntersectionObserver;
}

/** None where the whole page scrolls. */
function outermostScroller(element: Element | null): Element | null {
  if (!element || element === document.body) return null;
  const isScroller = /auto|scroll/.test(getComputedStyle(element).overflowY);
  return outermostScroller(element.parentElement) ?? (isScroller ? element : null);
}

/** Tells when something comes near the part of the page that is seen, also inside what scrolls. */
@Injectable({ providedIn: 'root' })
export class NearViewObserver {
  private readonly waiting = new Map<Element, Waiting>();
  /** By the observation that brought them near. */
  private readonly near = new Map<Element, IntersectionObserverEntry>();
  private readonly observers = new WeakMap<Element, IntersectionObserver>();

  /** Whether the window itself shows the element. */
  isInView(element: Element): boolean {
    const { top, bottom, height } = element.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < window.innerHeight;
  }

  /** Waits until the element has stayed near for a moment: what rushes past is never loaded. */
  whenNear(element: Element, token: CancellationToken): Promise<void> {
    return new Promise((resolve) => {
      const observer = this.observerOf(element);
      this.waiting.set(element, { arrive: resolve, observer });
      observer.observe(element);
      token.onCancel(() => this.forget(element));
    });
  }

  /** Where browsers know no `scrollMargin`, only what scrolls itself can look beyond its edges. */
  private observerOf(element: Element): IntersectionObserver {
    const knowsMargin = 'scrollMargin' in IntersectionObserver.prototype;
    const root = knowsMargin ? null : outermostScroller(element);
    const key = root ?? document.documentElement;
    const known = this.observers.get(key);
    if (known) return known;
    const observer = new IntersectionObserver((entries) => this.update(entries), {
      root,
      rootMargin: NEAR_VIEW,
      scrollMargin: NEAR_VIEW,
    });
    this.observers.set(key, observer);
    return observer;
  }

  private update(entries: readonly IntersectionObserverEntry[]): void {
    for (const entry of entries) {
      if (entry.isIntersecting) this.near.set(entry.target, entry);
      else this.near.delete(entry.target);
    }
    const arrived = entries.filter(({ isIntersecting }) => isIntersecting);
    if (arrived.length > 0) setTimeout(() => this.settle(arrived), SETTLING_TIME);
  }

  private settle(arrived: readonly IntersectionObserverEntry[]): void {
    for (const entry of arrived) {
      if (this.near.get(entry.target) !== entry) continue;
      this.waiting.get(entry.target)?.arrive();
      this.forget(entry.target);
    }
  }

  private forget(element: Element): void {
    this.waiting.get(element)?.observer.unobserve(element);
    this.waiting.delete(element);
    this.near.delete(element);
  }
}
