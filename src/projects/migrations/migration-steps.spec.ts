import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type {
  BookProjectModel,
  PageBasedProjectModel,
  PhotosProjectModel,
} from '@/model/project/stored-project';
import type { StoredPhoto, StoredRichText } from '@/model/project/stored-resources';
import { GalleryImageApi } from '@/photos/gallery/gallery-image-api';
import {
  Android10ExifRotationDialog,
  FontMigrationDialog,
  LineHeightWarning,
} from './migration-messages';
import { migrateProject } from './testing/migrate-project';

const asOld = (modelVersion: number, type: string, productKey: string, more: object) => ({
  id: 'old',
  name: 'Old',
  type,
  productKey,
  modelVersion,
  contentVersion: 0,
  warnings: [],
  resources: [],
  pageResources: [],
  pages: [],
  ...more,
});

describe('photos that the camera held otherwise', () => {
  const photo = (orientation: number, url?: string) => ({
    id: 'photo',
    type: 'photoProjectResource',
    ...(url && { url }),
    originalWidth: 400,
    originalHeight: 300,
    photoMetadata: JSON.stringify({ width: 400, height: 300, orientation }),
  });
  const placed = {
    id: 'placed',
    resourceId: 'photo',
    frameRotation: 0,
    imageTransform: { rotation: 0, scaleX: 1, scaleY: 2, offsetX: 10, offsetY: 20 },
    framePlacement: { centerX: 0, centerY: 0, width: 100, height: 50 },
  };

  it.each([
    [1, { frameRotation: 0, scale: [1, 2], offset: [10, 20], frame: [100, 50], photo: [400, 300] }],
    [
      2,
      { frameRotation: 0, scale: [-1, 2], offset: [10, 20], frame: [100, 50], photo: [400, 300] },
    ],
    [
      3,
      {
        frameRotation: -180,
        scale: [1, 2],
        offset: [-10, -20],
        frame: [100, 50],
        photo: [400, 300],
      },
    ],
    [
      4,
      {
        frameRotation: -360,
        scale: [1, -2],
        offset: [10, 20],
        frame: [100, 50],
        photo: [400, 300],
      },
    ],
    [
      5,
      {
        frameRotation: -90,
        scale: [-2, 1],
        offset: [-20, 10],
        frame: [50, 100],
        photo: [300, 400],
      },
    ],
    [
      6,
      { frameRotation: -90, scale: [2, 1], offset: [-20, 10], frame: [50, 100], photo: [300, 400] },
    ],
    [
      7,
      {
        frameRotation: -270,
        scale: [-2, 1],
        offset: [20, -10],
        frame: [50, 100],
        photo: [300, 400],
      },
    ],
    [
      8,
      {
        frameRotation: -270,
        scale: [2, 1],
        offset: [20, -10],
        frame: [50, 100],
        photo: [300, 400],
      },
    ],
  ])('are turned in their frames, orientation %i', async (orientation, expected) => {
    const old = {
      resources: [photo(orientation)],
      pageResources: [placed, { ...placed, id: 'again' }],
    };
    const { project } = await migrateProject(asOld(4, 'book', 'BOOK', old));
    const { resources, pageResources } = project as BookProjectModel;
    const [first, second] = pageResources;
    const [stored, ...others] = resources as StoredPhoto[];
    expect({
      frameRotation: first?.frameRotation,
      scale: [first?.imageTransform.scaleX, first?.imageTransform.scaleY],
      offset: [first?.imageTransform.offsetX, first?.imageTransform.offsetY],
      frame: [first?.framePlacement?.width, first?.framePlacement?.height],
      photo: [stored?.originalWidth, stored?.originalHeight],
    }).toEqual(expected);
    expect(others).toEqual([]);
    expect([first?.resourceId, second?.resourceId]).toEqual([stored?.id, stored?.id]);
    expect(stored?.id).not.toBe('photo');
  });

  it('turn the print that is made of them', async () => {
    const resource = { ...placed, framePlacement: undefined, frameAspectRatio: 1.5 };
    const photos = [{ resource, bounds: { x: 1, y: 2, width: 150, height: 100 } }];
    const old = asOld(4, 'photos', 'PRINTS', { resources: [photo(6)], photos });
    const [print] = ((await migrateProject(old)).project as PhotosProjectModel).photos;
    expect(print?.resource.frameAspectRatio).toBeCloseTo(1 / 1.5);
    expect(print?.bounds).toEqual({ x: 1, y: 2, width: 100, height: 150 });
  });

  it('stay as the cloud has converted them', async () => {
    const old = { contentVersion: 3, resources: [photo(6)], pageResources: [placed] };
    const { project } = await migrateProject(asOld(4, 'book', 'BOOK', old));
    expect(project).toMatchObject({ resources: [photo(6)], pageResources: [placed] });
  });

  it('are looked up in the gallery of an old Android, which once showed some of them wrongly', async () => {
    const exif = { width: 30, height: 40, orientation: 7, latitude: 48 };
    const loadImagesForPaths = async ([originalPath]: readonly string[]) => ({
      loadedPhotos: [{ originalPath, exif }],
      skippedFiles: [],
    });
    const old = { resources: [photo(1, '/a.jpg')], pageResources: [placed] };
    const { project, dialogs } = await migrateProject(
      asOld(4, 'book', 'BOOK', old),
      { provide: GalleryImageApi, useValue: { loadImagesForPaths } },
      {
        provide: PlatformInformationService,
        useValue: { isAndroidNative: () => true, getOsVersion: () => '29' },
      },
    );
    expect(dialogs).toEqual([Android10ExifRotationDialog.name]);
    const { resources, pageResources } = project as BookProjectModel;
    expect(resources[0]).toMatchObject({ originalWidth: 30, originalHeight: 40 });
    expect((resources[0] as StoredPhoto).photoMetadata).not.toContain('latitude');
    expect(pageResources[0]).toMatchObject({
      frameRotation: 270,
      imageTransform: { scaleX: 1, scaleY: -2, offsetX: -20, offsetY: 10 },
      framePlacement: { width: 50, height: 100 },
    });
  });
});

describe('old warnings', () => {
  it('are told in the present way, and dropped where nobody knows them any more', async () => {
    const pageResources = [{ id: 'placed', resourceId: 'photo' }];
    const ofResource = (warningTypeCode: string, resourceId = 'placed') => ({
      type: 'resource',
      resourceId,
      warningTypeCode,
    });
    const present = { type: 'page-warning', warningType: 'EMPTY_PAGE', pageIndex: 1 };
    const warnings = [
      ofResource('RESOLUTION_TOO_LOW'),
      ofResource('IMAGE_NOT_FOUND'),
      ofResource('IMAGE_NOT_FOUND', 'gone'),
      ofResource('EMPTY_PAGE'),
      ofResource('PRINTS_TOO_DARK'),
      { type: 'page', pageIndex: 4, warningTypeCode: 'EMPTY_PAGE' },
      { type: 'page', pageIndex: 4, warningTypeCode: 'TOO_MANY_PHOTOS' },
      { type: 'spine', warningTypeCode: 'EMPTY_PAGE' },
      present,
    ];
    const { project } = await migrateProject(asOld(6, 'book', 'BOOK', { warnings, pageResources }));
    const warningTypeCode = 'EMPTY_PAGE';
    expect(project.warnings).toEqual([
      {
        type: 'placed-resource-warning',
        warningTypeCode,
        warningType: 'RESOLUTION_TOO_LOW',
        placeableResourceId: 'placed',
      },
      {
        type: 'resource-warning',
        warningTypeCode,
        warningType: 'IMAGE_NOT_FOUND',
        resourceId: 'photo',
      },
      { type: 'page-warning', warningTypeCode, warningType: 'EMPTY_PAGE', pageIndex: 4 },
      present,
    ]);
  });
});

describe('texts of a book', () => {
  it('with an upright frame and turned upwards are the title on the spine', async () => {
    const text = (rotation: number) => ({
      id: `${rotation}`,
      type: 'simpleTextProjectResource',
      rotation,
    });
    const placedIn = (resourceId: string, width: number, height: number) => ({
      id: `${resourceId} ${width}`,
      resourceId,
      framePlacement: { centerX: 0, centerY: 0, width, height },
    });
    const pageResources = [placedIn('270', 8, 60), placedIn('270', 60, 8), placedIn('90', 8, 60)];
    const old = { resources: [text(270), text(90)], pageResources };
    const { project } = await migrateProject(asOld(6, 'book', 'BOOK', old));
    const placed = (project as BookProjectModel).pageResources;
    const identifiers = placed.map(({ layoutObjectIdentifier }) => layoutObjectIdentifier);
    expect(identifiers).toEqual(['spine_text', undefined, undefined]);
    expect(project.resources).toMatchObject([{ fontName: 'lv-Roboto' }, { fontName: 'lv-Roboto' }]);
  });
});

describe('background colours', () => {
  const color = (id: string, value: string) => ({
    id,
    type: 'colorPageBackgroundProjectResource',
    color: value,
  });
  const at = (id: string, centerX?: number) => ({
    id,
    resourceId: id,
    ...(centerX !== undefined && { framePlacement: { centerX, centerY: 0, width: 1, height: 1 } }),
  });
  const page = (designRegionId: string, ...resources: string[]) => ({ designRegionId, resources });

  const colorsAfter = async (modelVersion: number, pageResources: object[], ...pages: object[]) => {
    const resources = [color('a', '#aaaaaa'), color('b', '#bbbbbb'), color('c', '#cccccc')];
    const more = {
      resources,
      pageResources,
      pages,
      enabledFeatures: [],
      featureData: { wings: 2 },
    };
    const { project } = await migrateProject(asOld(modelVersion, 'page-based', 'POSTER', more));
    expect(project).toMatchObject({ featureData: { wings: 2 } });
    return (project as PageBasedProjectModel).resources.map((each) =>
      'color' in each ? `${each.color} ${each.position}` : each.type,
    );
  };

  it.each([
    ['side by side', [at('a', 1), at('b', 2)], ['#bbbbbb Right', '#aaaaaa Left']],
    ['in the same place', [at('a', 1), at('b', 1)], ['#bbbbbb Right', '#aaaaaa Left']],
    ['without a place', [at('a', 1), at('b')], ['#ffffff Right', '#ffffff Left']],
  ])('of a spread, %s, go to their pages', async (_, pageResources, expected) => {
    expect(await colorsAfter(9, pageResources, page('spread', 'a', 'b'))).toEqual(expected);
  });

  it('of a single one fill both pages of a spread', async () => {
    const expected = ['#cccccc Right', '#cccccc Left'];
    expect(await colorsAfter(9, [], page('spread', 'c'))).toEqual(expected);
  });

  it('that no page shows are gone', async () => {
    const placed = [at('a'), at('b'), at('c')];
    expect(await colorsAfter(11, placed, page('single', 'a'))).toEqual(['#aaaaaa Full']);
    expect(await colorsAfter(11, placed, page('spread', 'a', 'b', 'c'))).toHaveLength(2);
  });

  it('need a page that the product still has', async () => {
    await expect(colorsAfter(11, [], page('foldout'))).rejects.toThrow();
  });
});

describe('rich texts', () => {
  const migrateTexts = async (modelVersion: number, ...contents: string[]) => {
    const resources = contents.map((content) => ({
      id: content,
      type: 'richTextProjectResource',
      content,
    }));
    const { project, dialogs } = await migrateProject(
      asOld(modelVersion, 'page-based', 'POSTER', { resources }),
    );
    return {
      dialogs,
      contents: (project.resources as StoredRichText[]).map(({ content }) => content),
    };
  };

  it.each([
    [
      'in a font of the computer',
      '<p><span style="font-family: \'Bradley Hand\'">a</span></p>',
      [FontMigrationDialog, LineHeightWarning],
    ],
    ['in one of ours', '<p><span style="font-family: lv-Lora">a</span></p>', [LineHeightWarning]],
    ['without a word', '<p style="font-family: lv-Lora"></p>\n<p></p>', []],
  ])('%s are spoken of as far as that matters', async (_, content, expected) => {
    const { dialogs } = await migrateTexts(16, content);
    expect(dialogs).toEqual(expected.map(({ name }) => name));
  });

  it('get the line height of their fonts and lose what could do harm', async () => {
    const { contents } = await migrateTexts(
      20,
      '<p style="font-family: lv-Lora"></p><script>run()</script>',
    );
    expect(contents[0]).toMatch(/^<p style="[^"]*line-height: 1.17[^"]*"><\/p>$/);
  });
});

it('notes with which catalogue and application a project goes on', async () => {
  const { project } = await migrateProject(asOld(14, 'photos', 'PRINTS', { photos: [] }));
  expect(project).toMatchObject({ productDataVersion: 7, clientVersion: '1.15.2' });
});

it('keeps the time at which the cloud has stored a project', async () => {
  const lastModifiedDate = new Date(2023, 4, 14);
  const stored = asOld(14, 'photos', 'PRINTS', { photos: [], lastModifiedDate });
  const { project } = await migrateProject(stored);
  expect(project).toMatchObject({ lastModifiedDate });
});
