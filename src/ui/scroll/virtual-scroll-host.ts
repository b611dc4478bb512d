import { Component, ElementRef, inject } from '@angular/core';

/** Has the height of the whole list, so that the scroll bar tells the truth. */
@Component({
  selector: 'lv-virtual-scroll-host',
  template: '<ng-content />',
  styles: `
    :host {
      position: relative;
      display: block;
      overflow-anchor: none;
    }
  `,
})
export class VirtualScrollHostComponent {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** Takes effect at once, as the place in the list is kept right afterwards. */
  set fullHeight(height: number) {
    this.element.style.height = `${height}px`;
  }
}
