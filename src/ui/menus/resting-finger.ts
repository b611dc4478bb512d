import { distance, type Point } from '@/core/geometry/geometry';

/** In ms, after which other browsers tell by themselves. */
const REST = 500;
/** In px; a finger that rests still trembles. */
const TREMBLING = 10;

const placeOf = ({ clientX, clientY }: Touch): Point => ({ x: clientX, y: clientY });

/** Asks for menus as other browsers do. Those on iPhones and iPads never tell of a finger that rests. */
export function askForMenusAtRest(
  document: Document,
  hasMenu: (target: EventTarget) => boolean,
  signal: AbortSignal,
): void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let place: Point = { x: 0, y: 0 };
  const begin = ({ touches: [touch, second] }: TouchEvent): void => {
    clearTimeout(timer);
    if (!touch || second || !hasMenu(touch.target)) return;
    place = placeOf(touch);
    timer = setTimeout(() => askForMenu(touch), REST);
  };
  const move = ({ touches: [touch] }: TouchEvent): void => {
    if (touch && distance(placeOf(touch), place) > TREMBLING) clearTimeout(timer);
  };
  const options = { capture: true, passive: true, signal };
  document.addEventListener('touchstart', begin, options);
  document.addEventListener('touchmove', move, options);
  for (const end of ['touchend', 'touchcancel']) {
    document.addEventListener(end, () => clearTimeout(timer), options);
  }
}

function askForMenu({ target, clientX, clientY }: Touch): void {
  const place = { clientX, clientY, button: 2 };
  const how = { bubbles: true, cancelable: true, composed: true };
  target.dispatchEvent(new MouseEvent('contextmenu', { ...place, ...how }));
}

/**
 * The finger that has asked for a menu still lies below it. If it moves it wants to drag, and when it
 * is lifted it has tapped nothing.
 */
export function followRestingFinger(
  document: Document,
  place: Point,
  { close, signal }: { readonly close: () => void; readonly signal: AbortSignal },
): void {
  const resting = new AbortController();
  const options = { capture: true, signal: resting.signal };
  const move = ({ changedTouches: [touch] }: TouchEvent): void => {
    if (touch && distance(placeOf(touch), place) > TREMBLING) close();
  };
  const lift = (event: TouchEvent): void => {
    resting.abort();
    event.preventDefault();
    event.stopPropagation();
    const { touches, targetTouches, changedTouches } = event;
    const cancelled = new Event('touchcancel', { bubbles: true });
    event.target?.dispatchEvent(
      Object.assign(cancelled, { touches, targetTouches, changedTouches }),
    );
  };
  signal.addEventListener('abort', () => resting.abort());
  document.addEventListener('touchstart', () => resting.abort(), options);
  document.addEventListener('touchmove', move, options);
  document.addEventListener('touchend', lift, { ...options, passive: false });
}
