import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { CompletablePromise } from '@/core/async/promises';
import { RouteNames } from '@/core/routes';
import { setAppTenantAndLocale } from '@/core/tenant';
import type { LoadedPhoto } from '@/model/project/photo';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { ProductConfigurationFinalizers } from '../selection/product-configuration-finalizer';
import { newProduct, newProductData } from '../testing/catalogue-fixture';
import type { ProjectCreator } from './project-creator';
import { ProjectCreatorService } from './project-creator-service';
import { type ProjectCreation, provideProjectCreation } from './provide-project-creation';
import { ResourceSortBy, SortOrder } from './sort-resources';

const photo = (originalName: string, creationDate: number, dateTaken = 0) =>
  ({ originalName, creationDate, exif: { dateTaken } }) as LoadedPhoto;

const photos = [photo('IMG_9', 300), photo('IMG_10', 900, 100), photo('img_1', 200)];

const { DATE, FILENAME } = ResourceSortBy;
const { ASC, DESC } = SortOrder;

describe('a new project', () => {
  const product = newProductData(newProduct('CARD'));
  const request = { product, addons: [], resources: photos, withAi: false };
  const waitForLoadingToFinish = vi.fn(() => Promise.resolve());
  const createProject = vi.fn<ProjectCreator['createProject']>(() =>
    Promise.resolve([RouteNames.Calendar]),
  );

  @Injectable({ providedIn: 'root' })
  class CardCreator implements ProjectCreator {
    createProject = createProject;
    initializeAnalysisDesignSettings() {}
  }

  const cards: ProjectCreation = {
    supportsProduct: ({ key }) => key === 'CARD',
    loadCreator: () => Promise.resolve(CardCreator),
  };

  const start = (...creations: readonly ProjectCreation[]) => {
    const fontMetadataQuery = { waitForLoadingToFinish };
    TestBed.configureTestingModule({
      providers: [
        { provide: FontMetadataQuery, useValue: fontMetadataQuery },
        creations.map(provideProjectCreation),
      ],
    });
    return TestBed.inject(ProjectCreatorService);
  };

  beforeEach(() => {
    setAppTenantAndLocale('CZ', 'cs_CZ');
    createProject.mockClear();
  });

  it.each([
    { sortBy: undefined, sortOrder: undefined, names: ['IMG_10', 'img_1', 'IMG_9'] },
    { sortBy: DATE, sortOrder: DESC, names: ['IMG_9', 'img_1', 'IMG_10'] },
    { sortBy: FILENAME, sortOrder: ASC, names: ['img_1', 'IMG_9', 'IMG_10'] },
    { sortBy: FILENAME, sortOrder: DESC, names: ['IMG_10', 'IMG_9', 'img_1'] },
  ])('gets its photos by $sortBy $sortOrder', async ({ sortBy, sortOrder, names }) => {
    const route = await start(cards).createProject({ ...request, sortBy, sortOrder });
    expect(route).toEqual(['calendar']);
    const received = createProject.mock.lastCall?.[0].resources ?? [];
    expect(received.map(({ originalName }) => originalName)).toEqual(names);
  });

  it('waits for the fonts', async () => {
    const fonts = new CompletablePromise<void>();
    waitForLoadingToFinish.mockReturnValueOnce(fonts);
    const created = start(cards).createProject(request);
    await Promise.resolve();
    expect(createProject).not.toHaveBeenCalled();
    fonts.resolve();
    expect(await created).toEqual(['calendar']);
  });

  it('loads the code of its own product only, and not before it begins', async () => {
    const loadOther = vi.fn(() => Promise.resolve(CardCreator));
    const loadCards = vi.fn(() => Promise.resolve(CardCreator));
    const service = start(
      { supportsProduct: ({ key }) => key === 'BOOK', loadCreator: loadOther },
      { ...cards, loadCreator: loadCards },
    );
    expect(loadCards).not.toHaveBeenCalled();
    loadCards.mockRejectedValueOnce(new Error('offline'));
    await expect(service.createProject(request)).rejects.toThrow('offline');
    expect(await service.createProject(request)).toEqual(['calendar']);
    expect(loadOther).not.toHaveBeenCalled();
  });

  it('asks nothing more where its product has no last question', async () => {
    start(cards);
    const [finalizer] = TestBed.inject(ProductConfigurationFinalizers);
    expect(await finalizer?.postProductConfiguration(product)).toBe(true);
  });

  it('needs somebody who can create it', async () => {
    await expect(start().createProject(request)).rejects.toThrow(
      'No project creator found for product with key CARD',
    );
  });
});
