import { inject, Injectable } from '@angular/core';
import { hasMinLength, mostCommonValue } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { PhotosProjectModel, ProjectModel } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ProductGroup } from '@/products/catalogue/catalogue-model';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import type { ProjectPreviewHandler } from '@/projects/contracts/project-preview-handler';
import type { SavedProjectProductInfo } from '@/projects/contracts/saved-project-preview';

/** Shows an order by its first print. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectPreviewService implements ProjectPreviewHandler {
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);

  async getProjectPreviewImage(project: ProjectModel): Promise<StoredPhoto | undefined> {
    const { photos, resources } = requireSupported(project);
    const first = photos.find(({ isSelected }) => isSelected);
    const resource = resources.find(({ id }) => id === first?.resource.resourceId);
    return resource?.type === 'photoProjectResource' ? resource : undefined;
  }

  getProjectProductInfo(project: ProjectModel): SavedProjectProductInfo {
    const keys = requireSupported(project).photos.map(({ productKey }) => productKey);
    if (!hasMinLength(keys)) return { productKey: project.productKey };
    const { commonValue: productKey, isConsistent } = mostCommonValue(keys);
    const productGroupKey = this.groupOf(productKey)?.productGroupId;
    return isConsistent || !productGroupKey ? { productKey, productGroupKey } : { productGroupKey };
  }

  /** Where its paper is gone, that of other prints, as which it will be opened. */
  private groupOf(productKey: string): ProductGroup | undefined {
    const prints = this.productMetadataRepository
      .getAllProductKeys()
      .filter((key) => this.productMetadataRepository.getProductMetadata(key).type === 'photos');
    return [productKey, ...prints]
      .map((key) => this.productGroupRepository.getProductGroupByProductOptional(key))
      .find(isDefined);
  }
}

function requireSupported(project: ProjectModel): PhotosProjectModel {
  if (isPhotosProjectModel(project)) return project;
  throw new Error(`${project.type} not supported by SinglePhotoProjectPreviewService`);
}
