import { afterNextRender, Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Focuses its element once, when it has been shown. A button may stand below a text that is to be
 * read from its beginning; a field is scrolled to, and what stands in it gives way to what is typed.
 */
@Directive({ selector: '[lvAutofocus]' })
export class Autofocus {
  readonly autofocus = input(true);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => {
      if (!this.autofocus()) return;
      element.focus({ preventScroll: element instanceof HTMLButtonElement });
      if (element instanceof HTMLInputElement) element.select();
    });
  }
}
