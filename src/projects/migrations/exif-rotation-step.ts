import { inject, Injectable, Injector } from '@angular/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { isDefined } from '@/core/values';
import { ExifOrientation } from '@/model/image-placement';
import type { PhotoExif } from '@/model/project/photo';
import { GalleryImageApi } from '@/photos/gallery/gallery-image-api';
import { PortalService } from '@/ui/portal/portal-service';
import type { ProjectModelMigrator, VersionedProjectModel } from '../contracts/project-migrator';
import { Android10ExifRotationDialog } from './migration-messages';
import { migratedTo } from './migrator-to';
import {
  type ExifByPath,
  isPhoto,
  type OldPhoto,
  type ProjectWithPhotos,
  turnAllPhotos,
} from './turn-all-photos';

/** The last Android whose gallery did not tell how photos are turned. */
const ANDROID_10 = 29;

/** Sizes and frames of photos follow what is seen, and no longer how the camera was held. */
@Injectable({ providedIn: 'root' })
export class ProjectMigratorV5 implements ProjectModelMigrator {
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly portalService = inject(PortalService);
  private readonly injector = inject(Injector);

  /** The cloud has converted its own projects. */
  async applyMigration(project: VersionedProjectModel) {
    const old = project as unknown as ProjectWithPhotos;
    if (old.contentVersion !== 0) return migratedTo(5, project);
    const photos = old.resources.filter(isPhoto);
    const inGallery = this.isAndroidTenOrLess() ? await this.reload(photos) : new Map();
    return migratedTo(5, project, turnAllPhotos(old, inGallery));
  }

  private isAndroidTenOrLess(): boolean {
    const version = Number.parseInt(this.platformInformationService.getOsVersion() ?? '', 10);
    return this.platformInformationService.isAndroidNative() && version <= ANDROID_10;
  }

  private async reload(photos: readonly OldPhoto[]): Promise<ExifByPath> {
    const paths = photos.map(({ url }) => url).filter(isDefined);
    const { loadedPhotos } = await this.injector.get(GalleryImageApi).loadImagesForPaths(paths);
    if (loadedPhotos.some(({ exif }) => isTurnedAndMirrored(exif))) {
      await this.portalService.openDialog(Android10ExifRotationDialog);
    }
    return new Map(loadedPhotos.map(({ originalPath, exif }) => [originalPath, exif]));
  }
}

function isTurnedAndMirrored({ orientation }: PhotoExif): boolean {
  return orientation === ExifOrientation.LEFT_TOP || orientation === ExifOrientation.RIGHT_BOTTOM;
}
