import type { Provider } from '@angular/core';
import { isBackgroundResource, isClipartResource, StaticResourceId } from '@/core/resource-kinds';
import { isCloudImage } from '@/model/project/cloud-marks';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { provideResourceForm } from '@/resources/storage/resource-forms';
import { PHOTO_COMPONENT } from '@/ui/dialogs/photo-preview';
import { ImageChooserService } from './choosing/open-project/image-chooser-service';
import { NativeImageChooserService } from './choosing/open-project/native-image-chooser-service';
import { imageFilters, ImageFiltersDownloadHook } from './filters/predefined-image-filters';
import { GalleryImageApi } from './gallery/gallery-image-api';
import { ImageApi } from './images/image-api';
import { provideLazyImageProvider } from './images/lazy-image-provider';
import { isUrlImage } from './images/url-image';
import { ImageLoadingComponent } from './loading/image-loading';

const designImageProviders = () => import('./design-pictures/design-image-providers');

/** The pictures of photos and designs, and how they are shown. */
export function providePhotos(): Provider[] {
  return [
    provideOnPostResourceDownload(ImageFiltersDownloadHook),
    provideResourceForm(StaticResourceId.IMAGE_FILTERS, imageFilters),
    { provide: PHOTO_COMPONENT, useValue: ImageLoadingComponent },
    { provide: ImageApi, useExisting: GalleryImageApi },
    { provide: ImageChooserService, useExisting: NativeImageChooserService },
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
