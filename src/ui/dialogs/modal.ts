import { Component, computed, input, output } from '@angular/core';
import { DialogShell } from './dialog-shell';

/** The standard dialog: a title, free content and up to three buttons. Texts come translated. */
@Component({
  selector: 'lv-modal',
  imports: [DialogShell],
  templateUrl: './modal.html',
  styles: `
    .actions {
      flex: 1;
    }
  `,
  // Browsers would show a title written as an attribute as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class Modal {
  readonly title = input.required<string>();
  readonly confirmLabel = input<string>();
  readonly cancelLabel = input<string>();
  readonly denyLabel = input<string>();
  readonly canConfirm = input(true);
  readonly overflowHidden = input(true);
  readonly showCancelTopRight = input(false);
  readonly showCancelBottom = input(false);

  readonly cancelled = output();
  readonly confirmed = output();
  readonly denied = output();

  protected readonly hasActions = computed(() =>
    [this.cancelLabel(), this.denyLabel(), this.confirmLabel()].some(Boolean),
  );
}
