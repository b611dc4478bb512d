import { DestroyRef, Directive, DOCUMENT, ElementRef, inject } from '@angular/core';

/**
 * Keeps what covers the whole screen in the part that the keyboard of the device leaves free. Some
 * web views only cover the page with it. What lies inside knows the height as `--free-height`.
 */
@Directive({ selector: '[lvAboveKeyboard]' })
export class AboveKeyboard {
  private readonly style = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.style;
  private readonly viewport = inject(DOCUMENT).defaultView?.visualViewport;

  constructor() {
    const { viewport } = this;
    if (!viewport) return;
    const place = (): void => this.place(viewport);
    place();
    for (const event of ['resize', 'scroll']) viewport.addEventListener(event, place);
    inject(DestroyRef).onDestroy(() => {
      for (const event of ['resize', 'scroll']) viewport.removeEventListener(event, place);
    });
  }

  private place({ offsetTop, height, scale }: VisualViewport): void {
    // Who looks at a part of the page enlarged still wants the rest of it.
    const isKeyboard = scale === 1;
    this.style.top = isKeyboard ? `${offsetTop}px` : '';
    this.style.bottom = isKeyboard ? 'auto' : '';
    this.style.height = isKeyboard ? `${height}px` : '';
    this.style.setProperty('--free-height', isKeyboard ? `${height}px` : '100vh');
  }
}
