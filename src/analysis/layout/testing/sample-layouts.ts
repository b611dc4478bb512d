import { partition } from 'es-toolkit';
import type { Size, XywhRect } from '@/core/geometry/geometry';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { assertNonEmpty, chunk, splitEvenly } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { seededRandom } from '@/core/testing/seeded-random';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { type LayoutStyle, toLayoutSettings } from '@/model/design-settings';
import type { PageLayout } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { calendarLayoutGenerator } from '../calendar-layout-generator';
import { LayoutGeneratorMode, type PhotobookLayoutInput } from '../layout-generator-model';
import { photobookLayoutGenerator } from '../photobook-layout-generator';
import { withSpreadsForFewPhotos } from '../spreads-for-few-photos';
import { layoutSettings, newLayoutPhoto, newSection } from './layout-fixture';

/** A printed piece with its bleed. Lengths are millimetres. */
export interface SampleSheet extends Size {
  readonly photos: readonly XywhRect[];
  /** Titles and calendar grids. */
  readonly others: readonly XywhRect[];
}

export interface SampleLayout {
  /** The cover first. */
  readonly sheets: readonly SampleSheet[];
  readonly unplacedPhotos: number;
  /** How many pages too few (below 0) or too many a book would need in this style. */
  readonly deviation: number;
}

const COVER_PHOTO = 'cover';

/** Lays out photos of the usual shapes, for tools that try the shop's own products. */
export function layOutSample(
  product: ProductData,
  style: LayoutStyle,
  photoCount: number,
): SampleLayout {
  const isBook = product.type === 'book';
  const photos = samplePhotos(photoCount);
  const chapters = isBook ? chunk(photos, 17) : splitEvenly(photos, 12);
  const input: PhotobookLayoutInput = {
    product,
    layoutSettings: {
      ...layoutSettings,
      ...toLayoutSettings(style, layoutStyleResizeFactor(product)),
      title: 'Title',
    },
    images: [...photos, newLayoutPhoto(COVER_PHOTO)],
    frontCoverImage: COVER_PHOTO,
    sections: chapters.map((chapter, index) => newSection(`${index}`, chapter)),
    raisedPrint: false,
    appVersion: '1.0.0',
  };
  const { layout, unplacedImages } = isBook ? layOutBook(input) : layOutCalendar(input);
  return {
    sheets: layout.pages.map((page) => toSheet(page, product)),
    unplacedPhotos: unplacedImages.length,
    deviation: isBook ? photobookLayoutGenerator.checkLayout(input) : 0,
  };
}

function layOutBook(input: PhotobookLayoutInput) {
  const images = withSpreadsForFewPhotos(input.images, input);
  return photobookLayoutGenerator.generateLayout({ ...input, images });
}

function layOutCalendar(input: PhotobookLayoutInput) {
  const [calendariumModel] = assertNonEmpty(input.product.calendariums);
  return calendarLayoutGenerator.generateLayout({
    ...input,
    startDate: '2026-01-01',
    calendariumModel,
    calendariumColors: DEFAULT_CALENDAR_COLORS,
    holidays: [],
    personalDays: [],
    mode: LayoutGeneratorMode.AI,
    calendariumResourceVersion: 1,
  });
}

function samplePhotos(count: number): PlaceablePhoto[] {
  const random = seededRandom(count);
  return Array.from({ length: count }, (_, index) =>
    newLayoutPhoto(`photo ${index}`, {
      quality: random.next() + random.next() + random.next(),
      size: random.pick([
        [4000, 3000],
        [4000, 3000],
        [6000, 4000],
        [3000, 4000],
        [3600, 1600],
      ]),
    }),
  );
}

function toSheet({ id, resources }: PageLayout, { contentLayouts }: ProductData): SampleSheet {
  const layout = contentLayouts.find(({ designRegions }) => designRegions[0]?.id === id);
  assertDefined(layout);
  const [photos, others] = partition(resources, ({ placeableResourceId }) =>
    /^(photo|cover)/.test(placeableResourceId),
  );
  const boxesOf = (items: typeof resources) =>
    items.map(({ placement }) => centerRectToXywhRect(placement));
  const { width, height } = layout.bounds;
  return { width, height, photos: boxesOf(photos), others: boxesOf(others) };
}
