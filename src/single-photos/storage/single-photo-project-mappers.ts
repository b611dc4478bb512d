import { inject, Injectable } from '@angular/core';
import { VersionApi } from '@/core/platform-services/version-api';
import { assertDefined } from '@/core/util/assertions';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { PlaceableResource } from '@/model/project/library';
import type { FrontendProject } from '@/model/project/project';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { PhotosProjectModel, ProjectModel, StoredPrint } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import type { ProjectToBackendMapper } from '@/projects/contracts/project-to-backend-mapper';
import type {
  FrontendProjectMapperBuilder,
  ProjectToFrontendMapperConfiguration,
} from '@/projects/contracts/project-to-frontend-mapper';
import { warningsToFrontend } from '@/projects/mapping/resources/warning-mapper';
import {
  type ProductSpecification,
  ProductSpecificationFactory,
} from '../model/product-specification';
import { buildSinglePhoto, cutToRightFormat, SinglePhotoFactory } from '../model/single-photo';
import {
  isSinglePhotoProject,
  newSinglePhotoProjectInfo,
  type SinglePhotoProject,
} from '../model/single-photo-project';
import { SinglePhotoValidationQuery } from '../validation/single-photo-validation-query';
import { photosOfStoredOrder, requirePhoto, singlePhotosToBackend } from './single-photo-mapping';

@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectToBackendMapper implements ProjectToBackendMapper {
  private readonly validationQuery = inject(SinglePhotoValidationQuery);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly versionApi = inject(VersionApi);

  async mapFrontendToBackendModel(project: FrontendProject): Promise<PhotosProjectModel> {
    if (!isSinglePhotoProject(project)) {
      throw new Error(`A ${project.projectType} is no order of prints and cannot be stored as one`);
    }
    const productDataVersion = this.productMetadataRepository.getProductDataVersion();
    assertDefined(productDataVersion);
    return singlePhotosToBackend(project, {
      clientVersion: this.versionApi.appVersion.toString(),
      productDataVersion,
      // Photos use no files of designs.
      fileVersions: {},
      warnings: this.validationQuery.validationErrors(),
    });
  }
}

@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectToFrontendMapperConfiguration implements ProjectToFrontendMapperConfiguration {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);

  async configure(
    builder: FrontendProjectMapperBuilder,
    _project: ProjectModel,
    product: ProductData,
  ): Promise<void> {
    builder.placeableResourceMapper = (stored) =>
      photosOfStoredOrder(requireOrder(stored), product);
    builder.projectMapper = (stored, photos) => this.toFrontend(requireOrder(stored), photos);
    builder.warningMapper = warningsToFrontend;
  }

  private async toFrontend(
    stored: PhotosProjectModel,
    photos: readonly PlaceableResource[],
  ): Promise<SinglePhotoProject> {
    const productKey = stored.photos[0]?.productKey ?? stored.productKey;
    const productGroup = this.productGroupRepository.getProductGroupByProduct(productKey);
    const specifications = await this.specificationsOf(stored.photos);
    const openedAt = Date.now();
    const singlePhotos = photos.map((photo, index) => {
      const print = stored.photos[index];
      const productSpecification = specifications.get(print?.productVariantKey ?? '');
      assertDefined(productSpecification);
      const fields = { photo: requirePhoto(photo), productSpecification };
      const { quantity = 1, addedTimestamp = openedAt } = print ?? {};
      const entry = SinglePhotoFactory.create({ ...fields, quantity, addedTimestamp });
      return buildSinglePhoto(cutToRightFormat(entry));
    });
    const lastSavedDate = new Date(stored.lastModifiedDate);
    const info = newSinglePhotoProjectInfo(productGroup, { ...stored, lastSavedDate });
    const project = { ...info, singlePhotos };
    return isTempCloudProject(stored) ? markAsTempCloudProject(project) : project;
  }

  /** Hundreds of prints share a few formats. */
  private async specificationsOf(
    prints: readonly StoredPrint[],
  ): Promise<ReadonlyMap<string, ProductSpecification>> {
    const products = new Map(prints.map((print) => [print.productVariantKey, print.productKey]));
    const entries = [...products].map(async ([variantKey, productKey]) => {
      const specification = await this.extractProductSpecification(productKey, variantKey);
      return [variantKey, specification] as const;
    });
    return new Map(await Promise.all(entries));
  }

  private async extractProductSpecification(
    productKey: string,
    variantKey: string,
  ): Promise<ProductSpecification> {
    const product = await this.productDataRepository.getProduct(productKey);
    const variant = product.productVariants.find(({ key }) => key === variantKey);
    assertDefined(variant, `Product ${productKey} has no variant ${variantKey}`);
    return ProductSpecificationFactory.fromProduct(product, variant);
  }
}

function requireOrder(project: ProjectModel): PhotosProjectModel {
  if (isPhotosProjectModel(project)) return project;
  throw new Error(`A ${project.type} project is not stored as an order of prints`);
}
