import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { OfflineTranslate } from '../offline-texts/offline-translate';
import { Modal } from './modal';

/** Like `TextModal`, for questions that may come before the shop's texts are on the device. */
@Component({
  selector: 'lv-offline-text-modal',
  imports: [Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="titleKey() | offlineTranslate"
      [cancelLabel]="cancelKey() && (cancelKey() | offlineTranslate)"
      [confirmLabel]="confirmKey() | offlineTranslate"
      (cancelled)="answered.emit(result.Cancel)"
      (confirmed)="answered.emit(result.Confirm)"
    >
      {{ textKey() | offlineTranslate }}
      <ng-content />
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflineTextModal {
  readonly titleKey = input.required<string>();
  readonly textKey = input.required<string>();
  readonly confirmKey = input.required<string>();
  readonly cancelKey = input('');
  readonly answered = output<DialogResult>();

  protected readonly result = DialogResult;
}
