import { inject, Injectable } from '@angular/core';
import { auditTime, connect, filter, merge, Observable } from 'rxjs';
import { FileNotFoundException, PermissionDeniedException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { LoadedPhoto } from '@/model/project/photo';
import { isFileNotExistingError, isPermissionsMissingError } from '@/platform/native/native-errors';
import {
  GALLERY_PLUGIN,
  type FileChoice,
  type GalleryAlbumRecord,
  type GalleryChange,
  type GalleryPhotoRecord,
  type GalleryPhotoReference,
  type GalleryThumbnail,
  type GalleryThumbnailRequest,
} from './gallery-plugin';

const FILE_NOT_EXISTING = 'FILE_NOT_EXISTING';
const CHANGE_INTERVAL = 1000;

/** The photos of the device, with failures that callers can tell apart. */
@Injectable({ providedIn: 'root' })
@NamedLogger('GalleryApi')
export class GalleryApi {
  private readonly plugin = inject(GALLERY_PLUGIN);
  private readonly logger = inject(Logger);

  /**
   * Emits when photos have come or gone: once a second while thousands of them arrive, and at once
   * when all are there.
   */
  readonly changes$ = new Observable<GalleryChange>((subscriber) => {
    const listening = this.plugin.addListener('galleryChange', (change) => subscriber.next(change));
    return () => void listening.then((handle) => handle.remove());
  }).pipe(
    connect((changes$) =>
      merge(
        changes$.pipe(filter(({ hasNewPhotos }) => hasNewPhotos)),
        changes$.pipe(auditTime(CHANGE_INTERVAL)),
      ),
    ),
  );

  async getGalleryAlbums(): Promise<readonly GalleryAlbumRecord[]> {
    const { albums } = await this.plugin.getAlbums().catch(rethrowTyped);
    return albums;
  }

  /** The photos of that name; none where the customer has not shown us any yet. */
  async findPhotosNamed(names: ReadonlySet<string>): Promise<readonly GalleryPhotoRecord[]> {
    const { albums } = await this.plugin.getAlbums({ asks: false });
    const photos = await Promise.all(albums.map((album) => this.getGalleryImages(album)));
    return photos.flat().filter(({ title }) => names.has(title));
  }

  async getGalleryImages(
    album: GalleryAlbumRecord<GalleryPhotoReference>,
  ): Promise<readonly GalleryPhotoRecord[]> {
    return (await this.plugin.getImagesMetadataFromBucket(album)).photos;
  }

  async getGalleryImagesForPaths(paths: readonly string[]): Promise<readonly GalleryPhotoRecord[]> {
    return (await this.plugin.getImagesForPaths({ paths })).photos;
  }

  addPhotos(kind: FileChoice): Promise<void> {
    return this.plugin.addPhotos({ kind });
  }

  async takeDrop(): Promise<readonly string[]> {
    return (await this.plugin.takeDrop()).paths;
  }

  /** What the customer has brought since that moment of `performance.now()`. */
  async takeNewPhotos(since: number): Promise<readonly string[]> {
    return (await this.plugin.takeNewPhotos({ since })).paths;
  }

  async getWaitingPhotos(before: number): Promise<readonly string[]> {
    return (await this.plugin.getWaitingPhotos({ before })).paths;
  }

  forgetWaitingPhotos(paths: readonly string[]): Promise<void> {
    return this.plugin.forgetWaitingPhotos({ paths });
  }

  getThumbnail(request: GalleryThumbnailRequest): Promise<GalleryThumbnail> {
    return this.plugin
      .getThumbnail(request)
      .catch((failure: unknown) => rethrowTyped(failure, request.image.path));
  }

  /** Answers a warning for each photo whose file is gone. */
  async checkIfPhotosExist(photos: readonly LoadedPhoto[]): Promise<ResourceWarning[]> {
    const { errors } = await this.plugin.checkIfGalleryPhotosExist({ photos });
    return errors
      .filter(({ error }) => error === FILE_NOT_EXISTING)
      .map(({ id }) => ({
        type: WarningKind.Resource,
        warning: WarningType.IMAGE_NOT_FOUND,
        resourceId: id,
      }));
  }

  openPermissionSettings(): void {
    this.logger.info(this, 'opening native permission settings');
    this.plugin.openPermissions().then(
      () => this.logger.debug(this, 'opened permission settings'),
      (failure: unknown) => this.logger.warn(this, 'failed to open permission settings', failure),
    );
  }
}

function rethrowTyped(failure: unknown, originalPath?: string): never {
  if (isPermissionsMissingError(failure)) throw new PermissionDeniedException();
  if (originalPath !== undefined && isFileNotExistingError(failure)) {
    throw new FileNotFoundException({ originalPath, originalMessage: failure.message ?? '' });
  }
  throw failure;
}
