import { distance } from '../geometry/geometry';

/** Longer than a double tap takes, shorter than anybody needs to read what is new. */
const PAUSE = 300;
/** How far apart a finger may land twice, in px. Other buttons begin further away. */
const REACH = 30;

const secondTaps = new WeakSet<Event>();

/** For what is to happen once, however often it is tapped. */
export function isSecondTap(click: Event): boolean {
  return secondTaps.has(click);
}

/**
 * Some people tap everything twice. The second tap means the control that lay there at the first
 * one, never what has just taken its place: the next screen, or the answer to another question.
 */
export function watchDoubleTaps(document: Document): void {
  let surface: Element | null = null;
  let tap: MouseEvent | undefined;
  let press: PointerEvent | undefined;
  const remember = (event: MouseEvent): void => {
    surface = surfaceOf(event);
    tap = event;
  };
  // Fingers rest on the screen for a while, which is no time to read anything.
  const isSoon = (): boolean => !!tap && !!press && press.timeStamp - tap.timeStamp < PAUSE;
  // Browsers count clicks, but to iPhones every tap is the first. Keys and screen readers count none.
  const isSecond = ({ detail }: MouseEvent): boolean => {
    if (!tap || !press || press.pointerType === 'mouse') return detail > 1;
    return detail > 0 && isSoon() && distance(tap, press) < REACH;
  };
  const isForAnother = (event: MouseEvent): boolean =>
    isSecond(event) && isSoon() && surfaceOf(event) !== surface;
  const judge = (event: MouseEvent): void => {
    if (isForAnother(event)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    if (isSecond(event)) secondTaps.add(event);
    remember(event);
  };
  const keepFocus = (event: MouseEvent): void => {
    if (isForAnother(event)) event.preventDefault();
  };
  // No click follows a tap on a canvas. Lifting the finger is what opens something there.
  const rememberCanvas = (event: MouseEvent): void => {
    if (surfaceOf(event)?.matches('canvas')) remember(event);
  };
  const rememberPress = (event: PointerEvent): void => {
    press = event;
  };
  document.addEventListener('pointerdown', rememberPress, { capture: true });
  document.addEventListener('pointerup', rememberCanvas, { capture: true });
  document.addEventListener('mousedown', keepFocus, { capture: true });
  document.addEventListener('click', judge, { capture: true });
}

function surfaceOf({ target }: Event): Element | null {
  return target instanceof Element ? target.closest('button, a, canvas, [role=dialog]') : null;
}
