import {
  afterEveryRender,
  afterNextRender,
  Directive,
  DOCUMENT,
  ElementRef,
  inject,
} from '@angular/core';
import { debounce } from '@/core/async/timing';
import { isFocusLost } from '../portal/focus-place';

/** In ms. Lists, menus and dialogs know better where the focus goes on, and have passed it by then. */
const OTHERS_FIRST = 300;

let namedHeadings = 0;

/**
 * Stands on the part of a screen that scrolls. The button that led here has often gone with its own
 * screen, and others go once they were pressed; keys, and what a screen reader says, then go on from
 * here.
 */
@Directive({
  selector: '[lvTakesLostFocus]',
  host: { tabindex: '-1', '[style.outline]': "'none'" },
})
export class TakesLostFocus {
  constructor() {
    const document = inject(DOCUMENT);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const take = (): void => {
      if (!isFocusLost(document)) return;
      nameByHeading(element);
      element.focus({ preventScroll: true });
    };
    const takeLater = debounce(take, OTHERS_FIRST);
    afterNextRender(() => {
      // What the screen is called may come only with its data.
      if (headingOf(element)) take();
    });
    afterEveryRender(() => {
      if (isFocusLost(document)) takeLater();
    });
  }
}

const headingOf = (element: Element) => element.closest(':has(h1)')?.querySelector('h1');

/**
 * Without a name, a screen reader reads out all that an element contains. That is wanted only where it
 * explains something.
 */
function nameByHeading(element: HTMLElement): void {
  if (element.matches('[aria-label], [aria-labelledby], section, button')) return;
  const heading = headingOf(element);
  if (!heading) return;
  heading.id ||= `screen-heading-${namedHeadings++}`;
  element.setAttribute('aria-labelledby', heading.id);
  if (element.localName !== 'main') element.role ??= 'group';
}
