import { newPhoto } from './photo-fixture';

/** What a customer has brought into the gallery, as the device hands it out. */
export class BroughtPhotos {
  private readonly waiting = new Map<string, number>();
  private readonly removed = new Set<string>();

  constructor(...pathsFromBefore: readonly string[]) {
    for (const path of pathsFromBefore) this.waiting.set(path, 0);
  }

  bring(...paths: readonly string[]): void {
    for (const path of paths) this.waiting.set(path, performance.now());
  }

  remove(path: string): void {
    this.removed.add(path);
  }

  readonly takeNewPhotos = async (since: number) => {
    const paths = this.pathsOf((broughtAt) => broughtAt >= since);
    await this.forgetWaitingPhotos(paths);
    return paths;
  };

  readonly getWaitingPhotos = async (before: number) =>
    this.pathsOf((broughtAt) => broughtAt < before);

  readonly forgetWaitingPhotos = async (paths: readonly string[]) => {
    for (const path of paths) this.waiting.delete(path);
  };

  readonly loadImagesForPaths = async (paths: readonly string[]) => ({
    loadedPhotos: paths
      .filter((path) => !this.removed.has(path))
      .map((path) => ({ ...newPhoto(path), originalPath: path })),
  });

  private pathsOf(isAsked: (broughtAt: number) => boolean): string[] {
    return [...this.waiting].filter(([, at]) => isAsked(at)).map(([path]) => path);
  }
}
