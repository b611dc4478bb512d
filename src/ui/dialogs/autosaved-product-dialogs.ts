import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DialogResult } from '@/core/enums';
import { PortalOverlay } from '../portal/portal-overlay';
import { TextModal } from './text-modal';

/** The autosaved project's product is gone for good. */
@Component({
  selector: 'lv-autosaved-project-missing-product-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.AUTOSAVE.PRODUCT_NOT_AVAILABLE.TITLE"
      textKey="PROJECTS.AUTOSAVE.PRODUCT_NOT_AVAILABLE.DESCRIPTION"
      confirmKey="COMMON.CONTINUE"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutosavedProjectMissingProductDialog extends PortalOverlay<void, DialogResult> {
  override onDeviceBack(): void {}
}

/** The autosaved project's product is out of the shop for a while. */
@Component({
  selector: 'lv-autosaved-project-temporarily-unavailable-product-dialog',
  imports: [TextModal],
  template: `
    <lv-text-modal
      titleKey="PROJECTS.AUTOSAVE.PRODUCT_TEMPORARILY_NOT_AVAILABLE.TITLE"
      textKey="PROJECTS.AUTOSAVE.PRODUCT_TEMPORARILY_NOT_AVAILABLE.DESCRIPTION"
      confirmKey="COMMON.CONTINUE"
      (answered)="close($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutosavedProjectTemporarilyUnavailableProductDialog extends PortalOverlay<
  void,
  DialogResult
> {
  override onDeviceBack(): void {}
}
