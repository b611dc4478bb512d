import { ChangeDetectionStrategy, Component, Injectable, inject } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { TextModal } from '../dialogs/text-modal';
import { PortalOverlay } from '../portal/portal-overlay';
import { PortalService } from '../portal/portal-service';
import { FtusPersistor } from './ftus-persistor';

@Component({
  selector: 'lv-reset-user-support-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="USER_SUPPORT.TITLE"
      textKey="USER_SUPPORT.DESCRIPTION"
      cancelKey="USER_SUPPORT.CANCEL"
      confirmKey="USER_SUPPORT.CONFIRM"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResetUserSupportDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {
    this.close(DialogResult.Cancel);
  }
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
