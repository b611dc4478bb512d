import { inject } from '@angular/core';
import { type CanActivateFn, Router } from '@angular/router';
import { createNamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SKIP_DESKTOP_IMAGE_SELECTION } from '@/products/features/feature-names';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { NewProjectAction } from './new-project-action';

const logger = createNamedLogger('skipImageSelectionGuard');

/** Some products begin empty where photos can be added at leisure: with a mouse on a large screen. */
export const skipImageSelectionGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const newProjectAction = inject(NewProjectAction);
  const isMobileNative = inject(PlatformInformationService).isMobileNative();
  const product = inject(SelectedProductQuery).selectedProduct();
  if (!product) {
    logger.warn('Selected product not defined');
    return false;
  }
  if (isMobileNative || !product.allowedFeatures.includes(SKIP_DESKTOP_IMAGE_SELECTION)) {
    return true;
  }
  logger.info('skipping image selection according to product configuration', product.key);
  return router.createUrlTree([
    ...(await newProjectAction.createProject({ resources: [], withAi: false })),
  ]);
};
