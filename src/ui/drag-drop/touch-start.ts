import { findTouchById } from './touch';

/** Decides when a touch becomes a drag, and calls `start` with the touch's first event then. */
export interface TouchStartStrategy {
  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void;
}

const TOUCH_FOLLOWERS = ['touchmove', 'touchend', 'touchcancel'];

/** The drag starts when a finger rests; any movement before that is a scroll. */
class LongPressDndConfig implements TouchStartStrategy {
  /** In milliseconds. */
  readonly LONG_PRESS_TIMEOUT = 400;

  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void {
    // A finger that stops a page in full swing wants to read, not to drag.
    if (!event.cancelable) return;
    const watching = new AbortController();
    const timer = setTimeout(() => start(event), this.LONG_PRESS_TIMEOUT);
    const giveUp = (): void => {
      clearTimeout(timer);
      watching.abort();
    };
    for (const type of TOUCH_FOLLOWERS) {
      element.addEventListener(type, giveUp, { passive: true, signal: watching.signal });
    }
  }
}

/** The drag starts when a finger pulls something up, out of a strip that scrolls sideways. */
export class SwipeUpDndConfig implements TouchStartStrategy {
  /** How far the finger must rise, in px. */
  readonly THRESHOLD_UP = 20;
  /** How far it may sink. */
  readonly THRESHOLD_DOWN = -10;
  /** How far it may go to the left. */
  readonly THRESHOLD_SIDE = 40;

  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void {
    const [first, second] = event.changedTouches;
    if (!first || second) return;
    const watching = new AbortController();
    const { signal } = watching;
    const giveUp = (): void => watching.abort();
    const follow = (move: TouchEvent): void => {
      const touch = findTouchById(move, first.identifier);
      if (!touch) return;
      const rise = first.screenY - touch.screenY;
      const toTheLeft = first.screenX - touch.screenX;
      // Once the browser scrolls it no longer asks; a way up is kept from it.
      const isScrolling = !move.cancelable;
      if (rise > Math.abs(toTheLeft)) move.preventDefault();
      if (isScrolling || toTheLeft > this.THRESHOLD_SIDE || rise < this.THRESHOLD_DOWN) giveUp();
      else if (rise > this.THRESHOLD_UP) {
        giveUp();
        start(event);
      }
    };
    element.addEventListener('touchmove', follow as EventListener, { passive: false, signal });
    element.addEventListener('touchend', giveUp, { signal });
    element.addEventListener('touchcancel', giveUp, { signal });
  }
}

/** Out of a row that scrolls sideways things are pulled up, elsewhere the finger has to rest. */
export class UsualDndConfig implements TouchStartStrategy {
  private readonly inRow = new SwipeUpDndConfig();
  private readonly elsewhere = new LongPressDndConfig();

  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void {
    const isInRow =
      element instanceof Element && element.closest('.cdk-virtual-scroll-orientation-horizontal');
    (isInRow ? this.inRow : this.elsewhere).onTouchStart(element, event, start);
  }
}
