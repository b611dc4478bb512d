import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  BehaviorSubject,
  filter,
  firstValueFrom,
  lastValueFrom,
  merge,
  tap,
  throttleTime,
  timer,
} from 'rxjs';
import { isCancellation } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { isPhotoResource } from '@/core/resource-kinds';
import { UploadState } from '@/core/upload-state';
import type { PhotoResource } from '@/model/project/photo';
import { imagePropsOfPhoto } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { ProgressBar } from '@/ui/controls/status/progress-bar';
import { Modal } from '@/ui/dialogs/modal';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import type { ResourceUploadMetadata, UploadStatus } from '../contracts/resource-upload';
import { MobileUploadService } from './device/mobile-upload-service';

export type UploadDialogResult =
  | { readonly type: 'FINISHED' }
  | { readonly type: 'CANCELED' }
  | { readonly type: 'ERROR'; readonly error: unknown };

export interface ResourceUploadInput {
  readonly images: readonly ResourceUploadMetadata[];
  readonly uploadForProjectId: string;
  readonly resumeToProjectId: string;
  readonly purpose: SavePurpose;
}

/** A calm picture beside the bars, however fast they grow. */
const PICTURE_STAYS = 5000;
const FULL_BARS_STAY = 1000;

type Progress = Pick<UploadStatus, 'finished' | 'total' | 'fraction'>;

/** Shows how far an upload is and closes with its outcome. */
@Component({
  selector: 'lv-resource-upload-modal',
  imports: [
    ImageLoadingComponent,
    LvNumberThousandDividerPipe,
    Modal,
    NgTemplateOutlet,
    ProgressBar,
    TranslatePipe,
  ],
  templateUrl: './resource-upload-modal.html',
  styleUrl: './resource-upload-modal.css',
})
@NamedLogger('ResourceUploadModalComponent')
export class ResourceUploadModalComponent extends PortalOverlay<
  ResourceUploadInput,
  UploadDialogResult
> {
  private readonly resourceUploadService = inject(MobileUploadService);
  private readonly logger = inject(Logger);

  private readonly cancel$ = new BehaviorSubject(false);
  private photos: readonly PhotoResource[] = [];
  private readonly shownPhoto = signal<PhotoResource | undefined>(undefined);

  /** Some uploads need no processing, so its bar comes with the first report. */
  protected readonly processed = signal<Progress | undefined>(undefined);
  protected readonly uploaded = signal<Progress | undefined>(undefined);
  protected readonly picture = computed(() => {
    const photo = this.shownPhoto();
    return photo && imagePropsOfPhoto(photo);
  });

  override onOverlayInit(
    input: ResourceUploadInput,
    close: (result: UploadDialogResult) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(input, close, reject);
    this.photos = input.images.map(({ resource }) => resource).filter(isPhotoResource);
    this.showPhoto(0);
    this.uploaded.set({ finished: 0, total: input.images.length, fraction: 0 });
    this.upload(input).then(close, reject);
  }

  override onDeviceBack(): void {}

  onEscape(): void {
    this.cancel();
  }

  protected cancel(): void {
    this.cancel$.next(true);
  }

  /** Rounded down, since only what is there whole has 100. */
  protected percentOf({ fraction }: Progress): number {
    return Math.floor(fraction * 1000) / 10;
  }

  private async upload(input: ResourceUploadInput): Promise<UploadDialogResult> {
    const { images, uploadForProjectId, resumeToProjectId, purpose } = input;
    const statuses$ = this.resourceUploadService
      .uploadMissingResources$(uploadForProjectId, resumeToProjectId, images, this.cancel$, purpose)
      .pipe(
        tap((status) => this.showProgress(status)),
        throttleTime(PICTURE_STAYS),
        tap(({ finished }) => this.showPhoto(finished)),
      );
    try {
      await lastValueFrom(statuses$, { defaultValue: undefined });
      await firstValueFrom(merge(timer(FULL_BARS_STAY), this.cancel$.pipe(filter(Boolean))));
      return { type: this.cancel$.value ? 'CANCELED' : 'FINISHED' };
    } catch (error) {
      if (!isCancellation(error)) return { type: 'ERROR', error };
      this.logger.info(this, 'Upload cancelled by user', error);
      return { type: 'CANCELED' };
    }
  }

  /** The last one stays while texts and calendar grids are sent. */
  private showPhoto(finished: number): void {
    const photo = this.photos[Math.max(0, finished - 1)];
    if (photo) this.shownPhoto.set(photo);
  }

  private showProgress(status: UploadStatus): void {
    if (status.state === UploadState.Processing) this.processed.set(status);
    if (status.state === UploadState.Uploading) this.uploaded.set(status);
  }
}
