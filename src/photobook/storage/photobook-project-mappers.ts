import { inject, Injectable } from '@angular/core';
import { VersionApi } from '@/core/platform-services/version-api';
import type { FrontendProject } from '@/core/project-model/project';
import { isBookProjectModel, isPhotoBookProject } from '@/core/project-model/project-guards';
import type { BookProjectModel, ProjectModel } from '@/core/project-model/stored-project';
import { assertDefined } from '@/core/util/assertions';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import type { ProjectToBackendMapper } from '@/projects/contracts/project-to-backend-mapper';
import type {
  FrontendProjectMapperBuilder,
  ProjectToFrontendMapperConfiguration,
} from '@/projects/contracts/project-to-frontend-mapper';
import { libraryOfPagedProject } from '@/projects/mapping/automatic-mode/stored-library';
import { warningsToFrontend } from '@/projects/mapping/resources/warning-mapper';
import { StoredProjectWarnings } from '@/projects/paged-projects/validation/stored-project-warnings';
import { ProjectOnDemandFileVersionQuery } from '@/resources/on-demand/project-on-demand-file-version-query';
import { photobookProjectMapper } from './photobook-project-mapper';

@Injectable({ providedIn: 'root' })
export class PhotobookProjectToBackendMapper implements ProjectToBackendMapper {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly storedProjectWarnings = inject(StoredProjectWarnings);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly versionApi = inject(VersionApi);

  async mapFrontendToBackendModel(project: FrontendProject): Promise<BookProjectModel> {
    if (!isPhotoBookProject(project)) throw unsupported(project);
    const productDataVersion = this.productMetadataRepository.getProductDataVersion();
    assertDefined(productDataVersion);
    const product = await this.productDataRepository.getProduct(project.productKey);
    return photobookProjectMapper.frontendToBackend(project, {
      product,
      predefinedStyles: this.designSettingsQuery.getValue().predefinedStyles,
      warnings: await this.storedProjectWarnings.warningsOf(project, product),
      clientVersion: this.versionApi.appVersion.toString(),
      productDataVersion,
      fileVersionsOf: (parts) =>
        this.fileVersionQuery.getFileVersions({ ...parts, featureData: {} }),
    });
  }
}

@Injectable({ providedIn: 'root' })
export class PhotobookProjectToFrontendMapperConfiguration implements ProjectToFrontendMapperConfiguration {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);

  async configure(
    builder: FrontendProjectMapperBuilder,
    _project: ProjectModel,
    product: ProductData,
  ): Promise<void> {
    builder.placeableResourceMapper = (stored) =>
      libraryOfPagedProject(requireBook(stored), product);
    builder.projectMapper = async (stored, library) => {
      const addOns = this.productAddOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(
        stored.selectedAddOns,
      );
      return photobookProjectMapper.backendToFrontend(requireBook(stored), library, addOns);
    };
    builder.warningMapper = warningsToFrontend;
  }
}

function requireBook(project: ProjectModel): BookProjectModel {
  if (isBookProjectModel(project)) return project;
  throw new Error(`A ${project.type} project is not stored as a book`);
}

function unsupported({ projectType }: FrontendProject): Error {
  return new Error(`A ${projectType} is no book and cannot be stored as one`);
}
