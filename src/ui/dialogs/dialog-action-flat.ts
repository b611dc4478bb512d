import { Component, output } from '@angular/core';

/** A flat text action for the actions row of a dialog. */
@Component({
  selector: 'lv-dialog-v2-action-flat',
  template: `
    <button lv-button-ternary type="button" (click)="dispatch.emit()"><ng-content /></button>
  `,
  styles: `
    :host {
      min-width: fit-content;
    }

    /* The words stand at the edges of the row, not the invisible room around them. */
    :host(:first-of-type) {
      margin-left: calc(var(--space-3) * -1);
    }

    :host(:last-of-type) {
      margin-right: calc(var(--space-3) * -1);
    }

    :host(:not(:first-of-type, :last-of-type)) {
      flex-grow: 1;
    }

    :host(:not(:first-of-type)) {
      margin-left: 2px;
    }

    button {
      width: 100%;
      color: var(--color-primary);
      text-align: center;
    }
  `,
})
export class DialogActionFlat {
  readonly dispatch = output();
}
