import { sleep } from '@/core/async/timing';
import { chunk } from '@/core/util/arrays';
import { shallowEqual } from '@/core/util/equality';
import type { LoadedPhoto } from '@/model/project/photo';
import type { GalleryPhotoRecord } from './gallery-plugin';
import { galleryPhotoToLoadedPhoto, hasImageSize } from './gallery-records';

const PIECE_LENGTH = 1000;

interface KnownPhoto {
  readonly record: GalleryPhotoRecord;
  readonly photo: LoadedPhoto;
}

/** Answers the same object for a photo that is read again unchanged, so that its picture stays. */
export class KnownPhotos {
  private readonly photosByPath = new Map<string, KnownPhoto>();

  /** In pieces: the ids of thousands of photos would keep the page still for a moment. */
  async photosOf(records: readonly GalleryPhotoRecord[]): Promise<LoadedPhoto[]> {
    const photos: LoadedPhoto[][] = [];
    for (const piece of chunk(records, PIECE_LENGTH)) {
      if (photos.length > 0) await sleep(0);
      photos.push(piece.flatMap((record) => this.photoOf(record) ?? []));
    }
    return photos.flat();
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
