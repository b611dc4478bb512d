import { omit } from 'es-toolkit';
import { type Matrix, matricesApproxEqual } from '@/core/geometry/matrix';
import { PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { seededRandom } from '@/core/testing/seeded-random';
import { CalendarDayType, DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { BorderType, noBorder } from '@/model/image-placement';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { cloudProjectIdOf } from '@/model/project/cloud-marks';
import type { ClipartResource } from '@/model/project/resources';
import type {
  CalendarProjectModel,
  PageBasedProjectModel,
  StoredBorder,
  StoredWarning,
} from '@/model/project/stored-project';
import type { StoredCalendarium, StoredPhoto } from '@/model/project/stored-resources';
import { newPhotoResource } from '@/photos/testing/photo-fixture';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { borderStyleMapper } from './border-style-mapper';
import { calendariumV1ResourceMapper, calendariumV2ToFrontendMapper } from './calendarium-mappers';
import { frameAspectRatioOf, imageTransformMapper } from './image-placement-mapper';
import { photoResourceMapper } from './photo-resource-mapper';
import { warningMapper, warningsToFrontend } from './warning-mapper';

const asFile = <Stored>(stored: Stored) => JSON.parse(JSON.stringify(stored)) as Stored;
const photo = newPhotoResource('photo', { exif: { width: PX(1000), height: PX(500) } });
const clipart: ClipartResource = {
  id: 'clipart',
  type: ResourceType.CLIPART_RESOURCE,
  bundleId: 'balloon',
  customColors: [],
};
const frame = { centerX: 0, centerY: 0, width: 50, height: 40 };

describe('the place of an image in its frame', () => {
  const moved = (e: number, f: number): Matrix => ({ a: 1, b: 0, c: 0, d: 1, e, f });

  it('is stored in per cent of a photo, and as it is for all else', () => {
    const ofPhoto = imageTransformMapper.toBackend(photo, moved(50, 25));
    expect(ofPhoto).toMatchObject({ offsetX: 5, offsetY: 5, scaleX: 1, rotation: 0 });
    const imageTransform = imageTransformMapper.toBackend(clipart, moved(10, 20));
    expect(imageTransform).toMatchObject({ offsetX: 10, offsetY: 20 });
    const read = imageTransformMapper.toFrontend(
      { imageTransform, framePlacement: frame },
      clipart,
    );
    expect(read).toEqual(moved(5, 8));
  });

  it('of a photo comes back however it is turned, zoomed and mirrored', () => {
    const random = seededRandom(7);
    for (let round = 0; round < 500; round++) {
      const angle = random.pick([0, 90, 180, 270, random.next() * 360]);
      const imageTransform = {
        rotation: angle,
        mirrorX: false,
        mirrorY: false,
        scaleX: (1 + random.next()) * random.pick([1, -1]),
        scaleY: (1 + random.next()) * random.pick([1, -1]),
        offsetX: random.next() * 100,
        offsetY: random.next() * -100,
      };
      const matrix = imageTransformMapper.toFrontend({ imageTransform }, photo);
      const stored = imageTransformMapper.toBackend(photo, matrix);
      const again = imageTransformMapper.toFrontend({ imageTransform: asFile(stored) }, photo);
      expect(matricesApproxEqual(again, matrix, 0.001), JSON.stringify(imageTransform)).toBe(true);
    }
  });

  it.each<[string, StoredBorder | undefined, number]>([
    ['a simple border takes its room', { type: 'SIMPLE', width: 5, color: '' }, 40 / 30],
    [
      'a designed one lies over it',
      { type: 'COMPLEX', width: 5, color: '', bundleId: 'b' },
      50 / 40,
    ],
    ['and without one', undefined, 50 / 40],
  ])('has the shape that is seen: %s', (_, borderStyle, shape) => {
    const stored = { imageStyle: { borderStyle, filters: [] }, framePlacement: frame };
    expect(frameAspectRatioOf(stored, photo).value).toBeCloseTo(shape);
    const waiting = { ...stored, framePlacement: undefined };
    expect(frameAspectRatioOf(waiting, photo).value).toBe(2);
    expect(frameAspectRatioOf({ ...waiting, frameAspectRatio: 3 }, photo).value).toBe(3);
  });

  it('keeps its border', () => {
    const border = {
      type: BorderType.COMPLEX,
      width: 1,
      color: '#fff',
      borderBundleId: 'gold',
    } as const;
    expect(borderStyleMapper.toFrontend(borderStyleMapper.toBackend(border))).toEqual(border);
    expect(borderStyleMapper.toFrontend(undefined)).toBe(noBorder);
  });
});

describe('a stored photo', () => {
  it('tells no place and comes back with all else', () => {
    const exif = { dateTaken: 1000, latitude: 48.2, longitude: 16.4, isFavorite: true };
    const taken = newPhotoResource('a', { exif, creationDate: 2000, dateAdded: 3000 });
    const stored = asFile(photoResourceMapper.toBackend(taken));
    expect(stored.photoMetadata).not.toMatch(/latitude|longitude/);
    const read = photoResourceMapper.backendToAutomaticMode(stored, 'project');
    expect(read).toEqual({ ...taken, size: 0, exif: omit(taken.exif, ['latitude', 'longitude']) });
    expect(cloudProjectIdOf(read)).toBeUndefined();
  });

  it('is the same photo each time, so that its picture need not load again', () => {
    const stored = photoResourceMapper.toBackend(photo);
    const read = (record: StoredPhoto) => photoResourceMapper.backendToAutomaticMode(record, 'p');
    expect(read(photoResourceMapper.toBackend(photo))).toBe(read(stored));
    expect(read({ ...stored })).not.toBe(read(stored));
  });

  it('that only the cloud has remembers where', () => {
    const stored = photoResourceMapper.toBackend(newPhotoResource('b', { originalPath: '' }));
    expect(stored.url).toBeUndefined();
    const ofProject = (id: string) => photoResourceMapper.backendToAutomaticMode(stored, id);
    expect(ofProject('one').originalPath).toBe('');
    expect([ofProject('one'), ofProject('two')].map(cloudProjectIdOf)).toEqual(['one', 'two']);
    expect(cloudProjectIdOf(photoResourceMapper.toBackend(ofProject('one')))).toBe('one');
  });
});

describe('stored warnings', () => {
  const { Page, Resource, PlacedResource, PlacedResourceRuntime } = WarningKind;

  it.each<ProjectWarning>([
    { type: Page, warning: WarningType.EMPTY_PAGE, pageIndex: 3, message: 'KEY' },
    { type: Resource, warning: WarningType.MONOCHROME_IMAGE, resourceId: 'r' },
    { type: PlacedResource, warning: WarningType.RICH_TEXT_OVERFLOW, placeableResourceId: 'p' },
  ])('come back: %o', (warning) => {
    const stored = asFile(warningMapper.toBackend(warning));
    expect(stored.warningTypeCode).toBe('EMPTY_PAGE');
    expect(warningsToFrontend([stored])).toEqual([warning]);
  });

  it('that nobody knows any more are left out', () => {
    const old = [
      { type: 'resource', warningTypeCode: 'IMAGE_NOT_FOUND', resourceId: 'r' },
      { type: 'page-warning', warningType: 'PAGE_TOO_WIDE', pageIndex: 1 },
    ] as unknown as StoredWarning[];
    expect(warningsToFrontend(old)).toEqual([]);
  });

  it('are not made of what is only true now', () => {
    const type = PlacedResourceRuntime;
    const now = { type, warning: WarningType.IMAGE_NOT_FOUND, placeableResourceId: 'p' } as const;
    expect(() => warningMapper.toBackend(now)).toThrow();
    const mixedUp = { type: Page, warning: WarningType.INVALID_IMAGE, pageIndex: 1 } as const;
    expect(() => warningMapper.toBackend(mixedUp)).toThrow();
  });
});

describe('the grid of a month', () => {
  const model = {
    id: 'classic',
    svgTemplateId: 'classic.svg',
    nameTranslationKey: 'CLASSIC',
    specialDaysMaxCharsPerLine: 9,
    innerPageLayoutRegionSetId: '',
    svgPosition: { ...frame, rotation: 0 } as never,
  };
  const product = newProductData(newProduct('CAL', { renderResolution: 300 }), {
    calendariums: [model],
  });
  const days = {
    startDate: '2025-01-01',
    holidays: [
      { date: '2025-01-06', name: 'Epiphany' },
      { date: '2025-12-25', name: 'Christmas' },
    ],
    personalDays: [{ date: '2025-01-31', name: 'Birthday' }],
  };
  const calendar = { type: 'calendar', ...days } as unknown as CalendarProjectModel;
  const stored: StoredCalendarium = {
    id: 'january',
    type: 'calendariumProjectResource',
    mimeType: 'image/png',
    url: '',
    year: 2025,
    month: 0,
    calendariumModelId: 'classic',
    specialDaysMaxCharsPerLine: 9,
    calendariumSettings: DEFAULT_CALENDAR_COLORS,
  };
  const january = {
    holidays: [{ type: CalendarDayType.HOLIDAY, date: '2025-01-06', description: 'Epiphany' }],
    personalDays: [
      { type: CalendarDayType.PERSONAL_DAY, date: '2025-01-31', description: 'Birthday' },
    ],
  };

  it('shows the days of its month and is stored as it was', () => {
    const grid = calendariumV1ResourceMapper.toFrontend(stored, calendar, product);
    expect(grid).toMatchObject({ ...january, calendariumData: { svgTemplateId: 'classic.svg' } });
    expect(calendariumV1ResourceMapper.toBackend(grid)).toEqual(stored);
    const unknown = { ...stored, calendariumModelId: 'gone' };
    expect(() => calendariumV1ResourceMapper.toFrontend(unknown, calendar, product)).toThrow(
      /gone/,
    );
  });

  it('of the second kind takes the days of a manual project, and settings that it knows', () => {
    const manual = (calendarium?: object) =>
      ({ type: 'page-based', featureData: { calendarium } }) as unknown as PageBasedProjectModel;
    const read = (project: PageBasedProjectModel, ...userSpecificSettings: unknown[]) => {
      const grid = { ...stored, type: 'calendariumV2ProjectResource', bundleId: 'b' } as const;
      return calendariumV2ToFrontendMapper.toFrontend(
        { ...grid, userSpecificSettings },
        project,
        product,
      );
    };
    expect(read(manual(days), { id: 1, value: '#000' })).toMatchObject({
      ...january,
      date: '2025-01-01',
      productRenderPPI: 300,
    });
    expect(() => read(manual(days), { id: 9, value: '' })).toThrow();
    expect(() => read(manual())).toThrow(/feature data, but is page-based/);
  });
});
