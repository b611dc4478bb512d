import type { LoadedPhoto } from '@/core/project-model/photo';
import { shallowEqual } from '@/core/util/equality';
import type { GalleryPhotoRecord } from './gallery-plugin';
import { galleryPhotoToLoadedPhoto, hasImageSize } from './gallery-records';

interface KnownPhoto {
  readonly record: GalleryPhotoRecord;
  readonly photo: LoadedPhoto;
}

/** Answers the same object for a photo that is read again unchanged, so that its picture stays. */
export class KnownPhotos {
  private readonly photosByPath = new Map<string, KnownPhoto>();

  photosOf(records: readonly GalleryPhotoRecord[]): LoadedPhoto[] {
    return records.flatMap((record) => this.photoOf(record) ?? []);
  }

  /** Without a size there is nothing that could be placed. */
  photoOf(record: GalleryPhotoRecord): LoadedPhoto | undefined {
    if (!hasImageSize(record)) return undefined;
    const known = this.photosByPath.get(record.data);
    if (known && shallowEqual(known.record, record)) return known.photo;
    const photo = galleryPhotoToLoadedPhoto(record);
    this.photosByPath.set(record.data, { record, photo });
    return photo;
  }
}
