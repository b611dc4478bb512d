import { DOCUMENT, inject, Injectable } from '@angular/core';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { ProductData } from '@/products/catalogue/product-data';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';

type Product = Pick<ProductData, 'allowedFeatures'>;

/** In bytes; a browser on an iPhone or iPad does not upload more. */
const UPLOAD_LIMIT = 800_000_000;
const COOKIE = 'IMAGE_SELECTION_LIMIT_DIALOG_SHOWN=true';

/** Tells customers of a browser on an iPhone or iPad how much they can upload there. */
@Injectable({ providedIn: 'root' })
export class ImageUploadLimitDialogService {
  private readonly document = inject(DOCUMENT);
  private readonly portalService = inject(PortalService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly featureAvailableCheckerService = inject(FeatureAvailableCheckerService);
  private dialogAlreadyShown = false;

  async shouldShowImageUploadLimitInfoDialog({ allowedFeatures }: Product): Promise<boolean> {
    return (
      this.platformInformationService.isWebOnIos() &&
      this.featureAvailableCheckerService.isImageUploadLimitInfoDialogActive(allowedFeatures) &&
      !(await this.wasConfirmed())
    );
  }

  async showImageUploadLimitInfoDialog(): Promise<DialogResult> {
    const { ImageUploadLimitInfoDialog } = await import('./upload-limit-dialogs');
    const answer = await this.portalService.openDialog(ImageUploadLimitInfoDialog);
    if (answer === DialogResult.Confirm) await this.rememberConfirmation();
    return answer;
  }

  shouldShowImageUploadLimitWarningDialog({ allowedFeatures }: Product, size: number): boolean {
    return (
      size > UPLOAD_LIMIT &&
      this.platformInformationService.isWebOnIos() &&
      this.featureAvailableCheckerService.isImageUploadLimitWarningDialogActive(allowedFeatures)
    );
  }

  async showImageUploadLimitWarningDialog(isInitialSelection: boolean): Promise<DialogResult> {
    const { ImageUploadLimitWarningDialog } = await import('./upload-limit-dialogs');
    return this.portalService.openDialog(ImageUploadLimitWarningDialog, {
      confirmAction: isInitialSelection ? 'downloadApp' : 'saveProject',
    });
  }

  /** Without consent nothing is kept beyond this page, and nothing older is read. */
  private async wasConfirmed(): Promise<boolean> {
    return (await this.analyticsService.isAnalyticsEnabled())
      ? this.document.cookie.split('; ').includes(COOKIE)
      : this.dialogAlreadyShown;
  }

  private async rememberConfirmation(): Promise<void> {
    this.dialogAlreadyShown = true;
    if (await this.analyticsService.isAnalyticsEnabled()) {
      this.document.cookie = `${COOKIE}; max-age=31536000; path=/; samesite=lax`;
    }
  }
}
