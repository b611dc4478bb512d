import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { rotatedBoundingSize, roundSize, roundTo, type Size } from '@/core/geometry/geometry';
import { Radian, type PX } from '@/core/geometry/units';
import { isPhotoResource } from '@/core/resource-kinds';
import { newUuid } from '@/core/values';
import { ImageTag, placementForPhoto, type ImagePlacement } from '../image-placement';
import type { ImageFilter } from './image-filter';
import { comparePhotoFlags, toPhotoResource, type LoadedPhoto, type PhotoResource } from './photo';
import type { ProjectResource } from './resources';

/** An entry of a project's library; pages and sections refer to it by its id. */
export interface PlaceableResource<Resource extends ProjectResource = ProjectResource> {
  readonly id: string;
  readonly resource: Resource;
  readonly imagePlacement: ImagePlacement;
  /** Deselected entries stay in the library but out of the layout. */
  readonly selected: boolean;
  readonly tags: readonly ImageTag[];
  /**
   * Not the customer's wish: the photo covers a spread while a book has more pages than photos. False
   * where the customer has taken it back, so that it isn't chosen again.
   */
  readonly fillsSpread?: boolean | undefined;
  readonly layoutObjectIdentifier?: string | undefined;
}

export interface PlaceablePhoto extends PlaceableResource<PhotoResource> {
  /** Applied in this order. */
  readonly filters: readonly ImageFilter[];
}

/** Marks the page resource that holds the text on a book's spine. */
export const SPINE_TEXT_ID = 'spine_text';

/** Whether the structure editors show deselected photos. */
export enum LibraryVisibility {
  SHOW_ALL_IMAGES = 'SHOW_ALL_IMAGES',
  HIDE_DESELECTED_IMAGES = 'HIDE_DESELECTED_IMAGES',
}

export function parseLibraryVisibility(stored: string | undefined): LibraryVisibility {
  return stored === LibraryVisibility.HIDE_DESELECTED_IMAGES
    ? LibraryVisibility.HIDE_DESELECTED_IMAGES
    : LibraryVisibility.SHOW_ALL_IMAGES;
}

export function newLibraryPhoto(photo: PhotoResource): PlaceablePhoto {
  return {
    id: newUuid(),
    resource: photo,
    imagePlacement: placementForPhoto(photo),
    selected: true,
    tags: [],
    filters: [],
  };
}

/** The entry keeps the photo's own id, so that the photo is found again in the gallery. */
export function toSelectedLibraryPhoto(photo: LoadedPhoto): PlaceablePhoto {
  return { ...newLibraryPhoto(toPhotoResource(photo)), id: photo.id };
}

export function isPhotoEntry(entry: PlaceableResource): entry is PlaceablePhoto {
  return isPhotoResource(entry.resource);
}

/** How much room a photo gets for itself, whoever has decided that. */
export function pageTagOf({
  tags,
  fillsSpread = false,
}: Pick<PlaceableResource, 'tags' | 'fillsSpread'>): ImageTag | undefined {
  return tags[0] ?? (fillsSpread ? ImageTag.DOUBLE_PAGE_IMAGE : undefined);
}

/** Always the same list: a picture loads anew when its filters are another object. */
export const NO_FILTERS: readonly ImageFilter[] = [];

export function filtersOf(entry: PlaceableResource): readonly ImageFilter[] {
  return isPhotoEntry(entry) ? entry.filters : NO_FILTERS;
}

export function isCropped({ imagePlacement, resource }: PlaceablePhoto): boolean {
  const { scaleX, scaleY, frameAspectRatio } = imagePlacement;
  const photoRatio = AspectRatio.calculate(resource.exif);
  return (
    isZoomed(scaleX) ||
    isZoomed(scaleY) ||
    roundTo(frameAspectRatio.value, 2) !== roundTo(photoRatio, 2)
  );
}

function isZoomed(scale: number): boolean {
  return Math.abs(roundTo(scale, 2)) !== 1;
}

/** The size of the frame laid over the whole photo, as it is seen once turned. */
export function croppedSizeOf({ imagePlacement, resource }: PlaceablePhoto): Size<PX> {
  const frame = imagePlacement.frameAspectRatio.objectFitCover(resource.exif);
  const rotation = Radian.fromDegree(imagePlacement.frameRotation);
  return roundSize(rotatedBoundingSize(frame, rotation));
}

export function comparePhotosForSelection(a: PlaceablePhoto, b: PlaceablePhoto): number {
  return comparePhotoFlags(flagsOf(a), flagsOf(b));
}

function flagsOf({ resource: { exif, structureData } }: PlaceablePhoto) {
  return {
    isFavorite: exif.isFavorite === true,
    isScreenshot: exif.isScreenshot === true,
    quality: structureData.quality,
  };
}
