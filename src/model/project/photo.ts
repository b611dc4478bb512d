import { isInRange, range, type Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import type { ExifOrientation } from '../image-placement';

export interface PhotoExif extends Size<PX> {
  readonly orientation: ExifOrientation;
  /** In milliseconds; 0 when the camera wrote no time. */
  readonly dateTaken: number;
  readonly latitude?: number | undefined;
  readonly longitude?: number | undefined;
  readonly isScreenshot?: boolean | undefined;
  readonly isFavorite?: boolean | undefined;
}

/** What the device measured in a photo; any part may be missing. */
export interface PhotoAnalysisData {
  readonly blur?: number | null | undefined;
  readonly exposure?: number | null | undefined;
  readonly colorfulness?: number | null | undefined;
  /** A list of bytes, or the record of its entries by index once it was stored. */
  readonly fingerprint?: ArrayLike<number> | Readonly<Record<string, number>> | null | undefined;
  readonly aesthetic?: Readonly<Record<string, unknown>> | null | undefined;
  readonly content?: Readonly<Record<string, unknown>> | null | undefined;
  readonly face?: Readonly<Record<string, unknown>> | null | undefined;
}

export function showsFaces(analysis: PhotoAnalysisData | undefined): boolean {
  const count = analysis?.face?.['count'];
  return typeof count === 'number' && count > 0;
}

/** Sharp photos reach 2; a blur that is seen on a large page leaves less. */
const LEAST_SHARPNESS = 1.9;
/** Beyond it a photo is nearly black or nearly white. */
const GOOD_EXPOSURE = range(-0.6, 0.75);

/** Whether a photo is sharp and bright enough to be shown large, as far as that is known. */
export function looksGoodLarge({ blur, exposure }: PhotoAnalysisData = {}): boolean {
  return (blur ?? Infinity) >= LEAST_SHARPNESS && isInRange(exposure ?? 0, GOOD_EXPOSURE);
}

/** A photo as its gallery knows it; times in milliseconds. */
export interface LoadedPhoto {
  readonly id: string;
  /** Where the device keeps the photo; empty when only the cloud has it. */
  readonly originalPath: string;
  readonly originalName: string;
  readonly creationDate: number;
  readonly dateAdded: number;
  /** In bytes. */
  readonly size: number;
  readonly exif: PhotoExif;
  readonly mimeType: string;
  readonly analysisData?: PhotoAnalysisData | undefined;
}

/** The group id of a photo that resembles no other. */
export const NO_GROUP_ID = -1;

export interface PhotoStructureData {
  readonly value: number;
  readonly quality: number;
  /** Photos that look alike share a group. */
  readonly groupId: number;
}

/** A photo that belongs to a project. */
export interface PhotoResource extends LoadedPhoto {
  readonly type: ResourceType.PHOTO_RESOURCE;
  readonly structureData: PhotoStructureData;
}

interface DatedPhoto {
  readonly exif: { readonly dateTaken: number };
  readonly creationDate: number;
}

export function photoDateOf({ exif, creationDate }: DatedPhoto): number {
  return exif.dateTaken || creationDate;
}

export function compareByDateTaken(
  a: Pick<DatedPhoto, 'exif'>,
  b: Pick<DatedPhoto, 'exif'>,
): number {
  return a.exif.dateTaken - b.exif.dateTaken;
}

export function toPhotoResource(photo: LoadedPhoto): PhotoResource {
  return {
    ...photo,
    type: ResourceType.PHOTO_RESOURCE,
    structureData: { value: 0, quality: 0, groupId: NO_GROUP_ID },
  };
}

interface PhotoFlags {
  readonly isFavorite: boolean;
  readonly isScreenshot: boolean;
  readonly quality: number;
}

/** Sorts screenshots to the end, favourites to the front and the better photo before the other. */
export function comparePhotoFlags(a: PhotoFlags, b: PhotoFlags): number {
  if (a.isScreenshot !== b.isScreenshot) return a.isScreenshot ? 1 : -1;
  if (a.isFavorite !== b.isFavorite) return a.isFavorite ? -1 : 1;
  return b.quality - a.quality;
}

export function photosWithTheirErrors<
  Photo extends { readonly id: string },
  PhotoError extends { readonly resourceId: string },
>(
  photos: readonly Photo[],
  errors: readonly PhotoError[],
): { readonly photos: readonly Photo[]; readonly errors: readonly PhotoError[] } {
  const ids = new Set(photos.map(({ id }) => id));
  return { photos, errors: errors.filter(({ resourceId }) => ids.has(resourceId)) };
}
