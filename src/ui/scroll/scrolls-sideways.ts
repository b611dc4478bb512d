import { Directive, ElementRef, inject } from '@angular/core';

/** Lets a mouse wheel move what stands side by side, as a finger does. */
@Directive({ selector: '[lvScrollsSideways]' })
export class ScrollsSideways {
  constructor() {
    const { nativeElement } = inject<ElementRef<HTMLElement>>(ElementRef);
    nativeElement.addEventListener('wheel', (event) => scrollSideways(nativeElement, event), {
      passive: false,
    });
  }
}

function scrollSideways(strip: HTMLElement, event: WheelEvent): void {
  const { deltaX, deltaY, ctrlKey } = event;
  const scrollsDown = strip.scrollHeight > strip.clientHeight + 1;
  if (ctrlKey || scrollsDown || Math.abs(deltaX) >= Math.abs(deltaY)) return;
  const before = strip.scrollLeft;
  strip.scrollLeft += deltaY;
  if (strip.scrollLeft !== before) event.preventDefault();
}
