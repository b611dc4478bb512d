import type { Provider } from '@angular/core';
import { ImageApi } from '@/core/platform-services/image-api';
import { isCloudImage } from '@/core/project-model/cloud-marks';
import { isBackgroundResource, isClipartResource, StaticResourceId } from '@/core/resource-kinds';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import { provideResourceForm } from '@/resources/storage/resource-forms';
import { PHOTO_COMPONENT } from '@/ui/dialogs/photo-preview';
import { NativeImageChooserService } from './adding/native-image-chooser-service';
import { ImageChooserService } from './choosers/image-chooser-service';
import { imageFilters, ImageFiltersDownloadHook } from './filters/predefined-image-filters';
import { GalleryImageApi } from './gallery/gallery-image-api';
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
