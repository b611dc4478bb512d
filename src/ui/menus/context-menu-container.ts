import { Component, ElementRef, inject } from '@angular/core';

/** The box of a context menu and of its submenus. */
@Component({
  selector: 'lv-context-menu-container',
  template: '<ng-content />',
  styles: `
    :host {
      z-index: var(--layer-menu);
      display: block;
      box-sizing: border-box;
      width: max-content;
      min-width: 180px;
      max-width: min(360px, calc(100vw - 8px));
      max-height: calc(100dvh - 8px);
      overflow-y: auto;
      padding: var(--space-1);
      border-radius: var(--radius-md);
      background: var(--color-surface);
      box-shadow: var(--shadow-floating);
      outline: var(--edge-of-floating);
    }
  `,
  host: { role: 'menu', tabindex: '-1', '(keydown)': 'moveFocus($event)' },
})
export class ContextMenuContainer {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  focusFirst(): void {
    this.options()[0]?.focus();
  }

  protected moveFocus(event: KeyboardEvent): void {
    if (!isForMenu(event)) return;
    const options = this.options();
    const place = options.indexOf(this.host.ownerDocument.activeElement as HTMLElement);
    const next = placeAfter(event.key, place, options.length);
    if (next === undefined) return;
    event.preventDefault();
    event.stopPropagation();
    options[next]?.focus();
  }

  /** Those of submenus belong to containers of their own. */
  private options(): HTMLElement[] {
    const options = Array.from(this.host.querySelectorAll<HTMLElement>('[role=menuitem]'));
    return options.filter((option) => option.closest('[role=menu]') === this.host);
  }
}

/** A field in a menu needs the same keys for itself. */
export function isForMenu({ target }: Event): boolean {
  return target instanceof Element && target.matches('[role=menu], [role=menuitem]');
}

function placeAfter(key: string, place: number, count: number): number | undefined {
  if (key === 'ArrowDown') return (place + 1) % count;
  if (key === 'ArrowUp') return (Math.max(place, 0) + count - 1) % count;
  if (key === 'Home') return 0;
  return key === 'End' ? count - 1 : undefined;
}
