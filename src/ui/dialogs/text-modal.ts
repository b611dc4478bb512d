import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogResult } from '@/core/enums';
import { Modal } from './modal';

/** A modal whose texts are given by key, and which answers with what was pressed. */
@Component({
  selector: 'lv-text-modal',
  imports: [Modal, TranslatePipe],
  template: `
    <lv-modal
      [title]="titleKey() | translate"
      [confirmLabel]="confirmKey() | translate"
      [denyLabel]="denyKey() && (denyKey() | translate)"
      [cancelLabel]="cancelKey() && (cancelKey() | translate)"
      [showCancelTopRight]="showCancelTopRight()"
      [showCancelBottom]="showCancelBottom()"
      (confirmed)="answered.emit(result.Confirm)"
      (denied)="answered.emit(result.Deny)"
      (cancelled)="answered.emit(result.Cancel)"
    >
      @if (textKey()) {
        {{ textKey() | translate }}
      }
      <ng-content />
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextModal {
  readonly titleKey = input.required<string>();
  readonly textKey = input('');
  readonly confirmKey = input.required<string>();
  readonly denyKey = input('');
  readonly cancelKey = input('');
  readonly showCancelTopRight = input(false);
  readonly showCancelBottom = input(false);
  readonly answered = output<DialogResult>();

  protected readonly result = DialogResult;
}
