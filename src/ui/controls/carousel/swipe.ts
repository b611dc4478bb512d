import { Directive, output } from '@angular/core';
import { SWIPE_DISTANCE } from '@/core/limits';

/** Tells of quick moves to the side; moves up and down stay with the page. */
@Directive({
  selector: '[lvSwipe]',
  host: {
    '[style.touch-action]': "'pan-y'",
    '(pointerdown)': 'begin($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'start = undefined',
  },
})
export class Swipe {
  readonly swipeLeft = output();
  readonly swipeRight = output();

  protected start: PointerEvent | undefined;

  protected begin(event: PointerEvent): void {
    this.start = event.isPrimary && event.pointerType !== 'mouse' ? event : undefined;
  }

  protected end({ clientX, clientY }: PointerEvent): void {
    const { start } = this;
    this.start = undefined;
    if (!start) return;
    const distance = clientX - start.clientX;
    const isSideways = Math.abs(distance) > 2 * Math.abs(clientY - start.clientY);
    if (!isSideways || Math.abs(distance) < SWIPE_DISTANCE) return;
    if (distance < 0) this.swipeLeft.emit();
    else this.swipeRight.emit();
  }
}
