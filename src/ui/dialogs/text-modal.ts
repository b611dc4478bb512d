import { Component, inject, input, output } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { OfflineResourceTranslateService } from '../offline-texts/offline-resource-translate-service';
import { DialogResult } from './dialog-result';
import { Modal } from './modal';

/** What a dialog with fixed texts says, by translation key, and how it can be left. */
export interface DialogContent {
  readonly title: string;
  readonly text?: string;
  /** The buttons, from left to right; each stands only where it has a text. */
  readonly cancel?: string;
  readonly deny?: string;
  readonly confirm: string;
  readonly showCancelTopRight?: boolean;
  readonly showCancelBottom?: boolean;
  /** What the device's back button answers; without it only the buttons answer. */
  readonly back?: DialogResult;
  /** Speaks before or without any download, in the texts that the application carries itself. */
  readonly isOffline?: boolean;
}

/** Draws a dialog with fixed texts, and answers with what was pressed. */
@Component({
  selector: 'lv-text-modal',
  imports: [Modal],
  template: `
    @let shown = content();
    <lv-modal
      [title]="textOf(shown.title)"
      [confirmLabel]="textOf(shown.confirm)"
      [denyLabel]="textOf(shown.deny)"
      [cancelLabel]="textOf(shown.cancel)"
      [showCancelTopRight]="!!shown.showCancelTopRight"
      [showCancelBottom]="!!shown.showCancelBottom"
      (confirmed)="answered.emit(result.Confirm)"
      (denied)="answered.emit(result.Deny)"
      (cancelled)="answered.emit(result.Cancel)"
    >
      {{ textOf(shown.text) }}
      <ng-content />
    </lv-modal>
  `,
})
export class TextModal {
  private readonly translateService = inject(TranslateService);
  private readonly offlineTexts = inject(OfflineResourceTranslateService);

  readonly content = input.required<DialogContent>();
  readonly answered = output<DialogResult>();

  protected readonly result = DialogResult;

  protected textOf(key: string | undefined): string {
    if (!key) return '';
    return this.content().isOffline
      ? this.offlineTexts.getTranslation(key)
      : String(this.translateService.instant(key));
  }
}
