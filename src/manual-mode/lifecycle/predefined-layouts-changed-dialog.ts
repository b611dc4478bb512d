import { Component } from '@angular/core';
import { MESSAGE, MessageDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The pages of the opened project have something else on them by themselves than before. */
@Component({
  selector: 'lv-manual-mode-predefined-layouts-changed-dialog',
  imports: [TextModal],
  template: MESSAGE,
})
export class PredefinedLayoutsChangedDialogComponent extends MessageDialog {
  protected readonly content = {
    title: 'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.TITLE',
    text: 'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.INFO',
    confirm: 'MANUAL_MODE.PREDEFINED_LAYOUTS_CHANGED_DIALOG.CONFIRM',
  };

  override onDeviceBack(): void {}
}
