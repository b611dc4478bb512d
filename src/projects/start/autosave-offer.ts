import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { filter, firstValueFrom } from 'rxjs';
import { sleep } from '@/core/async/timing';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { combineValues$, mapValue } from '@/core/state/value-observable';
import { designerRouteOf } from '@/model/designer-routes';
import { hasContent } from '@/model/project/cloud-marks';
import type { LoadedPhoto } from '@/model/project/photo';
import { ProductAvailability } from '@/model/project/product';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import {
  AutosavedProjectMissingProductDialog,
  AutosavedProjectTemporarilyUnavailableProductDialog,
} from '@/ui/dialogs/autosaved-product-dialogs';
import { ContinueAutosavedProjectDialog } from '@/ui/dialogs/continue-autosaved-project-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { CLOUD_SAVED_PROJECTS_LIST_QUERY } from '../contracts/saved-projects-list';
import { FORWARD_TO } from '../current-project/project-reentry-service';
import { ProjectPreviewHandlerService } from '../mapping/project-preview-handler-service';
import { MissingPrintsHandler } from '../opening/missing-prints-handler';
import { ProjectOpenService, unwrapOpenProjectResult } from '../opening/project-open-service';

const PATIENCE = 2000;

/** What the customer goes on with. */
interface Choice {
  readonly project: ProjectModel;
  /** Whether its order shall be finished. */
  readonly isOrdered: boolean;
}

/** The last session ended with unsaved work; its customer may go on with it. */
@Injectable({ providedIn: 'root' })
@NamedLogger('AutosaveOffer')
export class AutosaveOffer {
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly missingPrintsHandler = inject(MissingPrintsHandler);
  private readonly projectOpenService = inject(ProjectOpenService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly projectPreviewHandlerService = inject(ProjectPreviewHandlerService);
  private readonly cloudProjects = inject(CLOUD_SAVED_PROJECTS_LIST_QUERY, { optional: true });
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);

  async tryContinue(): Promise<boolean> {
    const choice = await this.checkAutosave();
    if (!choice) return false;
    const { project, isOrdered } = choice;
    const queryParams = isOrdered ? { [FORWARD_TO]: SavePurpose.SHOPPINGCART } : {};
    return this.router.navigate(designerRouteOf(project), { queryParams });
  }

  private async checkAutosave(): Promise<Choice | undefined> {
    const autosave = (await this.autosavePersistenceApi.getAutosave()).unwrapOr(undefined);
    if (!autosave) return undefined;
    switch (await this.availabilityOf(autosave)) {
      case ProductAvailability.AVAILABLE:
        return this.showContinueWithAutosavedProjectDialog();
      case ProductAvailability.TEMPORARILY_NOT_AVAILABLE:
        // The work is kept: it can go on when the product is back.
        await this.portalService.openDialog(AutosavedProjectTemporarilyUnavailableProductDialog);
        return undefined;
      case ProductAvailability.PERMANENTLY_NOT_AVAILABLE:
        await this.portalService.openDialog(AutosavedProjectMissingProductDialog);
        // It may only be missing in this country, or from a catalogue that did not load.
        await this.autosavePersistenceApi.moveToSavedProjects(autosave.id);
        return undefined;
    }
  }

  /** An order of prints goes on with other products where its own are gone. */
  private async availabilityOf(autosave: ProjectModel): Promise<ProductAvailability> {
    if (!isPhotosProjectModel(autosave) || autosave.photos.length === 0) {
      return this.productMetadataRepository.getProductAvailability(autosave.productKey);
    }
    const canBeMade = await this.missingPrintsHandler.canBeMade(autosave);
    return canBeMade
      ? ProductAvailability.AVAILABLE
      : ProductAvailability.PERMANENTLY_NOT_AVAILABLE;
  }

  private async showContinueWithAutosavedProjectDialog(): Promise<Choice | undefined> {
    const result = await this.autosavePersistenceApi.getAutosaveAndApplyMigrations();
    const project = result.unwrapOr(undefined);
    if (!project) return undefined;
    const isOrderUnderWay = await this.unfinishedOrders.isUnderWay(project.id);
    const isConfirmed = await this.ask(project, isOrderUnderWay);
    if (!isConfirmed && !isOrderUnderWay) {
      await this.autosavePersistenceApi.deleteAutosave(project.id);
      return undefined;
    }
    if (!isConfirmed) await this.unfinishedOrders.rest(project.id);
    const opened = await this.projectOpenService.openProject(project, true);
    const openProject = unwrapOpenProjectResult(opened);
    return openProject && { project: openProject, isOrdered: isOrderUnderWay && isConfirmed };
  }

  private async ask(project: ProjectModel, isOrderUnderWay: boolean): Promise<boolean> {
    const product = this.productMetadataRepository.getProductMetadata(project.productKey);
    const answer = await this.portalService.openDialog(ContinueAutosavedProjectDialog, {
      projectName: project.name,
      productDisplayInfo: product.displayInfo.name,
      lastModifiedDate: project.lastModifiedDate,
      isManualMode: project.designerMode === 'MANUAL',
      isCloudProject: hasContent(project),
      isOrderUnderWay,
      previewImage: await this.findPreviewImage(project),
      photoComponent: ImageLoadingComponent,
    });
    return answer === DialogResult.Confirm;
  }

  /** Without a picture the project can be continued as well, so nobody is asked for one. */
  private async findPreviewImage(project: ProjectModel): Promise<LoadedPhoto | undefined> {
    if (hasContent(project)) await this.waitForCloudPicture(project.id);
    const cloudProjects = this.cloudProjects?.savedProjects$.value ?? [];
    const cloudPreview = cloudProjects.find(({ id }) => id === project.id);
    if (cloudPreview) return cloudPreview.previewImage;
    try {
      const { previewImage } = await this.projectPreviewHandlerService.generatePreview(project);
      return previewImage?.originalPath ? previewImage : undefined;
    } catch (error) {
      this.logger.warn(this, 'failed to make a preview of the autosave', error);
      return undefined;
    }
  }

  /** It is on its way since the start, but not worth a long wait. */
  private async waitForCloudPicture(projectId: string): Promise<void> {
    if (!this.cloudProjects) return;
    const { isLoading$, savedProjects$ } = this.cloudProjects;
    const isSettled$ = combineValues$([isLoading$, savedProjects$]).pipe(
      mapValue(([isLoading, projects]) => {
        const project = projects.find(({ id }) => id === projectId);
        return !isLoading && (!project || project.previewImage !== undefined);
      }),
    );
    await Promise.race([
      firstValueFrom(isSettled$.asObservable().pipe(filter(Boolean))),
      sleep(PATIENCE),
    ]);
  }
}
