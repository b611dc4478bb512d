import {
  afterEveryRender,
  afterNextRender,
  DestroyRef,
  Directive,
  DOCUMENT,
  ElementRef,
  inject,
} from '@angular/core';
import { debounce } from '@/core/async/timing';
import { isFocusLost } from '../portal/focus-place';

/** In ms. Lists, menus and dialogs know better where the focus goes on, and have passed it by then. */
const OTHERS_FIRST = 300;

/**
 * Stands on the part of a screen that scrolls. The button that led here has often gone with its
 * own screen, others go once they were pressed; keys, and what a screen reader says, then go on from
 * here.
 */
@Directive({
  selector: '[lvTakesLostFocus]',
  host: { tabindex: '-1', '[style.outline]': "'none'" },
})
export class TakesLostFocus {
  private readonly document = inject(DOCUMENT);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private latest: Element | undefined;

  constructor() {
    const remember = ({ target }: Event) => (this.latest = target as Element);
    this.document.addEventListener('focusin', remember);
    inject(DestroyRef).onDestroy(() => this.document.removeEventListener('focusin', remember));

    const takeLater = debounce(() => this.take(), OTHERS_FIRST);
    afterNextRender(() => this.take());
    afterEveryRender(() => {
      if (!this.latest || this.latest.isConnected) return;
      this.latest = undefined;
      takeLater();
    });
  }

  private take(): void {
    if (isFocusLost(this.document)) this.element.focus({ preventScroll: true });
  }
}
