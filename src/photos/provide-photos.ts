import type { Provider } from '@angular/core';
import { isBackgroundResource, isClipartResource, StaticResourceId } from '@/core/resource-kinds';
import { isCloudImage } from '@/model/project/cloud-marks';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { provideResourceForm } from '@/resources/storage/resource-forms';
import { imageFilters, ImageFiltersDownloadHook } from './filters/predefined-image-filters';
import { provideLazyImageProvider } from './images/lazy-image-provider';
import { isUrlImage } from './images/url-image';

const designImageProviders = () => import('./design-pictures/design-image-providers');

/** The pictures of photos and designs, and how they are shown. */
export function providePhotos(): Provider[] {
  return [
    provideOnPostResourceDownload(ImageFiltersDownloadHook),
    provideResourceForm(StaticResourceId.IMAGE_FILTERS, imageFilters),
    provideLazyImageProvider({
      supports: (image) => 'exif' in image && !isCloudImage(image) && !isUrlImage(image),
      load: async () => (await import('./gallery/mobile-image-provider')).MobileImageProvider,
    }),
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
