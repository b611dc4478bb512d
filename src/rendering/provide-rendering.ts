import type { Provider } from '@angular/core';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { provideLazyImageProvider } from '@/photos/images/lazy-image-provider';
import { type ImageDownscaler, ImageDownscalers } from '@/projects/contracts/image-downscaler';
import type { LazyEntry } from '@/projects/contracts/lazy-entry';
import type { ProjectResource } from '@/core/project-model/resources';

const simpleTextImages = () => import('./simple-text/simple-text-images');

const simpleTextDownscaler: LazyEntry<ProjectResource, ImageDownscaler> = {
  supports: isSimpleTextResource,
  load: async () => (await simpleTextImages()).SimpleTextResourceContentProvider,
};

/** Draws what is no photo, for the screen and for the shop. */
export function provideRendering(): Provider[] {
  return [
    provideLazyImageProvider({
      supports: (image) => 'type' in image && isSimpleTextResource(image),
      load: async () => (await simpleTextImages()).SimpleTextImageProviderService,
    }),
    { provide: ImageDownscalers, useValue: simpleTextDownscaler, multi: true },
  ];
}
