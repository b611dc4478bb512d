import { ApplicationRef, DestroyRef, Directive, ElementRef, afterNextRender } from '@angular/core';
import { inject, input } from '@angular/core';
import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import { nextAnimationFrame } from '@/core/async/timing';
import {
  ScrollPositionActions,
  ScrollPositionQuery,
  type ScrollPosition,
} from './scroll-position-store';

/** How long content may take to grow to its old length after the screen has settled. */
const FRAMES_TO_GROW = 60;

/** Brings a scrolling element back to where it was when its id was last shown. */
@Directive({ selector: '[lvRememberScroll]' })
export class RememberScroll {
  private readonly root = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly application = inject(ApplicationRef);
  private readonly query = inject(ScrollPositionQuery);
  private readonly actions = inject(ScrollPositionActions);
  private readonly listening = new AbortController();
  private hasScrolledBeforeFullyInitialized = false;

  /** Identifies the content, such as a screen's name with the id of its project. */
  readonly lvRememberScroll = input.required<string>();
  /** Opens the screen at its own place; positions are still remembered. */
  readonly preventInitialScroll = input(false);

  constructor() {
    const { signal } = this.listening;
    const noteScroll = (): void => void (this.hasScrolledBeforeFullyInitialized = true);
    this.root.addEventListener('scroll', noteScroll, { once: true, signal });
    afterNextRender(() => this.start());
    inject(DestroyRef).onDestroy(() => this.listening.abort());
  }

  private async start(): Promise<void> {
    await this.application.whenStable();
    const position = this.query.getScrollPosition(this.scrollId());
    if (position && !this.preventInitialScroll()) await this.restore(position);
    const { signal } = this.listening;
    if (signal.aborted) return;
    this.record();
    const record = throttleToAnimationFrame(() => this.record());
    this.root.addEventListener('scroll', () => record(), { passive: true, signal });
  }

  private async restore({ top, left }: ScrollPosition): Promise<void> {
    for (let frame = 0; frame < FRAMES_TO_GROW && this.isTooShortFor(top); frame++) {
      await nextAnimationFrame();
    }
    if (!this.hasScrolledBeforeFullyInitialized) this.root.scrollTo({ top, left });
  }

  private isTooShortFor(top: number): boolean {
    const { scrollHeight, clientHeight } = this.root;
    return !this.hasScrolledBeforeFullyInitialized && scrollHeight - clientHeight < top;
  }

  private record(): void {
    if (!this.root.isConnected) return;
    const { scrollTop: top, scrollLeft: left } = this.root;
    this.actions.setScrollPosition({ id: this.scrollId(), top, left });
  }

  private scrollId(): string {
    return `scroll-${this.lvRememberScroll()}`;
  }
}
