import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OfflineTextModal } from '@/ui/dialogs/offline-text-modal';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** The shop no longer answers this version. The only way on is the update. */
@Component({
  selector: 'lv-client-version-too-old',
  imports: [OfflineTextModal],
  template: `
    <lv-offline-text-modal
      titleKey="COMMON.CLIENT_TOO_OLD.TITLE"
      textKey="COMMON.CLIENT_TOO_OLD.DESCRIPTION"
      confirmKey="COMMON.CLIENT_TOO_OLD.CONFIRM"
      (answered)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientVersionTooOld extends PortalOverlay {
  override onDeviceBack(): void {}
}
