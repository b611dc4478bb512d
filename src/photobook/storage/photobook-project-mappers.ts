import { inject, Injectable } from '@angular/core';
import type { LayoutSettings } from '@/model/design-settings';
import { parseLibraryVisibility, type PlaceableResource } from '@/model/project/library';
import type { FrontendProject, PhotoBookProject } from '@/model/project/project';
import { isBookProjectModel, isPhotoBookProject } from '@/model/project/project-guards';
import { ProjectType } from '@/model/project/project-kinds';
import type { BookProjectModel, Complete, ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import type { ProjectToBackendMapper } from '@/projects/contracts/project-to-backend-mapper';
import type {
  FrontendProjectMapperBuilder,
  ProjectToFrontendMapperConfiguration,
} from '@/projects/contracts/project-to-frontend-mapper';
import {
  layoutSettingsToFrontend,
  sectionStatistics,
} from '@/projects/mapping/automatic-mode/layout-settings-mapping';
import { MissingLayoutSettingsError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import { libraryOfPagedProject } from '@/projects/mapping/automatic-mode/stored-library';
import { warningsToFrontend } from '@/projects/mapping/resources/warning-mapper';
import { PagedProjectStorage } from '@/projects/paged-projects/paged-project-storage';

@Injectable({ providedIn: 'root' })
export class PhotobookProjectToBackendMapper implements ProjectToBackendMapper {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly storage = inject(PagedProjectStorage);

  async mapFrontendToBackendModel(project: FrontendProject): Promise<Complete<BookProjectModel>> {
    if (!isPhotoBookProject(project)) throw unsupported(project);
    const { frontCoverResourceIds, backCoverResourceIds } = project.layoutSettings;
    const layoutSettings = requireLayoutSettings(project.layoutSettings.layoutSettings);
    const { predefinedStyles } = this.designSettingsQuery.getValue();
    const product = await this.productDataRepository.getProduct(project.productKey);
    return {
      ...(await this.storage.toBackend(project, layoutSettings)),
      type: 'book',
      frontCoverResourceIds,
      backCoverResourceIds,
      libraryVisibility: project.libraryVisibility,
      statistics: sectionStatistics(layoutSettings, predefinedStyles, product),
    };
  }
}

@Injectable({ providedIn: 'root' })
export class PhotobookProjectToFrontendMapperConfiguration implements ProjectToFrontendMapperConfiguration {
  private readonly storage = inject(PagedProjectStorage);

  async configure(
    builder: FrontendProjectMapperBuilder,
    _project: ProjectModel,
    product: ProductData,
  ): Promise<void> {
    builder.placeableResourceMapper = (stored) =>
      libraryOfPagedProject(requireBook(stored), product);
    builder.projectMapper = async (stored, library) =>
      this.toFrontend(requireBook(stored), library);
    builder.warningMapper = warningsToFrontend;
  }

  private toFrontend(
    stored: BookProjectModel,
    library: readonly PlaceableResource[],
  ): Complete<PhotoBookProject> {
    const { frontCoverResourceIds, backCoverResourceIds } = stored;
    return {
      ...this.storage.toFrontend(stored, ProjectType.PHOTOBOOK, library),
      layoutSettings: {
        frontCoverResourceIds,
        backCoverResourceIds,
        layoutSettings: requireLayoutSettings(layoutSettingsToFrontend(stored.layoutSettings)),
      },
      libraryVisibility: parseLibraryVisibility(stored.libraryVisibility),
    };
  }
}

/** Projects come from files, which may lack anything. */
function requireLayoutSettings(settings: LayoutSettings | undefined): LayoutSettings {
  return settings ?? MissingLayoutSettingsError.throwNewError();
}

function requireBook(project: ProjectModel): BookProjectModel {
  if (isBookProjectModel(project)) return project;
  throw new Error(`A ${project.type} project is not stored as a book`);
}

function unsupported({ projectType }: FrontendProject): Error {
  return new Error(`A ${projectType} is no book and cannot be stored as one`);
}
