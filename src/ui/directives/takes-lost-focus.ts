import { afterNextRender, Directive, DOCUMENT, ElementRef, inject } from '@angular/core';
import { isFocusLost } from '../portal/focus-place';

/**
 * Stands on the part of a screen that scrolls. The button that led here has often gone with its
 * own screen; keys, and what a screen reader says, then go on from the new one.
 */
@Directive({
  selector: '[lvTakesLostFocus]',
  host: { tabindex: '-1', '[style.outline]': "'none'" },
})
export class TakesLostFocus {
  constructor() {
    const document = inject(DOCUMENT);
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (isFocusLost(document)) element.focus({ preventScroll: true });
    });
  }
}
