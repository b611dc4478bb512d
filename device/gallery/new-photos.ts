import { galleryChanges } from './gallery-changes';

/** Each path with the moment at which the customer chose its file. */
const waiting = new Map<string, number>();

/** What the customer has brought waits here for a choice of photos. */
export function keepNewPhotos(paths: Iterable<string>, broughtAt: number): void {
  for (const path of paths) {
    // What is brought again comes last, too.
    waiting.delete(path);
    waiting.set(path, broughtAt);
  }
  galleryChanges.report(true);
}

/** What was brought before that moment. It goes on waiting. */
export const newPhotosBefore = (moment: number): string[] =>
  [...waiting].filter(([, broughtAt]) => broughtAt < moment).map(([path]) => path);

export function takeNewPhotosSince(moment: number): string[] {
  const paths = [...waiting].filter(([, broughtAt]) => broughtAt >= moment).map(([path]) => path);
  forgetNewPhotos(paths);
  return paths;
}

export function forgetNewPhotos(paths: readonly string[]): void {
  for (const path of paths) waiting.delete(path);
}
