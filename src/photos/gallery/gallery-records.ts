import { PX } from '@/core/geometry/units';
import { galleryImageId } from '@/core/hashed-ids';
import type { LoadedPhoto } from '@/model/project/photo';
import type { Album } from './album';
import type {
  GalleryAlbumRecord,
  GalleryPhotoRecord,
  GalleryPhotoReference,
} from './gallery-plugin';

type MeasuredPhotoRecord = GalleryPhotoRecord &
  Required<Pick<GalleryPhotoRecord, 'width' | 'height'>>;

/** A photo without a size can be neither placed nor printed. */
export function hasImageSize(photo: GalleryPhotoRecord): photo is MeasuredPhotoRecord {
  return Boolean(photo.width && photo.height);
}

/** By which new projects know it. */
export const idOfGalleryPhoto = ({ data, date_known, date_added, size }: GalleryPhotoRecord) =>
  galleryImageId(data, (date_known ?? date_added) * 1000, size);

/** By which a project may know it, whenever it was made. */
export const idsOfGalleryPhoto = (photo: GalleryPhotoRecord): readonly string[] => [
  idOfGalleryPhoto({ ...photo, date_known: photo.date_added }),
  idOfGalleryPhoto(photo),
];

export function galleryPhotoToLoadedPhoto(photo: MeasuredPhotoRecord): LoadedPhoto {
  const date = photo.date_added * 1000;
  return {
    id: idOfGalleryPhoto(photo),
    originalPath: photo.data,
    originalName: photo.title,
    creationDate: date,
    dateAdded: date,
    size: photo.size,
    mimeType: photo.mime_type,
    exif: {
      width: PX(photo.width),
      height: PX(photo.height),
      orientation: photo.orientation,
      dateTaken: date,
      latitude: photo.lat,
      longitude: photo.lon,
      isScreenshot: photo.is_screenshot,
      isFavorite: photo.is_favorite,
    },
  };
}

export function albumToGalleryAlbum({
  id,
  name,
  numberOfImages,
  previewImage,
  isCamera,
}: Album): GalleryAlbumRecord<GalleryPhotoReference> {
  const preview = loadedPhotoToGalleryPreview(previewImage);
  return { id, title: name, numberOfImages, previewImage: preview, isCamera };
}

function loadedPhotoToGalleryPreview(photo: LoadedPhoto): GalleryPhotoReference {
  return {
    title: photo.originalName,
    data: photo.originalPath,
    date_added: Math.floor(photo.creationDate / 1000),
    size: photo.size,
  };
}
