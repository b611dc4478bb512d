import { Component, input, output } from '@angular/core';
import { IconEdit } from '@/ui/icons/common-icons';

/** Something to choose, with a pen in its corner to change it. */
@Component({
  selector: 'lv-edit-corner',
  imports: [IconEdit],
  template: `
    <ng-content />
    @if (canEdit()) {
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-label]="label()"
        [attr.title]="label()"
        (click)="edit.emit()"
      >
        <span><icon-edit /></span>
      </button>
    }
  `,
  styles: `
    :host {
      --icon-width: 16px;
      --icon-height: 16px;

      display: block;
      position: relative;
    }

    button {
      position: absolute;
      right: 0;
      bottom: 0;
      padding: 6px;
      border-radius: var(--radius-round);
    }

    span {
      display: grid;
      place-items: center;
      width: 32px;
      height: 32px;
      border-radius: var(--radius-round);
      background: var(--color-surface);
      color: var(--color-primary);
      box-shadow: var(--shadow-knob);
    }
  `,
})
export class EditCorner {
  readonly label = input.required<string>();
  readonly canEdit = input(true);
  readonly edit = output();
}
