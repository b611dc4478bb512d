import { Injectable } from '@angular/core';
import type { CancellationToken } from '@/core/async/cancellation-token';

/** A whole screen above and below: what scrolls in at a reader's pace is already there. */
const NEAR_VIEW = '100% 0px';
const SETTLING_TIME = 100;

/** Tells when something comes near the part of the page that is seen, also inside what scrolls. */
@Injectable({ providedIn: 'root' })
export class NearViewObserver {
  private readonly waiting = new Map<Element, () => void>();
  /** By the observation that brought them near. */
  private readonly near = new Map<Element, IntersectionObserverEntry>();
  private readonly observer = new IntersectionObserver((entries) => this.update(entries), {
    rootMargin: NEAR_VIEW,
    scrollMargin: NEAR_VIEW,
  });

  /** Whether the window itself shows the element. */
  isInView(element: Element): boolean {
    const { top, bottom, height } = element.getBoundingClientRect();
    return height > 0 && bottom > 0 && top < window.innerHeight;
  }

  /** Waits until the element has stayed near for a moment: what rushes past is never loaded. */
  whenNear(element: Element, token: CancellationToken): Promise<void> {
    return new Promise((resolve) => {
      this.waiting.set(element, resolve);
      this.observer.observe(element);
      token.onCancel(() => this.forget(element));
    });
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
      this.waiting.get(entry.target)?.();
      this.forget(entry.target);
    }
  }

  private forget(element: Element): void {
    this.observer.unobserve(element);
    this.waiting.delete(element);
    this.near.delete(element);
  }
}
