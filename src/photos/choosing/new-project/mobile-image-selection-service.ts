import { inject, Injectable, signal } from '@angular/core';
import { PermissionDeniedException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AppInfoApi } from '@/core/platform-services/app-info-api';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { uniqueBy } from '@/core/util/arrays';
import type { LoadedPhoto } from '@/model/project/photo';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { MissingGalleryPermission } from '../../gallery/missing-gallery-permission';
import { MobileAlbumService } from '../../gallery/mobile-album-service';
import { GalleryImageApi } from '../../gallery/gallery-image-api';
import { TooFewImagesDialog } from './too-few-images-dialog';

const FEW_PHOTOS = 6;

/** The photos that were taken with the device itself, for the highlights among them. */
@Injectable()
@NamedLogger('MobileImageSelectionService')
export class MobileImageSelectionService {
  private readonly logger = inject(Logger);
  private readonly imageApi = inject(GalleryImageApi);
  private readonly appInfoApi = inject(AppInfoApi);
  private readonly albumService = inject(MobileAlbumService);
  private readonly portalService = inject(PortalService);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly missingGalleryPermission = inject(MissingGalleryPermission);
  private hasOfferedMorePhotos = false;
  private readonly loaded = signal<readonly LoadedPhoto[] | undefined>(undefined);

  /** Absent until they are read. */
  readonly photos = this.loaded.asReadonly();

  async loadImagesFromDefaultLocation(): Promise<void> {
    try {
      const photos = await this.readCameraAlbums();
      if (photos.length < FEW_PHOTOS) await this.offerMorePhotos();
      this.loaded.set(photos);
    } catch (failure) {
      this.logger.warn(this, 'image loading error occurred', failure);
      if (!(failure instanceof PermissionDeniedException)) throw failure;
      this.logger.info(this, 'gallery permission denied, showing dialog');
      await this.missingGalleryPermission.offerSettingsAndLeave();
    }
  }

  private async readCameraAlbums(): Promise<readonly LoadedPhoto[]> {
    const albums = await this.albumService.getAlbums();
    const cameraAlbums = albums.filter(({ isCamera }) => isCamera);
    const photos = cameraAlbums.map((album) => this.albumService.getAlbumPhotos(album));
    return uniqueBy((await Promise.all(photos)).flat(), ({ id }) => id);
  }

  /** Once: the photos are read again whenever the gallery changes. */
  private async offerMorePhotos(): Promise<void> {
    if (this.hasOfferedMorePhotos || !this.platformInformationService.isIosNative()) return;
    this.hasOfferedMorePhotos = true;
    const answer = await this.portalService.openDialog(TooFewImagesDialog);
    if (answer !== DialogResult.Confirm) return;
    await this.imageApi.openPermissionSettings();
    this.appInfoApi.refreshApp();
  }
}
