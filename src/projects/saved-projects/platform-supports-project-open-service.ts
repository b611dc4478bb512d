import { inject, Injectable } from '@angular/core';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { ExtendCloudProjectExpirationDialogComponent } from '../cloud/extend-cloud-project-expiration-dialog';
import type { SavedProjectPreview } from '../contracts/saved-project-preview';
import {
  ScreenTooSmallDialogComponent,
  ScreenTooSmallDialogResult,
} from './screen-too-small-dialog';

/** Freely designed projects need a large display, unless their product allows small ones. */
@Injectable({ providedIn: 'root' })
export class PlatformSupportsProjectOpenService {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly featureChecker = inject(FeatureAvailableCheckerService);
  private readonly isDisplayService = inject(IsDisplayService);
  private readonly portalService = inject(PortalService);

  /** Before it answers false it has told the customer why. */
  async platformSupportsProject(preview: SavedProjectPreview): Promise<boolean> {
    const { designerMode, productInfo } = preview;
    if (designerMode === 'AUTOMATIC' || this.isDisplayService.isDesktop) return true;
    if (!('productKey' in productInfo)) return true;
    const product = this.productMetadataRepository.getProductMetadataOptional(
      productInfo.productKey,
    );
    // Opening the project tells its customer that the product is gone.
    if (!product) return true;
    if (this.featureChecker.isMobileManualModeFeatureActive(product.allowedFeatures)) return true;
    await this.handleScreenToSmall(preview);
    return false;
  }

  async handleScreenToSmall(preview: SavedProjectPreview): Promise<void> {
    const answer = await this.portalService.openDialog(
      ScreenTooSmallDialogComponent,
      preview.expirationDate !== undefined,
    );
    if (answer !== ScreenTooSmallDialogResult.EXTEND_CLOUD_PROJECT_EXPIRATION) return;
    await this.portalService.openDialog(ExtendCloudProjectExpirationDialogComponent, {
      projectId: preview.id,
      projectName: preview.name,
      projectExpirationDate: preview.expirationDate,
      projectType: preview.designerMode,
    });
  }
}
