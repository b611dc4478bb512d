import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { OnDemandResourceInfo } from '@/backend/rest/models';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isBookProduct, isCalendarProduct } from '@/model/project/product';
import { isPageBasedCapableModel, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageBasedCapableModel, ProjectModel } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { NativeOnDemandBundlesStateStorageService } from '@/resources/on-demand/on-demand-bundles-state-storage';
import { OnDemandResourceInfoService } from '@/resources/on-demand/on-demand-resource-info-service';
import {
  bundleRelevantPartsOf,
  ProjectOnDemandFileVersionQuery,
  referencedBundleIdsOf,
} from '@/resources/on-demand/project-on-demand-file-version-query';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { DeleteResourcesDialog } from './delete-resources-dialog';
import { HardDeleteService } from './hard-delete-service';

export enum HardDeleteAction {
  NoAction,
  ResourcesDeleted,
  Cancel,
}

interface PresentProject {
  /** With the present versions of its design files. */
  readonly modifiedProject: ProjectModel;
}

export type ProjectHardDeleteResult =
  | ({ readonly action: HardDeleteAction.NoAction } & PresentProject)
  | ({
      readonly action: HardDeleteAction.ResourcesDeleted;
      readonly affectedPageIndices: readonly number[];
    } & PresentProject)
  | { readonly action: HardDeleteAction.Cancel };

/** Takes withdrawn designs out of a project, if its customer agrees. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectHardDeleteService')
export class ProjectHardDeleteService {
  private readonly hardDeleteService = inject(HardDeleteService);
  private readonly infoService = inject(OnDemandResourceInfoService);
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly bundlesPersistor = inject(OnDemandBundlesPersistor);
  private readonly bundlesStorage = inject(NativeOnDemandBundlesStateStorageService);
  private readonly fileVersionQuery = inject(ProjectOnDemandFileVersionQuery);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly logger = inject(Logger);

  /** Asks the shop which designs there are. */
  async hardDeleteOnline(
    project: ProjectModel,
    product: ProductData,
  ): Promise<ProjectHardDeleteResult> {
    const info = await this.infoService.getAllOnDemandResources();
    const offered = new Set(info.bundles.map(({ id }) => id));
    const referenced = referencedBundleIdsOf(bundleRelevantPartsOf(project));
    const withdrawn = referenced.filter((id) => !offered.has(id));
    const result = await this.hardDelete(project, product, withdrawn, false);
    if (result.action !== HardDeleteAction.Cancel) await this.rememberBundles(info);
    return result;
  }

  /** Relies on what the device knows since its last update. */
  hardDeleteOffline(project: ProjectModel, product: ProductData): Promise<ProjectHardDeleteResult> {
    const parts = bundleRelevantPartsOf(project);
    const withdrawn = this.hardDeleteService.getBundleIdsToHardDeleteOffline(parts);
    return this.hardDelete(project, product, withdrawn, true);
  }

  private async hardDelete(
    project: ProjectModel,
    product: ProductData,
    bundleIds: readonly string[],
    isOpening: boolean,
  ): Promise<ProjectHardDeleteResult> {
    if (bundleIds.length === 0) {
      return {
        action: HardDeleteAction.NoAction,
        modifiedProject: this.withFileVersions(project),
      };
    }
    if (!isPageBasedCapableModel(project)) {
      const message =
        'Encountered a ProjectWithoutPages with hard-deleted bundles, that should not happen';
      this.logger.wtf(this, message, bundleIds);
      return { action: HardDeleteAction.NoAction, modifiedProject: project };
    }
    const result = this.hardDeleteService.hardDeleteBundles(bundleIds, product, project);
    const answer = await this.portalService.openDialog(DeleteResourcesDialog, {
      deleted: result.deleted,
      isSinglePageProduct: project.pages.length === 1,
      affectedPages: this.pageNamesOf(result.affectedPageIndices, project, product),
      productType: product.type,
      isOpening,
    });
    if (answer === DialogResult.Cancel) return { action: HardDeleteAction.Cancel };
    const cleaned = withoutTemplate({ ...project, ...result.remaining }, bundleIds);
    return {
      action: HardDeleteAction.ResourcesDeleted,
      affectedPageIndices: result.affectedPageIndices,
      modifiedProject: this.withFileVersions(cleaned),
    };
  }

  /** The first page of a book or calendar is its cover. */
  private pageNamesOf(
    indices: readonly number[],
    { pages }: PageBasedCapableModel,
    product: ProductData,
  ): readonly string[] {
    const hasCover = pages.length > 1 && (isBookProduct(product) || isCalendarProduct(product));
    const coverName: string = this.translateService.instant(
      'PROJECTS.DIALOG.HARD_DELETE.COVER_NAME',
      { type: product.type },
    );
    return indices.map((index) => (index === 0 && hasCover ? coverName : String(index + 1)));
  }

  private withFileVersions(project: ProjectModel): ProjectModel {
    const parts = bundleRelevantPartsOf(project);
    return { ...project, fileVersions: this.fileVersionQuery.getFileVersions(parts) };
  }

  /** Mandatory designs count as downloaded, so new ones have to wait for the next update. */
  private async rememberBundles(info: OnDemandResourceInfo): Promise<void> {
    const known = this.bundlesQuery.allIncludingNotDownloadedMap();
    const bundles = info.bundles.filter(
      ({ id, mandatory }) => !mandatory || known.get(id)?.downloaded,
    );
    this.bundlesPersistor.updateStateForInitialResourceDownload({ ...info, bundles });
    await this.bundlesStorage.persistCurrentState();
  }
}

function withoutTemplate(
  project: PageBasedCapableModel,
  withdrawnIds: readonly string[],
): PageBasedCapableModel {
  if (!isPageBasedProjectModel(project)) return project;
  const { featureData } = project;
  const templateId = featureData.projectTemplate?.projectTemplateBundleId;
  if (templateId === undefined || !withdrawnIds.includes(templateId)) return project;
  return { ...project, featureData: { ...featureData, projectTemplate: {} } };
}
