import { DestroyRef, Directive, inject, input, output } from '@angular/core';
import { repeatWithDecreasingInterval } from '@/core/async/timing';

/** Ticks while it is held down, faster and faster. */
@Directive({
  selector: '[lvRepeatingButton]',
  host: {
    '(mousedown)': 'start($event)',
    '(touchstart)': 'start($event)',
    '(mouseup)': 'stop()',
    '(mouseleave)': 'stop()',
    '(touchend)': 'stop()',
    '(touchcancel)': 'stop()',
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

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  protected start(event: Event): void {
    event.preventDefault();
    this.stop();
    this.tick.emit();
    this.stopRepeating = repeatWithDecreasingInterval(
      () => this.tick.emit(),
      this.initialInterval(),
      this.minInterval(),
      this.decreaseStep(),
    );
  }

  protected stop(): void {
    this.stopRepeating?.();
    this.stopRepeating = undefined;
  }

  /** Only a click by keyboard or screen reader comes without a press. */
  protected tickOnKey(event: MouseEvent): void {
    if (event.detail === 0) this.tick.emit();
  }
}
