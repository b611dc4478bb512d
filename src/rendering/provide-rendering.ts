import type { Provider } from '@angular/core';
import {
  isCalendariumResource,
  isCalendariumV2Resource,
  isRichTextResource,
  isSimpleTextResource,
} from '@/core/resource-kinds';
import type { ProjectResource } from '@/model/project/resources';
import { provideLazyImageProvider } from '@/photos/images/lazy-image-provider';
import { type ImageDownscaler, ImageDownscalers } from '@/projects/contracts/image-downscaler';
import type { LazyEntry } from '@/projects/contracts/lazy-entry';

const simpleTextImages = () => import('./simple-text/simple-text-images');
const richTextImages = () => import('@/canvas/rich-text/pictures/rich-text-images');
const calendariumImages = () => import('./calendar-grids/calendarium-images');

const downscalers: readonly LazyEntry<ProjectResource, ImageDownscaler>[] = [
  {
    supports: isSimpleTextResource,
    load: async () => (await simpleTextImages()).SimpleTextResourceContentProvider,
  },
  {
    supports: isCalendariumResource,
    load: async () => (await calendariumImages()).CalendariumResourceContentProvider,
  },
  {
    supports: isCalendariumV2Resource,
    load: async () =>
      (await import('./calendar-grids/calendarium-v2-images')).CalendariumV2ImageContentProvider,
  },
  {
    supports: isRichTextResource,
    load: async () => (await richTextImages()).RichTextResourceImageDownscaler,
  },
];

/** Draws what is no photo, for the screen and for the shop. */
export function provideRendering(): Provider[] {
  return [
    provideLazyImageProvider({
      supports: (image) => 'type' in image && isSimpleTextResource(image),
      load: async () => (await simpleTextImages()).SimpleTextImageProviderService,
    }),
    provideLazyImageProvider({
      supports: (image) => 'type' in image && isCalendariumResource(image),
      load: async () => (await calendariumImages()).CalendariumImageProvider,
    }),
    ...downscalers.map((useValue) => ({ provide: ImageDownscalers, useValue, multi: true })),
  ];
}
