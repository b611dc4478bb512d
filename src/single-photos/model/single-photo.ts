import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { rememberByObject } from '@/core/util/remember';
import { newUuid } from '@/core/values';
import type { PlaceablePhoto } from '@/model/project/library';
import {
  classicAspectRatio,
  ImageRotationHandling,
  paperSize,
  placementForPrintFormat,
  printedAspectRatio,
} from './print-geometry';
import type { ProductSpecification } from './product-specification';

export const MAX_QUANTITY = 999;

/** One photo to be printed, as the order keeps it. */
export interface SinglePhotoEntry {
  readonly id: string;
  readonly photo: PlaceablePhoto;
  readonly productSpecification: ProductSpecification;
  /** 0 only while the photo is deselected. */
  readonly quantity: number;
  readonly addedTimestamp: number;
}

/** With what follows from its photo and its product. */
export interface SinglePhoto extends SinglePhotoEntry {
  /** The shape of the print as it is seen. */
  readonly productAspectRatioRotated: AspectRatio;
}

type NewSinglePhoto = Pick<SinglePhotoEntry, 'photo' | 'productSpecification'> &
  Partial<SinglePhotoEntry>;

/** The same object for the same entry. */
export const buildSinglePhoto = rememberByObject((entry: SinglePhotoEntry): SinglePhoto => {
  const ratio = printedAspectRatio(entry.photo.imagePlacement, entry.productSpecification);
  return { ...entry, productAspectRatioRotated: new AspectRatio(ratio) };
});

export const SinglePhotoFactory = {
  create(fields: NewSinglePhoto): SinglePhotoEntry {
    return { id: newUuid(), quantity: 1, addedTimestamp: Date.now(), ...fields };
  },

  getProducedDimensionsRotated({
    productAspectRatioRotated,
    productSpecification,
  }: SinglePhoto): Size<MM> {
    return paperSize(productAspectRatioRotated.value, productSpecification);
  },

  /** The longest paper, lying like the stored frame. */
  getProducedDimensions({ photo, productSpecification }: SinglePhotoEntry): Size<MM> {
    const { IgnoringImageRotation } = ImageRotationHandling;
    const { imagePlacement } = photo;
    const ratio = classicAspectRatio(imagePlacement, productSpecification, IgnoringImageRotation);
    return paperSize(ratio, productSpecification);
  },
};

/** Answers the entry itself where nothing has to be cut. */
export function cutToRightFormat(entry: SinglePhotoEntry): SinglePhotoEntry {
  const { photo, productSpecification } = entry;
  const imagePlacement = placementForPrintFormat(
    photo.imagePlacement,
    productSpecification,
    photo.resource.exif,
  );
  if (imagePlacement === photo.imagePlacement) return entry;
  return { ...entry, photo: { ...photo, imagePlacement } };
}

export function isSelected({ photo }: SinglePhotoEntry): boolean {
  return photo.selected;
}

/** How many prints are ordered. */
export function totalQuantityOf(photos: readonly SinglePhotoEntry[]): number {
  return photos.filter(isSelected).reduce((sum, { quantity }) => sum + quantity, 0);
}
