import { inject, Injectable } from '@angular/core';
import { isUploadCancelledException, UploadCancelledException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PowerManagementApi } from '@/core/platform-services/power-management-api';
import { UploadState } from '@/core/upload-state';
import { FILE_UPLOAD_PLUGIN, type UploadProgress } from './file-upload-plugin';
import { toUploadError } from './upload-errors';
import type { UploadRequest } from './upload-request';

export interface UploadCount {
  readonly finished: number;
  readonly total: number;
  /** From 0 to 1. */
  readonly fraction: number;
  readonly state: UploadState;
  readonly needsForeground: boolean;
}

/** Lets the device upload and waits until it has finished. */
@Injectable({ providedIn: 'root' })
@NamedLogger('MobileResourcesUploadApi')
export class MobileResourcesUploadApi {
  private readonly plugin = inject(FILE_UPLOAD_PLUGIN);
  private readonly powerManagementApi = inject(PowerManagementApi);
  private readonly logger = inject(Logger);

  cancelResourceUpload(): Promise<void> {
    return this.plugin.cancel();
  }

  async uploadResources(
    request: UploadRequest,
    onProgress: (count: UploadCount) => void,
  ): Promise<void> {
    const { length } = request.imageData;
    if (length === 0) return;
    await this.powerManagementApi.acquireWakelock();
    try {
      this.logger.info(this, length, 'imgs to upload');
      await this.run(request, onProgress);
      this.logger.info(this, 'completing upload subscription');
    } catch (error) {
      if (!isUploadCancelledException(error)) {
        this.logger.error(this, 'Error during file upload', error);
      }
      throw error;
    } finally {
      await this.powerManagementApi.releaseWakelock();
    }
  }

  private run(request: UploadRequest, onProgress: (count: UploadCount) => void): Promise<void> {
    return new Promise((resolve, reject) => {
      let failure: unknown;
      const report = (progress?: UploadProgress, reported?: unknown): void => {
        if (reported) {
          this.logger.error(this, 'got error for upload', reported);
          failure = toUploadError(reported);
          // What has already begun would only cost the customer's data.
          void this.plugin.cancel().then(
            () => reject(failure),
            () => reject(failure),
          );
        } else if (progress?.state === UploadState.Cancelled) {
          reject(failure ?? new UploadCancelledException());
        } else if (progress) {
          onProgress(toCount(progress, request.totalNumberOfImages));
          if (progress.state === UploadState.Finished) resolve();
        }
      };
      this.plugin.upload(request, report).catch((rejection: unknown) => {
        reject(failure ?? toUploadError(rejection));
      });
    });
  }
}

function toCount(progress: UploadProgress, sent: number): UploadCount {
  const { count, totalNumberOfImages, state, needsForeground } = progress;
  const finished = typeof count === 'number' ? count : 0;
  const total = typeof totalNumberOfImages === 'number' ? totalNumberOfImages : sent;
  const { fraction = finished / total } = progress;
  return { finished, total, fraction, state, needsForeground };
}
