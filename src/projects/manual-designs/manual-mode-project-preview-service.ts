import { inject, Injectable } from '@angular/core';
import {
  findProjectResourceAsync,
  type PhotoChooser,
  type PhotoPlacement,
} from '@/model/project/page-photos';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { ProjectModel, StoredPage } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { ProjectPreviewHandler } from '../contracts/project-preview-handler';
import type { SavedProjectProductInfo } from '../contracts/saved-project-preview';

/** Shows a freely designed project by the largest photo that a customer sees first. */
@Injectable({ providedIn: 'root' })
export class ManualModeProjectPreviewService implements ProjectPreviewHandler {
  private readonly productDataRepository = inject(ProductDataRepository);

  async getProjectPreviewImage(project: ProjectModel): Promise<StoredPhoto | undefined> {
    requireSupported(project);
    return findProjectResourceAsync(project, this.filterPagePhotoResources);
  }

  getProjectProductInfo(project: ProjectModel): SavedProjectProductInfo {
    requireSupported(project);
    return { productKey: project.productKey };
  }

  private readonly filterPagePhotoResources: PhotoChooser = async (photos, page, project) => {
    if (!page.designRegionId.includes('cover')) return photos;
    const product = await this.productDataRepository.getProduct(project.productKey);
    const frontBegins = startOfFront(product, project, page);
    return frontBegins === undefined
      ? photos
      : photos.filter((photo) => isSeenInFront(photo, frontBegins));
  };
}

function requireSupported(project: ProjectModel): void {
  if (isPageBasedProjectModel(project)) return;
  throw new Error(`${project.type} not supported by ManualModeProjectPreviewService`);
}

/** Back, spine and front of a cover lie on one page, in this order. */
function startOfFront(
  product: ProductData,
  { productVariantKey }: ProjectModel,
  { designRegionId }: StoredPage,
): number | undefined {
  if (product.type === 'photos') return undefined;
  const variant = product.productVariants.find(({ key }) => key === productVariantKey);
  const contentAreas = variant?.contentAreas ?? product.contentAreas;
  const area = contentAreas.find(({ contentLayout }) => contentLayout === designRegionId);
  const layout = product.contentLayouts.find(({ id }) => id === area?.contentLayout);
  const regions = layout?.designRegions[0]?.layoutRegionSets.find(
    ({ layoutId }) => layoutId === 'page-regions',
  );
  return regions?.layoutRegions.find(({ layoutRegionId }) => layoutRegionId.includes('front'))?.x;
}

function isSeenInFront(
  { pageResource: { framePlacement, tags } }: PhotoPlacement,
  frontBegins: number,
): boolean {
  if (!framePlacement) return false;
  return framePlacement.centerX >= frontBegins || tags.includes('BACKGROUND_IMAGE_FULL');
}
