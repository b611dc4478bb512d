import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { QuestionDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** Photos that the customer has placed by hand will lie elsewhere. */
@Component({
  selector: 'lv-manual-mode-smart-layout-global-enable-dialog',
  imports: [TextModal, TranslatePipe],
  template: `
    <lv-text-modal [content]="content" (answered)="close($event)">
      <p>{{ 'MANUAL_MODE.SMART_LAYOUT.ENABLE_DIALOG.TEXT' | translate }}</p>
      <p>{{ 'MANUAL_MODE.SMART_LAYOUT.ENABLE_DIALOG.HINT' | translate }}</p>
    </lv-text-modal>
  `,
  styles: `
    p + p {
      margin-top: var(--space-3);
    }
  `,
})
export class SmartLayoutGlobalEnableDialog extends QuestionDialog {
  protected readonly content = {
    title: 'MANUAL_MODE.SMART_LAYOUT.TITLE',
    confirm: 'MANUAL_MODE.SMART_LAYOUT.MENU.ACTIVATE_ALL',
    showCancelTopRight: true,
    back: DialogResult.Cancel,
  };
}
