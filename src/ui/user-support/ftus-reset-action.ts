import { Component, inject, Injectable } from '@angular/core';
import { DialogResult } from '../dialogs/dialog-result';
import { QUESTION, QuestionDialog } from '../dialogs/text-dialog';
import { TextModal } from '../dialogs/text-modal';
import { PortalService } from '../portal/portal-service';
import { FtusPersistor } from './ftus-persistor';

/** All first-time help is to be shown again. */
@Component({ selector: 'lv-reset-user-support-dialog', imports: [TextModal], template: QUESTION })
export class ResetUserSupportDialog extends QuestionDialog {
  protected readonly content = {
    title: 'USER_SUPPORT.TITLE',
    text: 'USER_SUPPORT.DESCRIPTION',
    cancel: 'USER_SUPPORT.CANCEL',
    confirm: 'USER_SUPPORT.CONFIRM',
    back: DialogResult.Cancel,
  };
}

/** Lets the customer see all first-time help again. */
@Injectable({ providedIn: 'root' })
export class FtusResetAction {
  private readonly portalService = inject(PortalService);
  private readonly persistor = inject(FtusPersistor);

  async resetFTUS(): Promise<DialogResult> {
    const result = await this.portalService.openDialog(ResetUserSupportDialog);
    if (result === DialogResult.Confirm) await this.persistor.resetAll();
    return result;
  }
}
