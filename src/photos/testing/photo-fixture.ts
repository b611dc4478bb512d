import { PX } from '@/core/geometry/units';
import { ExifOrientation } from '@/model/image-placement';
import { newLibraryPhoto, type PlaceablePhoto } from '@/model/project/library';
import {
  type LoadedPhoto,
  type PhotoExif,
  type PhotoResource,
  type PhotoStructureData,
  toPhotoResource,
} from '@/model/project/photo';
import type { Album } from '../gallery/album';

type PhotoParts = Partial<Omit<LoadedPhoto, 'id' | 'exif'>> & {
  readonly exif?: Partial<PhotoExif>;
  readonly structureData?: Partial<PhotoStructureData>;
};

export function newPhoto(id: string, { exif, structureData: _, ...parts }: PhotoParts = {}) {
  const photo: LoadedPhoto = {
    id,
    originalPath: `/photos/${id}.jpg`,
    originalName: `${id}.jpg`,
    creationDate: 0,
    dateAdded: 0,
    size: 1,
    mimeType: 'image/jpeg',
    ...parts,
    exif: {
      width: PX(4000),
      height: PX(3000),
      orientation: ExifOrientation.TOP_LEFT,
      dateTaken: 0,
      ...exif,
    },
  };
  return photo;
}

export function newPhotoResource(id: string, parts: PhotoParts = {}): PhotoResource {
  const photo = toPhotoResource(newPhoto(id, parts));
  return { ...photo, structureData: { ...photo.structureData, ...parts.structureData } };
}

/** The entry is named after its photo. */
export function newPhotoEntry(
  id: string,
  parts: PhotoParts = {},
  entry: Partial<PlaceablePhoto> = {},
): PlaceablePhoto {
  return { ...newLibraryPhoto(newPhotoResource(`photo-${id}`, parts)), id, ...entry };
}

export function newAlbum(id: string, photos: readonly LoadedPhoto[]): Album {
  const previewImage = photos[0] ?? newPhoto(`${id}-preview`);
  return { id, name: `/DCIM/${id}`, numberOfImages: photos.length, previewImage, isCamera: true };
}
