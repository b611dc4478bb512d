import { Component, DestroyRef, ElementRef, afterNextRender, inject, input } from '@angular/core';

/** An invisible box that stays on top of the first element that matches a selector. */
@Component({
  selector: 'lv-ftus-element-in-focus',
  template: '',
  styles: `
    :host {
      position: fixed;
      pointer-events: none;
    }
  `,
})
export class FtusElementInFocus {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private frame = 0;

  readonly selector = input<string>();
  readonly searchInScopeOf = input<Element>(document.body);

  constructor() {
    afterNextRender(() => this.follow());
    inject(DestroyRef).onDestroy(() => cancelAnimationFrame(this.frame));
  }

  /** The element may move, scroll or show up late. */
  private follow(): void {
    this.frame = requestAnimationFrame(() => this.follow());
    const selector = this.selector();
    const element = selector && this.searchInScopeOf().querySelector(selector);
    if (!element) return;
    const { top, left, width, height } = element.getBoundingClientRect();
    Object.assign(this.host.style, {
      top: `${top}px`,
      left: `${left}px`,
      width: `${width}px`,
      height: `${height}px`,
      borderRadius: getComputedStyle(element).borderRadius,
    });
  }
}

/** Dims the whole screen except one element. */
@Component({
  selector: 'lv-ftus-element-highlight',
  imports: [FtusElementInFocus],
  template: `
    <lv-ftus-element-in-focus [selector]="selector()" [searchInScopeOf]="searchInScopeOf()" />
  `,
  styles: `
    lv-ftus-element-in-focus {
      z-index: var(--layer-overlay);
      box-shadow: 0 0 0 999999px var(--color-spotlight);
    }
  `,
})
export class FtusElementHighlight {
  readonly selector = input<string>();
  readonly searchInScopeOf = input<Element>(document.body);
}
