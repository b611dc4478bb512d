import { Component, DestroyRef, ElementRef, afterNextRender, inject, input } from '@angular/core';

/** An invisible box that stays on top of the first element in sight that matches a selector. */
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
  private followed: Element | undefined;
  private scrolledFor: string | undefined;

  readonly selector = input<string>();
  readonly searchInScopeOf = input<Element>(document.body);

  constructor() {
    afterNextRender(() => this.follow());
    inject(DestroyRef).onDestroy(() => cancelAnimationFrame(this.frame));
  }

  /** The element may move, scroll or show up late. */
  private follow(): void {
    this.frame = requestAnimationFrame(() => this.follow());
    // An open dialog shuts the screen off, and nothing could be found on it.
    if (!this.host.closest('[inert]')) this.followed = this.findElement();
    const element = this.followed;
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

  private findElement(): Element | undefined {
    const selector = this.selector();
    if (!selector) return undefined;
    const matches = Array.from(this.searchInScopeOf().querySelectorAll(selector));
    const isFollowed = (element: Element) => element === this.followed;
    const inSight = [...matches.filter(isFollowed), ...matches].find(isInSight);
    if (inSight) return inSight;
    if (matches[0] && this.scrolledFor !== selector) {
      this.scrolledFor = selector;
      matches[0].scrollIntoView({ block: 'center' });
    }
    return matches[0];
  }
}

/** Lists cut off what is scrolled away, also inside the window. */
function isInSight(element: Element): boolean {
  const { left, top, width, height } = element.getBoundingClientRect();
  const elementsAtMiddle = document.elementsFromPoint(left + width / 2, top + height / 2);
  return elementsAtMiddle.includes(element);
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
