import { ChangeDetectionStrategy, Component, output } from '@angular/core';

/** A flat text action for the actions row of a dialog. */
@Component({
  selector: 'lv-dialog-v2-action-flat',
  template: `
    <button lv-button-ternary type="button" (click)="dispatch.emit()"><ng-content /></button>
  `,
  styles: `
    :host {
      min-width: 0;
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
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogActionFlat {
  readonly dispatch = output();
}
