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

/** How far a finger has gone since it came down, in px to the right and up. */
interface Way {
  readonly toTheRight: number;
  readonly rise: number;
}

/** What a finger wants so far. */
type Intention = 'drag' | 'something else' | undefined;

/** Starts the drag once the way of the finger says so; until then the browser may scroll. */
function startByWay(
  element: EventTarget,
  event: TouchEvent,
  start: (event: TouchEvent) => void,
  intentionOf: (way: Way, move: TouchEvent) => Intention,
): void {
  const [first, second] = event.changedTouches;
  if (!first || second) return;
  const watching = new AbortController();
  const { signal } = watching;
  const giveUp = (): void => watching.abort();
  const follow = (move: TouchEvent): void => {
    const touch = findTouchById(move, first.identifier);
    if (!touch) return;
    const toTheRight = touch.screenX - first.screenX;
    const intention = intentionOf({ toTheRight, rise: first.screenY - touch.screenY }, move);
    // Once the browser scrolls it no longer asks.
    if (intention || !move.cancelable) giveUp();
    if (intention === 'drag' && move.cancelable) start(event);
  };
  element.addEventListener('touchmove', follow as EventListener, { passive: false, signal });
  element.addEventListener('touchend', giveUp, { signal });
  element.addEventListener('touchcancel', giveUp, { signal });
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
    startByWay(element, event, start, ({ toTheRight, rise }, move) => {
      if (rise > Math.abs(toTheRight)) move.preventDefault();
      if (-toTheRight > this.THRESHOLD_SIDE || rise < this.THRESHOLD_DOWN) return 'something else';
      return rise > this.THRESHOLD_UP ? 'drag' : undefined;
    });
  }
}

/** The drag starts when a finger rests, or pulls something aside, out of a list that scrolls upright. */
class PullAsideDndConfig implements TouchStartStrategy {
  /** How far the finger must go, in px. */
  readonly THRESHOLD = 10;
  private readonly byRest = new LongPressDndConfig();

  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void {
    this.byRest.onTouchStart(element, event, start);
    startByWay(element, event, start, ({ toTheRight, rise }, move) => {
      const [aside, along] = [Math.abs(toTheRight), Math.abs(rise)];
      if (aside > along) move.preventDefault();
      if (Math.max(aside, along) <= this.THRESHOLD) return undefined;
      return aside > along ? 'drag' : 'something else';
    });
  }
}

/** Out of rows and lists of things they are pulled, elsewhere the finger has to rest. */
export class UsualDndConfig implements TouchStartStrategy {
  private readonly inRow = new SwipeUpDndConfig();
  private readonly inList = new PullAsideDndConfig();
  private readonly elsewhere = new LongPressDndConfig();

  onTouchStart(element: EventTarget, event: TouchEvent, start: (event: TouchEvent) => void): void {
    this.strategyFor(element).onTouchStart(element, event, start);
  }

  private strategyFor(element: EventTarget): TouchStartStrategy {
    const list = element instanceof Element && element.closest('cdk-virtual-scroll-viewport');
    if (!list) return this.elsewhere;
    const isRow = list.classList.contains('cdk-virtual-scroll-orientation-horizontal');
    return isRow ? this.inRow : this.inList;
  }
}
