import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { partition } from 'es-toolkit';
import { hasErrorCode } from '@/backend/http/backend-failure';
import { UploadCancelledException } from '@/core/errors';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { isPhotoResource } from '@/core/resource-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import { ImageService } from '@/photos/images/image-service';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ErrorConfirmDialogComponent } from '@/ui/dialogs/error-confirm-dialog';
import { PortalService } from '@/ui/portal/portal-service';
import type { ResourceUploadMetadata } from '../../contracts/resource-upload';
import { ResourcesToUploadService } from '../../mapping/resources-to-upload-service';
import { ResourceUploadMetadataService } from '../../upload/resource-upload-metadata-service';
import { ShownUpload } from '../../upload/shown-upload';

/** Brings the pictures of a project to the cloud that are not there yet. */
@Injectable({ providedIn: 'root' })
export class CloudResourceUploadService {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly resourcesToUploadService = inject(ResourcesToUploadService);
  private readonly metadataService = inject(ResourceUploadMetadataService);
  private readonly shownUpload = inject(ShownUpload);
  private readonly imageService = inject(ImageService);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  async uploadResources(project: ProjectModel, resumeToProjectId: string): Promise<void> {
    const { id: uploadForProjectId, productKey } = project;
    const product = await this.productDataRepository.getProduct(productKey);
    const missing = await this.metadataService.createMissingResourcesUploadMetadata(
      uploadForProjectId,
      project,
      await this.resourcesToUploadService.getAllResources(project, product),
    );
    const images = await this.printedFirst(project, missing);
    const purpose = SavePurpose.CLOUD;
    await this.shownUpload
      .upload({ images, uploadForProjectId, resumeToProjectId, purpose })
      .catch((error: unknown) => this.fail(error));
  }

  /** What the customer has left out is kept, but nobody misses it as soon. */
  private async printedFirst(
    project: ProjectModel,
    images: readonly ResourceUploadMetadata[],
  ): Promise<readonly ResourceUploadMetadata[]> {
    const printed = await this.resourcesToUploadService.removeDeselectedResources(project);
    const printedIds = new Set(printed.resources.map(({ id }) => id));
    const [first, leftOut] = partition(images, ({ resource }) => printedIds.has(resource.id));
    return [...first, ...(await this.withoutLost(leftOut))];
  }

  /** Their customer can do no more than leave them out, and must be able to save without them. */
  private async withoutLost(
    images: readonly ResourceUploadMetadata[],
  ): Promise<readonly ResourceUploadMetadata[]> {
    const photos = images.map(({ resource }) => resource).filter(isPhotoResource);
    // Without an answer the upload finds out.
    const warnings = await this.imageService.imagesExist(photos).catch(() => []);
    const lostIds = new Set(warnings.map(({ resourceId }) => resourceId));
    return images.filter(({ resource }) => !lostIds.has(resource.id));
  }

  private async fail(error: unknown): Promise<never> {
    if (!hasErrorCode(error, 'projectResource.invalidSize')) throw error;
    const textOf = (key: string): string => this.translateService.instant(key);
    await this.portalService.openDialog(ErrorConfirmDialogComponent, {
      title: textOf('UPLOAD.GENERIC_ERROR.TITLE'),
      text: textOf('UPLOAD.INVALID_SIZE.ERROR.TEXT'),
      confirmLabel: textOf('UPLOAD.INVALID_SIZE.ERROR.CONFIRM'),
    });
    throw new UploadCancelledException('One of the uploaded images has an invalid size');
  }
}
