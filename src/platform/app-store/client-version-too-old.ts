import { Component } from '@angular/core';
import { MESSAGE, MessageDialog } from '@/ui/dialogs/text-dialog';
import { TextModal } from '@/ui/dialogs/text-modal';

/** The shop no longer answers this version. The only way on is the update. */
@Component({ selector: 'lv-client-version-too-old', imports: [TextModal], template: MESSAGE })
export class ClientVersionTooOld extends MessageDialog {
  protected readonly content = {
    title: 'COMMON.CLIENT_TOO_OLD.TITLE',
    text: 'COMMON.CLIENT_TOO_OLD.DESCRIPTION',
    confirm: 'COMMON.CLIENT_TOO_OLD.CONFIRM',
    isOffline: true,
  };

  override onDeviceBack(): void {}
}
