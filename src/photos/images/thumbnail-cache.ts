import type { Size } from '@/core/geometry/geometry';
import type { ImageResourceData } from '@/core/resource-kinds';

/** What tells one thumbnail of a photo from another. */
export interface ThumbnailKey {
  readonly photoId: string;
  readonly crop: ImageResourceData['cropRectangle'];
  readonly dimensions: Size;
  readonly optimizeSpeed: boolean;
}

/** Keeps nothing: right for a device that answers sooner than a cache could be searched. */
export class ThumbnailCache {
  cache(_key: ThumbnailKey, _thumbnail: ImageResourceData): void {
    return undefined;
  }

  getCached(_key: ThumbnailKey): ImageResourceData | undefined {
    return undefined;
  }
}

export async function loadCachedThumbnail(
  cache: ThumbnailCache,
  key: ThumbnailKey,
  load: () => Promise<ImageResourceData>,
): Promise<ImageResourceData> {
  const cached = cache.getCached(key);
  if (cached) return cached;
  const thumbnail = await load();
  cache.cache(key, thumbnail);
  return thumbnail;
}
