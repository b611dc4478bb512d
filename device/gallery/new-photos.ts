import { galleryChanges } from './gallery-changes';

const waiting = new Set<string>();

/** What the customer has just brought waits here for the next choice of photos. */
export function keepNewPhotos(paths: Iterable<string>): void {
  for (const path of paths) waiting.add(path);
  galleryChanges.report(true);
}

export function takeNewPhotos(): string[] {
  const paths = [...waiting];
  waiting.clear();
  return paths;
}
