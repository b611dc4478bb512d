/** Longer than a double tap takes, shorter than anybody needs to read what is new. */
const PAUSE = 300;

/**
 * Some people tap everything twice. The second tap means the control that lay there at the first
 * one, never what has just taken its place: the next screen, or the answer to another question.
 */
export function dropTapsOnNewControls(document: Document): void {
  let surface: Element | null = null;
  let time = 0;
  let timeOfPress = 0;
  const remember = (event: MouseEvent): void => {
    surface = surfaceOf(event);
    time = event.timeStamp;
  };
  const isForAnother = (event: MouseEvent): boolean =>
    event.detail > 1 && timeOfPress - time < PAUSE && surfaceOf(event) !== surface;
  const drop = (event: MouseEvent): void => {
    if (!isForAnother(event)) return remember(event);
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const keepFocus = (event: MouseEvent): void => {
    if (isForAnother(event)) event.preventDefault();
  };
  // No click follows a tap on a canvas. Lifting the finger is what opens something there.
  const rememberCanvas = (event: MouseEvent): void => {
    if (surfaceOf(event)?.matches('canvas')) remember(event);
  };
  // Fingers rest on the screen for a while, which is no time to read anything.
  const rememberPress = ({ timeStamp }: MouseEvent): void => {
    timeOfPress = timeStamp;
  };
  document.addEventListener('pointerdown', rememberPress, { capture: true });
  document.addEventListener('pointerup', rememberCanvas, { capture: true });
  document.addEventListener('mousedown', keepFocus, { capture: true });
  document.addEventListener('click', drop, { capture: true });
}

function surfaceOf({ target }: Event): Element | null {
  return target instanceof Element ? target.closest('button, a, canvas, [role=dialog]') : null;
}
