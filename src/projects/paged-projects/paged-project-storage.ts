import { inject, Injectable } from '@angular/core';
import { VersionApi } from '@/core/platform-services/version-api';
import { assertDefined } from '@/core/util/assertions';
import type { LayoutSettings } from '@/model/design-settings';
import { isTempCloudProject, markAsTempCloudProject } from '@/model/project/cloud-marks';
import type { PlaceableResource } from '@/model/project/library';
import { newProjectBase, toBackendProjectBase } from '@/model/project/project';
import type { ProjectType } from '@/model/project/project-kinds';
import type { BookProjectModel, CalendarProjectModel } from '@/model/project/stored-project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { ProjectOnDemandFileVersionQuery } from '@/resources/on-demand/project-on-demand-file-version-query';
import { layoutSettingsToBackend } from '../mapping/automatic-mode/layout-settings-mapping';
import { libraryToBackendResources } from '../mapping/automatic-mode/library-mapping';
import { pagesToBackend, pagesToFrontend } from '../mapping/automatic-mode/pages-mapping';
import { sectionsToBackend, sectionsToFrontend } from '../mapping/automatic-mode/sections-mapping';
import type { PagedProject } from './paged-project-query';
import { StoredProjectWarnings } from './validation/stored-project-warnings';

/** What the stored forms of books and calendars have in common. */
@Injectable({ providedIn: 'root' })
export class PagedProjectStorage {
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly storedProjectWarnings = inject(StoredProjectWarnings);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly versionApi = inject(VersionApi);

  async toBackend(project: PagedProject, layoutSettings: LayoutSettings) {
    const { library, sections } = project;
    const { predefinedStyles } = this.designSettingsQuery.getValue();
    const productDataVersion = this.productMetadataRepository.getProductDataVersion();
    assertDefined(productDataVersion);
    const product = await this.productDataRepository.getProduct(project.productKey);
    const resources = libraryToBackendResources(library);
    const { pages, pageResources } = pagesToBackend(library, project);
    const stored = {
      ...toBackendProjectBase(project, this.versionApi.appVersion.toString()),
      sections: sectionsToBackend(sections, predefinedStyles, product),
      pages,
      pageResources,
      resources,
      layoutSettings: layoutSettingsToBackend(layoutSettings),
      fileVersions: this.fileVersionQuery.getFileVersions({
        resources,
        pageResources,
        featureData: {},
      }),
      warnings: await this.storedProjectWarnings.warningsOf(project, product),
      customColors: [],
      productDataVersion,
    };
    return isTempCloudProject(project) ? markAsTempCloudProject(stored) : stored;
  }

  toFrontend<Type extends ProjectType>(
    stored: BookProjectModel | CalendarProjectModel,
    projectType: Type,
    library: readonly PlaceableResource[],
  ) {
    const { productVariantKey, pages, pageResources } = stored;
    const project = {
      ...newProjectBase({
        ...stored,
        projectType,
        lastSavedDate: new Date(stored.lastModifiedDate),
        selectedAddOns: this.productAddOnOptionsQuery.availableAddOnOptionsOfSelectedAddOns(
          stored.selectedAddOns,
        ),
      }),
      layout: {
        pages: pagesToFrontend(pages, pageResources),
        productVariantKey,
        staticResources: [],
      },
      library,
      sections: sectionsToFrontend(stored.sections),
    };
    return isTempCloudProject(stored) ? markAsTempCloudProject(project) : project;
  }
}
