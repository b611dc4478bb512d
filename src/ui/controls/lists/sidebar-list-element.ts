import { Component, input, output } from '@angular/core';
import { isSecondTap } from '@/core/dom/double-taps';

@Component({
  selector: 'lv-sidebar-list-element',
  template: `
    <button type="button" lv-button-unstyled (click)="click($event)">
      @if (icon()) {
        <span aria-hidden="true" [class]="'icon ' + icon()"></span>
      }
      <span class="title">{{ title() }}</span>
      @if (suffixIcon()) {
        <span aria-hidden="true" [class]="suffixIcon()"></span>
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 48px;
      padding: 0 var(--space-4);
      border-radius: var(--radius-sm);
    }

    /* After a tap the last entry would stay marked. */
    @media (hover: hover) {
      button:hover {
        background: var(--color-sand-soft);
      }
    }

    button:focus-visible {
      outline-offset: -2px;
    }

    .icon {
      color: var(--color-primary);
      font-size: 1.25rem;
    }

    .title {
      flex: 1;
      font-size: 0.9375rem;
      font-weight: 600;
      text-align: left;
    }
  `,
  host: { '[attr.title]': 'null' },
})
export class SidebarListElement {
  readonly title = input.required<string>();
  readonly icon = input<string>();
  readonly suffixIcon = input<string>();
  readonly clicked = output();

  /** A double tap chooses once. */
  protected click(event: MouseEvent): void {
    if (!isSecondTap(event)) this.clicked.emit();
    event.stopPropagation();
  }
}
