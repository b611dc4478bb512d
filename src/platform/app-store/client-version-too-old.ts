import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Modal } from '@/ui/dialogs/modal';
import { OfflineTranslate } from '@/ui/offline-texts/offline-translate';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** The shop no longer answers this version. The only way on is the update. */
@Component({
  selector: 'lv-client-version-too-old',
  imports: [Modal, OfflineTranslate],
  template: `
    <lv-modal
      [title]="'COMMON.CLIENT_TOO_OLD.TITLE' | offlineTranslate"
      [confirmLabel]="'COMMON.CLIENT_TOO_OLD.CONFIRM' | offlineTranslate"
      (confirmed)="close()"
    >
      {{ 'COMMON.CLIENT_TOO_OLD.DESCRIPTION' | offlineTranslate }}
    </lv-modal>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientVersionTooOld extends PortalOverlay {
  override onDeviceBack(): void {}
}
