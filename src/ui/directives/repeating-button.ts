import { DestroyRef, Directive, inject, input, output } from '@angular/core';
import { repeatWithDecreasingInterval } from '@/core/async/timing';

/** In px; a finger that rests still trembles. */
const TREMBLING = 8;

/**
 * Ticks while it is held down, faster and faster. A finger may only be on its way to scroll, so it
 * counts when it rests or is lifted again; the tap then arrives as a press of the mouse.
 */
@Directive({
  selector: '[lvRepeatingButton]',
  host: {
    '(mousedown)': 'press($event)',
    '(mouseup)': 'stop()',
    '(mouseleave)': 'stop()',
    '(touchstart)': 'rest($event)',
    '(touchmove)': 'move($event)',
    '(touchend)': 'lift($event)',
    '(touchcancel)': 'stop()',
    '(contextmenu)': '$event.preventDefault()',
    '(click)': 'tickOnKey($event)',
  },
})
export class RepeatingButton {
  /** Milliseconds, like the other two. */
  readonly initialInterval = input(200);
  readonly minInterval = input(50);
  readonly decreaseStep = input(20);
  readonly tick = output();

  private stopRepeating: (() => void) | undefined;
  private finger: Touch | undefined;
  private hasTicked = false;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  protected press(event: Event): void {
    event.preventDefault();
    this.repeat();
    this.tick.emit();
  }

  protected rest({ changedTouches }: TouchEvent): void {
    this.finger = changedTouches[0];
    this.repeat();
  }

  protected move({ changedTouches: [touch] }: TouchEvent): void {
    const { finger } = this;
    if (!finger || !touch) return;
    const distance = Math.hypot(touch.clientX - finger.clientX, touch.clientY - finger.clientY);
    if (distance > TREMBLING) this.stop();
  }

  /** What has ticked already is no tap any more. */
  protected lift(event: Event): void {
    this.stop();
    if (this.hasTicked) event.preventDefault();
  }

  protected stop(): void {
    this.stopRepeating?.();
    this.stopRepeating = undefined;
  }

  /** Only a click by keyboard or screen reader comes without a press. */
  protected tickOnKey(event: MouseEvent): void {
    if (event.detail === 0) this.tick.emit();
  }

  private repeat(): void {
    this.stop();
    this.hasTicked = false;
    this.stopRepeating = repeatWithDecreasingInterval(
      () => {
        this.hasTicked = true;
        this.tick.emit();
      },
      this.initialInterval(),
      this.minInterval(),
      this.decreaseStep(),
    );
  }
}
