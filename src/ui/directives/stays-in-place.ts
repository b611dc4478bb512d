import { afterNextRender, Directive, ElementRef, inject, Injector } from '@angular/core';
import { getOverflowAncestors } from '@floating-ui/dom';

/**
 * What was tapped inside stays under the finger when it changes the texts above. The scrolling part
 * of the screen has `overflow-anchor: none`, or the browser would now and then do the same.
 */
@Directive({ selector: '[lvStaysInPlace]', host: { '(click)': 'stay()' } })
export class StaysInPlace {
  private readonly injector = inject(Injector);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected stay(): void {
    const [scroller] = getOverflowAncestors(this.element);
    // At its top a screen would lose its beginning.
    if (!(scroller instanceof HTMLElement) || scroller.scrollTop === 0) return;
    const { top } = this.element.getBoundingClientRect();
    const follow = (): void =>
      scroller.scrollBy({ top: this.element.getBoundingClientRect().top - top });
    afterNextRender(follow, { injector: this.injector });
  }
}
