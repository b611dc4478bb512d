import type { Provider, Type } from '@angular/core';
import { provideOnPostResourceDownload } from '@/resources/post-resource-download';
import {
  BackgroundResourceImageProvider,
  SvgStaticResourceImageProvider,
} from './design-pictures/design-image-providers';
import { ImageFiltersDownloadHook } from './filters/predefined-image-filters';
import { type ImageProvider, ImageProviders } from './images/image-provider';

/** Registers services that exist anyway; the first that supports an image loads it. */
export function provideImageProviders(...providers: readonly Type<ImageProvider>[]): Provider[] {
  return providers.map((useExisting) => ({ provide: ImageProviders, useExisting, multi: true }));
}

/** The pictures of photos and designs, and how they are shown. */
export function providePhotos(): Provider[] {
  return [
    provideOnPostResourceDownload(ImageFiltersDownloadHook),
    provideImageProviders(SvgStaticResourceImageProvider, BackgroundResourceImageProvider),
  ];
}
