import { partition, sumBy } from 'es-toolkit';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { MM, type PPI, PX } from '@/core/geometry/units';
import { splitEvenly, uniqueBy, uniqueByToMap } from '@/core/util/arrays';
import { croppedSizeOf, type PlaceablePhoto } from '@/model/project/library';
import { comparePhotoFlags, type LoadedPhoto, looksGoodLarge } from '@/model/project/photo';
import { minimumResolution } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

/** A photo that may stand on a cover. */
export interface CoverCandidate {
  /** What a cover setting keeps. */
  readonly id: string;
  readonly resourceId: string;
  readonly isSelected: boolean;
  readonly isFavorite: boolean;
  readonly isScreenshot: boolean;
  readonly quality: number;
  readonly size: Size;
  /** As far as it was measured. */
  readonly isClear: boolean;
  readonly isMeasured: boolean;
}

/** In millimetres. */
export interface CoverPlace extends Size {
  /** With fewer pixels a photo is blurred there. */
  readonly resolution?: PPI | undefined;
}

const OFFERED_PHOTOS = 3;
const MEASURED_PHOTOS = 4;
/** Photos of other shapes leave much of a cover white. */
const LEAST_COVERAGE = 0.6;

export function candidateOfEntry(entry: PlaceablePhoto): CoverCandidate {
  const { id, selected, resource } = entry;
  const { quality } = resource.structureData;
  const size = croppedSizeOf(entry);
  return { ...candidateOfPhoto(resource), id, isSelected: selected, quality, size };
}

export function candidateOfPhoto({ id, exif, analysisData }: LoadedPhoto): CoverCandidate {
  return {
    id,
    resourceId: id,
    isSelected: true,
    isFavorite: exif.isFavorite === true,
    isScreenshot: exif.isScreenshot === true,
    quality: 0,
    size: exif,
    isClear: looksGoodLarge(analysisData),
    isMeasured: analysisData?.blur !== undefined && analysisData.exposure !== undefined,
  };
}

/** The front shows something of the first half of the photos, the back something of the second. */
export type CoverSide = 'front' | 'back';

/** The cover's shape decides among good photos; none is cut for it. */
export function suggestCoverPhoto(
  side: CoverSide,
  entries: readonly PlaceablePhoto[],
  cover: CoverPlace | undefined,
): string | undefined {
  return rank(halfFor(side, entries.map(candidateOfEntry)), cover)[0]?.id;
}

/** A few at a time, until it is known of all that would be offered whether they are good. */
export function coverPhotosToMeasure(
  entries: readonly PlaceablePhoto[],
  cover: CoverPlace | undefined,
  round: number,
): PlaceablePhoto[] {
  const candidates = entries.map(candidateOfEntry);
  const next = (['front', 'back'] as const).flatMap((side) =>
    nextToMeasure(rank(halfFor(side, candidates), cover), round),
  );
  const ids = new Set(next.map(({ id }) => id));
  return entries.filter(({ id }) => ids.has(id));
}

export function coverPlaceOf(product: ProductData): CoverPlace | undefined {
  const region = product.layoutRegions.find(
    ({ type }) => type === 'FrontCover' || type === 'FullCover',
  );
  return region && { ...region, resolution: minimumResolution(product) };
}

/**
 * Three photos to choose from, with the chosen ones among them. `own` are copies made for this cover,
 * such as cropped ones: the last of them stays, to come back to after trying others.
 */
export function coverCandidatesOf(
  side: CoverSide,
  cover: CoverPlace | undefined,
  candidates: readonly CoverCandidate[],
  chosenIds: readonly string[] = [],
  own: readonly CoverCandidate[] = [],
): readonly string[] {
  const best = rank(halfFor(side, candidates), cover).slice(0, OFFERED_PHOTOS);
  const picks = best.map(({ id }) => id);
  if (picks.length === 0 || chosenIds.length > picks.length) return chosenIds;
  const byId = uniqueByToMap([...candidates, ...own], ({ id }) => id);
  const photoOf = (id: string) => byId.get(id)?.resourceId ?? id;
  const ownIds = own.map(({ id }) => id);
  const copyOf = new Map([...ownIds, ...chosenIds].map((id) => [photoOf(id), id]));
  const offered = picks.map((id) => copyOf.get(photoOf(id)) ?? id);
  const offeredPhotos = new Set(offered.map(photoOf));
  const isMissing = (id: string) => !offeredPhotos.has(photoOf(id));
  const missing = chosenIds.filter(isMissing);
  const others = missing.length > 0 ? missing : ownIds.filter(isMissing).slice(-1);
  const start = Math.floor((OFFERED_PHOTOS - others.length) / 2);
  return [...offered.slice(0, start), ...others, ...offered.slice(start + others.length)];
}

function halfFor(side: CoverSide, candidates: readonly CoverCandidate[]): CoverCandidate[] {
  const fitting = candidates.filter(({ isSelected, isScreenshot }) => isSelected && !isScreenshot);
  const photos = uniqueBy(
    fitting.length < 2 ? candidates : fitting,
    ({ resourceId }) => resourceId,
  );
  const [front = [], back = []] = splitEvenly(photos, 2);
  return side === 'front' ? front : back;
}

/** A few of the best, each round further apart: dark photos are often taken one after the other. */
function nextToMeasure(ranked: readonly CoverCandidate[], round: number): CoverCandidate[] {
  if (ranked.slice(0, OFFERED_PHOTOS).every(({ isMeasured }) => isMeasured)) return [];
  const unknown = ranked.filter(({ isMeasured }) => !isMeasured);
  const next = unknown.slice(0, MEASURED_PHOTOS ** round);
  return splitEvenly(next, MEASURED_PHOTOS).flatMap((part) => part.slice(0, 1));
}

/**
 * The best first. Of equals that one is better which is known to be good, then the earlier one. A
 * favourite may be dark, but not a blur of few pixels.
 */
function rank(
  candidates: readonly CoverCandidate[],
  cover: CoverPlace | undefined,
): CoverCandidate[] {
  const average = sumBy(candidates, ({ quality }) => quality) / candidates.length;
  const suits = ({ size, quality, isFavorite }: CoverCandidate) =>
    cover !== undefined &&
    (isFavorite || quality >= average) &&
    coverageOf(size, cover) >= LEAST_COVERAGE;
  const isGood = ({ size, isClear, isFavorite }: CoverCandidate) =>
    (isClear || isFavorite) && (cover === undefined || hasPixelsFor(cover, size));
  const [good, weak] = partition(candidates.toSorted(comparePhotoFlags), isGood);
  const [suiting, others] = partition(good, suits);
  const isKnown = ({ isMeasured, isFavorite }: CoverCandidate) => isMeasured || isFavorite;
  return [suiting, others, weak].flatMap((equals) => partition(equals, isKnown).flat());
}

function coverageOf(photo: Size, cover: Size): number {
  const { width, height } = new AspectRatio(photo).objectFitContain(cover);
  return (width * height) / (cover.width * cover.height);
}

function hasPixelsFor({ resolution, ...cover }: CoverPlace, photo: Size): boolean {
  const { width } = new AspectRatio(photo).objectFitContain(cover);
  return resolution === undefined || photo.width >= PX.fromMM(MM(width), resolution);
}
