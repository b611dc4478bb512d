import { Component, input, output } from '@angular/core';

/** An entry of an action menu, with a glyph of the icon font. */
@Component({
  selector: 'lv-action-menu-element',
  template: `
    <button type="button" [attr.aria-disabled]="disabled()" (click)="disabled() || clicked.emit()">
      @if (iconClass()) {
        <span class="icon" aria-hidden="true"><span [class]="iconClass()"></span></span>
      }
      <span class="title">{{ title() }}</span>
    </button>
  `,
  styleUrl: './action-menu-element.css',
  // Browsers would show a title written as an attribute as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class ActionMenuElement {
  readonly title = input.required<string>();
  readonly iconClass = input<string>();
  readonly disabled = input(false);
  readonly clicked = output();
}

/** The same entry with an icon component as its content. */
@Component({
  selector: 'lv-action-menu-svg-element',
  template: `
    <button type="button" [attr.aria-disabled]="disabled()" (click)="disabled() || clicked.emit()">
      <span class="icon" aria-hidden="true"><ng-content /></span>
      <span class="title">
        {{ title() }}
        @if (hint()) {
          <small>{{ hint() }}</small>
        }
      </span>
    </button>
  `,
  styleUrl: './action-menu-element.css',
  // Browsers would show a title written as an attribute as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class ActionMenuSvgElement {
  readonly title = input.required<string>();
  /** Below the title, in small letters. */
  readonly hint = input('');
  readonly disabled = input(false);
  readonly clicked = output();
}
