/** Longer than a double tap takes, shorter than anybody needs to read what is new. */
const PAUSE = 300;

/**
 * Some people tap everything twice. The second tap means the control that lay there at the first
 * one, never what has just taken its place: the next screen, or the answer to another question.
 */
export function dropTapsOnNewControls(document: Document): void {
  let control: Element | null = null;
  let time = 0;
  const drop = (event: MouseEvent): void => {
    const target = event.target instanceof Element ? event.target.closest('button, a') : null;
    const isSecondTap = event.detail > 1 && event.timeStamp - time < PAUSE;
    if (isSecondTap && target !== control) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else {
      control = target;
      time = event.timeStamp;
    }
  };
  document.addEventListener('click', drop, { capture: true });
}
