import type { PhotoIdentity, PhotoMarks } from './gallery-photo';

export interface KnownPhoto extends PhotoMarks {
  readonly state: string;
}

interface PhotoPlaces {
  /** Where each photo is here, by its path on the other device. */
  readonly places: ReadonlyMap<string, string>;
  /** Photos that this device doesn't know, with the paths that they are to get. */
  readonly unknown: readonly PhotoIdentity[];
}

/** Where photos of another device are on this one: of two places, where they can be seen. */
export function findPlaces(
  photos: readonly PhotoIdentity[],
  known: readonly KnownPhoto[],
): PhotoPlaces {
  const findPresent = pathFinder(known.filter(({ state }) => state === 'there'));
  const findAny = pathFinder(known);
  const taken = new Set(known.map(({ path }) => oneFile(path)));
  const places = new Map<string, string>();
  const unknown: PhotoIdentity[] = [];
  for (const photo of photos) {
    const knownPath = findPresent(photo) ?? findAny(photo);
    const path = knownPath ?? freePath(photo.path, taken);
    places.set(photo.path, path);
    taken.add(oneFile(path));
    if (!knownPath) unknown.push({ ...photo, path });
  }
  return { places, unknown };
}

/** Knows photos again as `reservePath` does, but thousands of them without a search for each. */
function pathFinder(photos: readonly PhotoMarks[]) {
  const marked = new Map<string, string>();
  const unmarked = new Map<string, string>();
  const named = new Map<string, string>();
  for (const { path, origin, content } of photos) {
    marked.set(origin, path);
    if (content) marked.set(content, path);
    else unmarked.set(nameAndSize(origin), path);
    named.set(nameAndSize(origin), path);
  }
  return ({ origin, content }: PhotoMarks): string | undefined => {
    const alike = content ? unmarked : named;
    return marked.get(origin) ?? marked.get(content ?? '') ?? alike.get(nameAndSize(origin));
  };
}

/** The origin of a file ends with its date. */
const nameAndSize = (origin: string): string => origin.replace(/\|\d+$/, '|');

/** Some disks take names for one that differ only in capitals, or in how an accent is written. */
const oneFile = (path: string): string => path.normalize().toLowerCase();

function freePath(wanted: string, taken: ReadonlySet<string>): string {
  let path = wanted;
  for (let copy = 2; taken.has(oneFile(path)); copy++) path = numberedPath(wanted, copy);
  return path;
}

export const ENDING = /(\.[^./]*)?$/;

/** The number comes before the ending. The first photo of a name needs none. */
export const numberedPath = (path: string, copy: number): string =>
  copy === 1 ? path : path.replace(ENDING, `_${copy}$&`);
