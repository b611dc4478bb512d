import { TestBed } from '@angular/core/testing';
import { newBook } from '@/analysis/layout/testing/layout-products';
import { provideAnalysis } from '@/analysis/provide-analysis';
import {
  BorderThickness,
  DEFAULT_DESIGN_SETTINGS,
  ImagesPerPage,
  type LayoutStyle,
} from '@/core/design-settings';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { LoadedPhoto } from '@/core/project-model/photo';
import { newPhoto } from '@/photos/testing/photo-fixture';
import type { AddOnOption } from '@/core/project-model/project';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { ProjectDevice } from '@/projects/testing/project-device';
import { PhotobookProjectCreator } from '../creation/photobook-project-creator';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { providePhotobook } from '../provide-photobook';

export const book = newBook();

const styleOf = (name: string, style: Partial<LayoutStyle>) => ({
  name,
  languageTag: name,
  style: { ...DEFAULT_DESIGN_SETTINGS, ...style },
});

/** One with few photos on a page, one with many. */
export const styles = {
  airy: styleOf('AIRY', { picturesPerPage: ImagesPerPage.few }),
  dense: styleOf('DENSE', {
    picturesPerPage: ImagesPerPage.most,
    borderThickness: BorderThickness.medium,
  }),
};

const noBorders = { geocodelist: [] };
const pointDefinition = {
  maxGroupTimeDistance: 0,
  distanceForSmallerTimeDistance: 0,
  groupThresholdSmallerTimeDistance: 0,
  groupThresholdLargerTimeDistance: 0,
  pointThreshold: 0,
  rules: [],
  qualityComponents: [],
};

/** A device with a shop that sells one book. */
export function newBookDevice(products = [book]): ProjectDevice {
  return new ProjectDevice({
    products,
    otherResources: {
      'predefined-styles': Object.values(styles),
      'geocode-list-world': noBorders,
      'geocode-list-lv': noBorders,
      'ai-point-definition': pointDefinition,
    },
    providers: [
      providePhotobook(),
      provideAnalysis(),
      { provide: AnalyticsService, useValue: { trackAndLogEvent: vi.fn() } },
      { provide: FontMetadataQuery, useValue: { waitForLoadingToFinish: async () => undefined } },
    ],
  });
}

const DAY = 24 * 60 * 60 * 1000;

/** Taken on days that lie far apart, seven on each: a chapter for each day. */
export function newPhotos(count: number): LoadedPhoto[] {
  return Array.from({ length: count }, (_, index) => {
    const dateTaken = Date.UTC(2026, 0, 1) + Math.floor(index / 7) * 40 * DAY + index * 60_000;
    return newPhoto(`gallery-${index}`, { exif: { dateTaken } });
  });
}

export async function createBook(resources = newPhotos(20), addons: readonly AddOnOption[] = []) {
  await TestBed.inject(PhotobookProjectCreator).createProject({
    product: book,
    addons,
    resources,
    withAi: false,
  });
  return currentBook();
}

export function currentBook() {
  const project = TestBed.inject(PhotobookProjectQuery).project();
  if (!project?.layout) throw new Error('There is no book');
  return { ...project, layout: project.layout };
}
