import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { CompletablePromise } from '@/core/async/promises';
import type { LoadedPhoto } from '@/core/project-model/photo';
import { RouteNames } from '@/core/routes';
import { setAppTenantAndLocale } from '@/core/tenant';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { newProduct, newProductData } from '../testing/catalogue-fixture';
import {
  type ProjectCreator,
  ProjectCreators,
  ProjectCreatorService,
} from './project-creator-service';
import { ResourceSortBy, SortOrder } from './sort-resources';

const photo = (originalName: string, creationDate: number, dateTaken = 0) =>
  ({ originalName, creationDate, exif: { dateTaken } }) as LoadedPhoto;

const photos = [photo('IMG_9', 300), photo('IMG_10', 900, 100), photo('img_1', 200)];

const { DATE, FILENAME } = ResourceSortBy;
const { ASC, DESC } = SortOrder;

describe('a new project', () => {
  const waitForLoadingToFinish = vi.fn(() => Promise.resolve());

  beforeEach(() => {
    setAppTenantAndLocale('CZ', 'cs_CZ');
    const fontMetadataQuery = { waitForLoadingToFinish };
    TestBed.configureTestingModule({
      providers: [{ provide: FontMetadataQuery, useValue: fontMetadataQuery }],
    });
  });

  const product = newProductData(newProduct('CARD'));

  it.each([
    { sortBy: undefined, sortOrder: undefined, names: ['IMG_10', 'img_1', 'IMG_9'] },
    { sortBy: DATE, sortOrder: DESC, names: ['IMG_9', 'img_1', 'IMG_10'] },
    { sortBy: FILENAME, sortOrder: ASC, names: ['img_1', 'IMG_9', 'IMG_10'] },
    { sortBy: FILENAME, sortOrder: DESC, names: ['IMG_10', 'IMG_9', 'img_1'] },
  ])('gets its photos by $sortBy $sortOrder', async ({ sortBy, sortOrder, names }) => {
    const received: string[] = [];
    const creator: ProjectCreator = {
      supportsProduct: () => true,
      createProject: ({ resources }) => {
        received.push(...resources.map(({ originalName }) => originalName));
        return Promise.resolve([RouteNames.Calendar]);
      },
      initializeAnalysisDesignSettings: () => undefined,
    };
    TestBed.configureTestingModule({
      providers: [{ provide: ProjectCreators, useValue: creator, multi: true }],
    });
    const request = { product, addons: [], resources: photos, withAi: false, sortBy, sortOrder };
    const route = await TestBed.inject(ProjectCreatorService).createProject(request);
    expect(route).toEqual(['calendar']);
    expect(received).toEqual(names);
  });

  it('waits for the fonts', async () => {
    const createProject = vi.fn(() => Promise.resolve([RouteNames.Calendar]));
    const creator = { supportsProduct: () => true, createProject };
    TestBed.configureTestingModule({
      providers: [{ provide: ProjectCreators, useValue: creator, multi: true }],
    });
    const fonts = new CompletablePromise<void>();
    waitForLoadingToFinish.mockReturnValueOnce(fonts);
    const request = { product, addons: [], resources: [], withAi: false };
    const created = TestBed.inject(ProjectCreatorService).createProject(request);
    await Promise.resolve();
    expect(createProject).not.toHaveBeenCalled();
    fonts.resolve();
    expect(await created).toEqual(['calendar']);
  });

  it('needs somebody who can create it', async () => {
    const request = { product, addons: [], resources: [], withAi: false };
    await expect(TestBed.inject(ProjectCreatorService).createProject(request)).rejects.toThrow(
      'No project creator found for product with key CARD',
    );
  });
});
