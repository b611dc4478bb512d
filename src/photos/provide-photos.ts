import type { Provider } from '@angular/core';
import { isBackgroundResource, isClipartResource } from '@/core/resource-kinds';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import { PHOTO_COMPONENT } from '@/ui/dialogs/photo-preview';
import { ImageFiltersDownloadHook } from './filters/predefined-image-filters';
import { provideLazyImageProvider } from './images/lazy-image-provider';
import { ImageLoadingComponent } from './loading/image-loading';

const designImageProviders = () => import('./design-pictures/design-image-providers');

/** The pictures of photos and designs, and how they are shown. */
export function providePhotos(): Provider[] {
  return [
    provideOnPostResourceDownload(ImageFiltersDownloadHook),
    { provide: PHOTO_COMPONENT, useValue: ImageLoadingComponent },
    provideLazyImageProvider({
      supports: (image) => 'type' in image && isClipartResource(image),
      load: async () => (await designImageProviders()).SvgStaticResourceImageProvider,
    }),
    provideLazyImageProvider({
      supports: (image) => 'type' in image && isBackgroundResource(image),
      load: async () => (await designImageProviders()).BackgroundResourceImageProvider,
    }),
  ];
}
