import { isCalendariumResource } from '@/core/resource-kinds';
import { CalendarDayType, DEFAULT_CALENDAR_COLORS, type SpecialDay } from '@/model/calendar-tables';
import type { PlaceablePhoto } from '@/model/project/library';
import { calendarLayoutGenerator } from './calendar-layout-generator';
import { LayoutGeneratorMode, type CalendarLayoutInput } from './layout-generator-model';
import {
  layoutSettings,
  newLayoutPhoto,
  newLayoutPhotos,
  newSection,
} from './testing/layout-fixture';
import { calendarium, newCalendar } from './testing/layout-products';

function layOut(
  months: readonly (readonly PlaceablePhoto[])[],
  more: Partial<CalendarLayoutInput> = {},
) {
  const { layout, unplacedImages } = calendarLayoutGenerator.generateLayout({
    product: newCalendar(),
    layoutSettings,
    images: months.flat(),
    sections: months.map((photos, index) => newSection(`month ${index}`, photos)),
    raisedPrint: false,
    appVersion: '1.0.0',
    startDate: '2025-11-15',
    calendariumModel: calendarium,
    calendariumColors: DEFAULT_CALENDAR_COLORS,
    holidays: [],
    personalDays: [],
    mode: LayoutGeneratorMode.Manual,
    calendariumResourceVersion: 1,
    ...more,
  });
  const grids = new Map(
    layout.staticResources.flatMap(({ id, resource }) =>
      isCalendariumResource(resource) ? [[id, resource]] : [],
    ),
  );
  const idsOf = ({ resources }: (typeof layout.pages)[number]) =>
    resources.map(({ placeableResourceId }) => placeableResourceId);
  return {
    pages: layout.pages,
    grids: [...grids.values()],
    photos: layout.pages.slice(1).map((page) => idsOf(page).filter((id) => !grids.has(id))),
    unplacedImages,
  };
}

const [a = [], b = []] = ['a b', 'c'].map(newLayoutPhotos);

it('gives each month its photos and its grid, even when there are none', () => {
  const { pages, photos, grids } = layOut([a, b]);
  expect(photos).toEqual([['a', 'b'], ['c'], []]);
  expect(grids.map(({ year, month }) => [year, month])).toEqual([
    [2025, 10],
    [2025, 11],
    [2026, 0],
  ]);
  expect(pages.map(({ resources }) => resources.at(-1)?.placement)).toEqual([
    undefined,
    ...Array(3).fill({ centerX: 105, centerY: 250, width: 180, height: 80 }),
  ]);
});

it('keeps the photos off the grid', () => {
  const [, november] = layOut([a]).pages;
  const photos = november?.resources.slice(0, -1) ?? [];
  const lowest = photos.map(({ placement }) => placement.centerY + placement.height / 2);
  expect(Math.max(...lowest)).toBeLessThanOrEqual(205);
});

it.each([
  [LayoutGeneratorMode.AI, ['best', 'good']],
  [LayoutGeneratorMode.Manual, ['good', 'poor', 'best']],
])('keeps the best photos where a month has too many: mode %d', (mode, placed) => {
  const month = [
    newLayoutPhoto('good', { quality: 2 }),
    newLayoutPhoto('poor', { quality: 1 }),
    newLayoutPhoto('best', { quality: 3 }),
  ];
  const product = newCalendar({ maxImagesPerPageAI: 2 });
  const { photos, unplacedImages } = layOut([month], { mode, product });
  expect(photos[0]).toEqual(placed);
  expect(unplacedImages).toEqual(placed.length < 3 ? ['poor'] : []);
});

it('lists a special day in its month only', () => {
  const holidays: SpecialDay[] = [
    { type: CalendarDayType.HOLIDAY, date: '2025-12-25', description: 'Christmas' },
    { type: CalendarDayType.HOLIDAY, date: '2024-12-25', description: 'Last Christmas' },
  ];
  const { grids } = layOut([], { holidays });
  expect(grids.map((grid) => grid.holidays.map(({ description }) => description))).toEqual([
    [],
    ['Christmas'],
    [],
  ]);
});

it('draws an equal grid only once', () => {
  const ids = (more?: Partial<CalendarLayoutInput>) => layOut([], more).grids.map(({ id }) => id);
  expect(ids()).toEqual(ids());
  expect(ids({ calendariumResourceVersion: 2 })[0]).not.toBe(ids()[0]);
});

it('says which part of the product is missing', () => {
  const calendariumModel = { ...calendarium, innerPageLayoutRegionSetId: 'beside-grid' };
  expect(() => layOut([], { calendariumModel })).toThrow(
    /^Could not find layout region set with id "beside-grid"/,
  );
});
