import { inject, Injector, type Provider } from '@angular/core';
import type { LazyEntry } from '@/projects/contracts/lazy-entry';
import type { ImageRecord } from './image-props';
import { type ImageLoader, type ImageProvider, ImageProviders } from './image-provider';

/** Fetches the code that draws an image with the first image that needs it. */
export function provideLazyImageProvider<Image extends ImageRecord>({
  supports,
  load,
}: LazyEntry<ImageRecord, ImageLoader<Image>>): Provider {
  const useFactory = (): ImageProvider<Image> => {
    const injector = inject(Injector);
    const open = async () => injector.get(await load());
    return {
      supportsImage: supports,
      loadThumbnail: async (request, token) => (await open()).loadThumbnail(request, token),
      imagesExist: async (images) => (await open()).imagesExist(images),
    };
  };
  return { provide: ImageProviders, useFactory, multi: true };
}
