import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { CancellationToken } from '@/core/async/cancellation-token';
import { PermissionDeniedException } from '@/core/errors';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { LoadedPhoto } from '@/model/project/photo';
import { FileSystemImageProvider } from '../images/file-system-image-provider';
import type { ThumbnailRequest } from '../images/image-provider';
import { ReturnedImages } from '../images/returned-images';
import { ThumbnailCache } from '../images/thumbnail-cache';
import { GalleryApi } from './gallery-api';
import { MissingGalleryPermission } from './missing-gallery-permission';

/** Shows the photos of the device's gallery. */
@Injectable({ providedIn: 'root' })
export class MobileImageProvider extends FileSystemImageProvider {
  private readonly missingGalleryPermission = inject(MissingGalleryPermission);

  constructor() {
    super(new ThumbnailCache());
    const returnedImages = inject(ReturnedImages);
    inject(GalleryApi)
      .changes$.pipe(takeUntilDestroyed())
      .subscribe(() => returnedImages.look());
  }

  override async loadThumbnail(
    request: ThumbnailRequest<LoadedPhoto>,
    token: CancellationToken,
  ): Promise<ImageResourceData> {
    try {
      return await super.loadThumbnail(request, token);
    } catch (failure) {
      if (failure instanceof PermissionDeniedException) {
        await this.missingGalleryPermission.offerSettingsAndLeave();
      }
      throw failure;
    }
  }
}
