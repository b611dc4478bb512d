import { newUuid } from '@/core/values';
import type { Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { type LoadedPhoto, photoDateOf } from '@/model/project/photo';

/** When and where a photo was taken. */
export interface PhotoGeoTime {
  readonly id: string;
  readonly width: number;
  readonly height: number;
  /** In milliseconds; the time of the file where the camera wrote none. */
  readonly dateTaken: number;
  readonly dateTakenFromExif: boolean;
  readonly latitude?: number | undefined;
  readonly longitude?: number | undefined;
}

/** The same of a photo in a project's library, under the entry's id. */
export interface LibraryPhotoGeoTime extends PhotoGeoTime {
  readonly photo: PlaceablePhoto;
}

/** Photos that belong together: a journey, a busy day, a month. */
export interface PhotoGroup<Photo extends PhotoGeoTime = PhotoGeoTime> {
  readonly selected: boolean;
  readonly startDate: number;
  readonly endDate: number;
  readonly imageMetadata: readonly Photo[];
  /** The country of most of the photos, by its three letters. */
  readonly country?: string | undefined;
  /** As the customer's language calls it. */
  readonly countryName?: string | undefined;
}

export type LibraryPhotoGroup = PhotoGroup<LibraryPhotoGeoTime>;

export function photoGeoTimeOf(photo: LoadedPhoto): PhotoGeoTime {
  const { width, height, dateTaken, latitude, longitude } = photo.exif;
  return {
    id: photo.id,
    width,
    height,
    dateTaken: photoDateOf(photo),
    dateTakenFromExif: Boolean(dateTaken),
    latitude,
    longitude,
  };
}

export function libraryPhotoGeoTimeOf(photo: PlaceablePhoto): LibraryPhotoGeoTime {
  return { ...photoGeoTimeOf(photo.resource), id: photo.id, photo };
}

export function sectionFromPhotoGroup({ imageMetadata }: PhotoGroup): Section {
  return { id: newUuid(), items: imageMetadata.map(({ id }) => id), selected: true };
}
