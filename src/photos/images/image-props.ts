import { rememberByObject } from '@/core/util/remember';
import { placementForPhoto, type ImagePlacement } from '@/model/image-placement';
import type { ImageFilter } from '@/model/project/image-filter';
import { filtersOf, NO_FILTERS, type PlaceableResource } from '@/model/project/library';
import type { LoadedPhoto } from '@/model/project/photo';
import type { ProjectResource } from '@/model/project/resources';

/** Whatever can be shown as a picture: a photo, a title, a clipart, the grid of a month. */
export type ImageRecord = LoadedPhoto | ProjectResource;

/** A picture as it is shown. It is loaded anew when one of the three is another object. */
export interface ImageProps<Image extends ImageRecord = ImageRecord> {
  readonly image: Image;
  readonly imagePlacement: ImagePlacement;
  /** Applied in this order. */
  readonly filters: readonly ImageFilter[];
}

/** An entry of the library as it is placed; the same object for the same entry. */
export const imagePropsOf = rememberByObject((entry: PlaceableResource): ImageProps => ({
  image: entry.resource,
  imagePlacement: entry.imagePlacement,
  filters: filtersOf(entry),
}));

/** The whole photo as it was taken; the same object for the same photo. */
export const imagePropsOfPhoto = rememberByObject(
  (photo: LoadedPhoto): ImageProps<LoadedPhoto> => ({
    image: photo,
    imagePlacement: placementForPhoto(photo),
    filters: NO_FILTERS,
  }),
);
