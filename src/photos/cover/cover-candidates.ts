import type { PlaceablePhoto } from '@/core/project-model/library';
import { comparePhotoFlags, type LoadedPhoto } from '@/core/project-model/photo';
import { splitEvenly, uniqueBy, uniqueByToMap } from '@/core/util/arrays';

/** A photo that may stand on a cover. */
export interface CoverCandidate {
  /** What a cover setting keeps. */
  readonly id: string;
  readonly resourceId: string;
  readonly isSelected: boolean;
  readonly isFavorite: boolean;
  readonly isScreenshot: boolean;
  readonly quality: number;
}

const OFFERED_PHOTOS = 3;

export function candidateOfEntry({ id, selected, resource }: PlaceablePhoto): CoverCandidate {
  const { quality } = resource.structureData;
  return { ...candidateOfPhoto(resource), id, isSelected: selected, quality };
}

export function candidateOfPhoto({ id, exif }: LoadedPhoto): CoverCandidate {
  return {
    id,
    resourceId: id,
    isSelected: true,
    isFavorite: exif.isFavorite === true,
    isScreenshot: exif.isScreenshot === true,
    quality: 0,
  };
}

/** The front shows something of the first half of the photos, the back something of the second. */
export type CoverSide = 'front' | 'back';

export function suggestFrontCoverPhoto(entries: readonly PlaceablePhoto[]): string | undefined {
  return pickBest(halfFor('front', entries.map(candidateOfEntry)), 1)[0];
}

export function suggestBackCoverPhoto(entries: readonly PlaceablePhoto[]): string | undefined {
  return pickBest(halfFor('back', entries.map(candidateOfEntry)), 1)[0];
}

/** Three photos to choose from, with the chosen ones, which may be `added`, among them. */
export function coverCandidatesOf(
  side: CoverSide,
  candidates: readonly CoverCandidate[],
  chosenIds: readonly string[] = [],
  added: readonly CoverCandidate[] = [],
): readonly string[] {
  const picks = pickBest(halfFor(side, candidates), OFFERED_PHOTOS);
  if (picks.length === 0 || chosenIds.length > picks.length) return chosenIds;
  const byId = uniqueByToMap([...candidates, ...added], ({ id }) => id);
  const photoOf = (id: string) => byId.get(id)?.resourceId ?? id;
  const chosenByPhoto = new Map(chosenIds.map((id) => [photoOf(id), id]));
  const offered = picks.map((id) => chosenByPhoto.get(photoOf(id)) ?? id);
  const offeredPhotos = new Set(offered.map(photoOf));
  const others = chosenIds.filter((id) => !offeredPhotos.has(photoOf(id)));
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

/** Of equals the earlier one is better. */
function pickBest(candidates: readonly CoverCandidate[], count: number): string[] {
  const best = candidates.toSorted(comparePhotoFlags).slice(0, count);
  return best.map(({ id }) => id);
}
