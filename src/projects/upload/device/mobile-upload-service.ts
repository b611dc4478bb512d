import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, Observable, take } from 'rxjs';
import { basePath } from '@/core/base-path';
import { StoredSession } from '@/backend/session/stored-session';
import { limitConcurrency } from '@/core/async/concurrency-pool';
import {
  FileNotFoundException,
  SessionNotFoundException,
  UploadCancelledException,
} from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { SessionInfo } from '@/core/platform-services/auth-api';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { isPhotoResource } from '@/core/resource-kinds';
import { appLocale } from '@/core/tenant';
import { bytesToBase64 } from '@/core/util/blobs';
import { CLOUD_IMAGE_ORIGINAL_PATH } from '@/model/project/cloud-marks';
import type { PhotoResource } from '@/model/project/photo';
import type { ProjectResource } from '@/model/project/resources';
import { MobileResourcesUploadApi } from '@/platform/upload/mobile-resources-upload-api';
import type { UploadRequest, UploadResourceData } from '@/platform/upload/upload-request';
import type { ResourceUploadMetadata, UploadStatus } from '../../contracts/resource-upload';
import { ServiceLoader } from '../../entries/service-loader';
import { ImageDownscaleService } from '../image-downscale-service';
import { ResourceUploadMetadataService } from '../resource-upload-metadata-service';
import { targetSizeOf } from '../upload-metadata';
import { toUploadResourceData } from '../upload-resource-data';
import { UploadFailureQuestions } from './upload-failure-questions';
import { uploadNotificationTexts } from './upload-notification-texts';

/** Each holds all its pixels, and then its bytes as text. */
const MOST_PICTURES_AT_ONCE = 2;

/** Hands a project's pictures to the device, which goes on in the background. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileUploadService')
export class MobileUploadService {
  private readonly uploadApi = inject(MobileResourcesUploadApi);
  private readonly metadataService = inject(ResourceUploadMetadataService);
  private readonly imageDownscaleService = inject(ImageDownscaleService);
  private readonly failureQuestions = inject(UploadFailureQuestions);
  private readonly serviceLoader = inject(ServiceLoader);
  private readonly storedSession = inject(StoredSession);
  private readonly translateService = inject(TranslateService);
  private readonly backendUrl = inject(basePath);
  private readonly locale = inject(appLocale);
  private readonly logger = inject(Logger);

  getMissingResources(
    projectId: string,
    resources: readonly ProjectResource[],
  ): Promise<readonly ResourceUploadMetadata[]> {
    return this.metadataService.getMissingResourcesUploadMetadata(projectId, resources);
  }

  /** Completes with the upload; fails with an `UploadCancelledException` once `cancel$` is true. */
  uploadMissingResources$(
    projectId: string,
    /** The device's own project, to which a notification leads back. */
    resumeToProjectId: string,
    images: readonly ResourceUploadMetadata[],
    cancel$: Observable<boolean>,
    purpose: SavePurpose,
  ): Observable<UploadStatus> {
    return new Observable((subscriber) => {
      const upload = async (): Promise<void> => {
        this.logger.info(this, 'starting upload of', images.length, 'images');
        await this.requireFontsFor(images);
        const imageData = await this.prepare(images, () => subscriber.closed);
        const request = {
          projectId,
          resumeToProjectId,
          purpose,
          imageData,
          backendUrl: this.backendUrl,
          i18n: uploadNotificationTexts(purpose, this.translateService),
          totalNumberOfImages: imageData.length,
          tenantAndLocale: this.locale(),
        };
        while (!subscriber.closed && !(await this.tryUpload(request, subscriber)));
      };
      const cancelling = cancel$.pipe(filter(Boolean), take(1)).subscribe(() => {
        void this.uploadApi.cancelResourceUpload();
        subscriber.error(new UploadCancelledException());
      });
      upload().then(
        () => subscriber.complete(),
        (error: unknown) => subscriber.error(error),
      );
      return () => cancelling.unsubscribe();
    });
  }

  /** Answers false when the customer wants another try after a failure. */
  private async tryUpload(
    request: Omit<UploadRequest, 'sessionInfo'>,
    subscriber: { next(status: UploadStatus): void; readonly closed: boolean },
  ): Promise<boolean> {
    try {
      const sessionInfo = await this.getSession();
      await this.uploadApi.uploadResources({ ...request, sessionInfo }, (status) => {
        // The device may have begun only after it was told to stop.
        if (subscriber.closed) void this.uploadApi.cancelResourceUpload();
        else subscriber.next(status);
      });
      return true;
    } catch (failure) {
      if (!subscriber.closed) await this.failureQuestions.askForRetry(failure);
      return false;
    }
  }

  private async getSession(): Promise<SessionInfo> {
    const session = await this.storedSession.read();
    if (!session) throw new SessionNotFoundException();
    return session;
  }

  /** A text in another font would stay at the shop, also for orders from other devices. */
  private async requireFontsFor(images: readonly ResourceUploadMetadata[]): Promise<void> {
    if (images.every(({ resource }) => isPhotoResource(resource))) return;
    const shownFonts = await this.serviceLoader.load(
      async () => (await import('@/resources/fonts/shown-fonts')).ShownFonts,
    );
    if (!(await shownFonts.require())) throw new UploadCancelledException();
  }

  private prepare(
    images: readonly ResourceUploadMetadata[],
    isCancelled: () => boolean,
  ): Promise<UploadResourceData[]> {
    const draw = limitConcurrency(MOST_PICTURES_AT_ONCE, async (image: ResourceUploadMetadata) => {
      if (isCancelled()) throw new UploadCancelledException();
      return this.drawPicture(image);
    });
    return Promise.all(
      images.map(async (image) => {
        const { resource } = image;
        const content = isPhotoResource(resource) ? pathOf(resource) : await draw(image);
        return toUploadResourceData(image, content);
      }),
    );
  }

  private async drawPicture(image: ResourceUploadMetadata): Promise<string> {
    const { data } = await this.imageDownscaleService.getImageContent(
      image.resource,
      targetSizeOf(image),
      image.settings,
      image.missingResourceDto.originalResourceRequired,
    );
    return bytesToBase64(data);
  }
}

/** A photo of another customer's cloud is neither here nor in the shop. */
function pathOf({ originalPath, originalName: fileName }: PhotoResource): string {
  if (originalPath === CLOUD_IMAGE_ORIGINAL_PATH) throw new FileNotFoundException({ fileName });
  return originalPath;
}
