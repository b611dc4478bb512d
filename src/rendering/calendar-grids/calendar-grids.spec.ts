import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { range } from 'es-toolkit';
import { loadImageBitmap } from '@/core/dom/images';
import { PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import {
  CalendarDayType,
  DEFAULT_CALENDAR_COLORS,
  partsOfDay,
  type SpecialDay,
} from '@/model/calendar-tables';
import { ImagePlacement } from '@/model/image-placement';
import type { CalendariumResource } from '@/model/project/resources';
import { ImageService } from '@/photos/images/image-service';
import { ImageDownscalers } from '@/projects/contracts/image-downscaler';
import { StaticResourceService } from '@/resources/static-resource-service';
import { provideRendering } from '../provide-rendering';
import { CalendariumGeneratorService } from './calendarium-images';

const text = (id: string) => `<text id="${id}">?</text>`;
const texts = (...ids: string[]) => ids.map(text).join('');
const svg = (...content: string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" id="grid" width="200" height="100">${content.join('')}</svg>`;

const cells = range(42).map((cell) => `w${Math.floor(cell / 7) + 1}-d${(cell % 7) + 1}`);
const grid = texts(...cells, ...range(1, 8).map((day) => `w1-wd${day}`));
const list = texts(...range(1, 32).flatMap((day) => [`m-d${day}`, `m-wd${day}`]));
const labels = texts(
  'month-str-full',
  'month-number-full',
  'year-full',
  'year-short',
  'month-str-full-year-full',
);
const strip =
  '<clipPath id="clip-area" data-dw="10" data-ws="4"><rect x="0" width="1"/></clipPath><g id="move-area"/>';

const specialDay =
  (type: SpecialDay['type']) =>
  (day: number, description = 'A day'): SpecialDay => ({
    type,
    date: `2024-05-${String(day).padStart(2, '0')}`,
    description,
  });
const holiday = specialDay(CalendarDayType.HOLIDAY);
const personalDay = specialDay(CalendarDayType.PERSONAL_DAY);

const may: CalendariumResource = {
  id: 'may',
  type: ResourceType.CALENDARIUM_RESOURCE,
  year: 2024,
  month: 4,
  ...DEFAULT_CALENDAR_COLORS,
  holidays: [],
  personalDays: [],
  calendariumData: {
    svgTemplateId: 'template',
    calendariumModelId: 'model',
    calendariumModelNameTranslationKey: 'name',
    specialDaysMaxCharsPerLine: 20,
  },
};

const dimensions = { width: PX(100), height: PX(50) };

function start(template: string) {
  const getResourceContent = vi.fn(() => Promise.resolve(template));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideTranslateService({}),
      provideRendering(),
      { provide: StaticResourceService, useValue: { getResourceContent } },
    ],
  });
  const load = (changes: Partial<CalendariumResource> = {}) =>
    TestBed.inject(ImageService).loadThumbnail({
      image: { ...may, ...changes },
      dimensions,
      imagePlacement: ImagePlacement.forFullImage(dimensions),
      filters: [],
    });
  return { getResourceContent, load };
}

/** What a customer sees of a month, by the ids of the template. */
async function show(template: string, changes: Partial<CalendariumResource> = {}) {
  const { imageRes } = await start(template).load(changes);
  const markup = decodeURIComponent(imageRes.slice(imageRes.indexOf(',') + 1));
  const drawing = new DOMParser().parseFromString(markup, 'image/svg+xml');
  const find = (id: string) => {
    const element = drawing.getElementById(id);
    assertDefined(element, id);
    return element;
  };
  return { find, read: (...ids: string[]) => ids.map((id) => find(id).textContent) };
}

it.each([
  { month: 'May 2024', year: 2024, index: 4, first: 'w1-d3', last: 'w5-d5', days: 31 },
  { month: 'February 2027', year: 2027, index: 1, first: 'w1-d1', last: 'w4-d7', days: 28 },
  { month: 'August 2027', year: 2027, index: 7, first: 'w1-d7', last: 'w6-d2', days: 31 },
  { month: 'February 2028', year: 2028, index: 1, first: 'w1-d2', last: 'w5-d2', days: 29 },
])('$month lasts from $first to $last', async ({ year, index, first, last, days }) => {
  const { read } = await show(svg(grid), { year, month: index });
  const shown = cells.slice(cells.indexOf(first), cells.indexOf(last) + 1);
  expect(read(...shown)).toEqual(range(1, days + 1).map(String));
  expect(read(...cells).filter(Boolean)).toHaveLength(days);
});

it('marks Sundays, over them holidays, and over those the days of the customer', async () => {
  const days = {
    holidays: [holiday(1), holiday(12), holiday(20)],
    personalDays: [personalDay(20)],
  };
  const { find } = await show(svg(list), days);
  const marked = range(1, 32).flatMap((day) => {
    const mark = find(`m-d${day}`).getAttribute('class');
    return mark ? `${day} ${mark}` : [];
  });
  expect(marked).toEqual([
    '1 holiday',
    '5 weekend',
    '12 holiday',
    '19 weekend',
    '20 personal-day',
    '26 weekend',
  ]);
});

it('lists each day with its weekday, and nothing after the last', async () => {
  const { read } = await show(svg(list), { month: 1 });
  expect(read('m-wd1', 'm-d1', 'm-wd29', 'm-d29', 'm-wd30', 'm-d30')).toEqual([
    'CALENDAR.DAY_SHORT.THURSDAY',
    '1',
    'CALENDAR.DAY_SHORT.THURSDAY',
    '29',
    '',
    '',
  ]);
});

it('names the month, or none where a sample stands for all', async () => {
  const ids = ['month-str-full', 'month-number-full', 'year-full', 'year-short'];
  const { read } = await show(svg(list, labels));
  expect(read(...ids, 'month-str-full-year-full')).toEqual([
    'CALENDAR.MONTH.MAY',
    '05',
    '2024',
    '24',
    'CALENDAR.MONTH.MAY 2024',
  ]);
  TestBed.resetTestingModule();
  const sample = await show(svg(list, labels), { showPlaceholderDate: true });
  expect(sample.read(...ids, 'month-str-full-year-full')).toEqual([
    'Month',
    'MM',
    'YYYY',
    'YY',
    'Month YYYY',
  ]);
});

it('cuts a strip of weeks where the month begins and ends', async () => {
  const { find } = await show(svg(strip, grid));
  const opening = find('clip-area').firstElementChild;
  expect([opening?.getAttribute('x'), opening?.getAttribute('width')]).toEqual(['22', '322']);
  expect(find('move-area').getAttribute('transform')).toBe('translate(-20 0)');
});

it.each([
  {
    footer: 'two lines',
    lines: 2,
    entries: ['12345678', '12345678'],
    shown: ['1: 12345678', '6: 12345678'],
    nameless: [],
  },
  {
    footer: 'too few lines',
    lines: 1,
    entries: ['12345678', '12345678'],
    shown: ['1: 12345678 …'],
    nameless: [6],
  },
  {
    footer: 'one line',
    lines: 1,
    entries: ['1234', '5678'],
    shown: ['1: 1234 | 6: 5678'],
    nameless: [],
  },
  {
    footer: 'lines that are too short',
    lines: 2,
    entries: ['longer than a line', 'x'],
    shown: ['', '1: longer than a line …'],
    nameless: [6],
  },
])('spreads special days over $footer', async ({ lines, entries, shown, nameless }) => {
  const ids = range(1, lines + 1).map((line) => `special-days-footer-${line}`);
  const [first, second] = entries;
  const days = { holidays: [holiday(6, second)], personalDays: [personalDay(1, first)] };
  const { read } = await show(svg(list, texts(...ids)), days);
  expect(read(...ids)).toEqual(shown);

  const grids = TestBed.inject(CalendariumGeneratorService);
  const marked = [...days.holidays, ...days.personalDays];
  const left = await grids.daysWithoutName(may.calendariumData, marked);
  expect(left.map(({ date }) => partsOfDay(date).dayOfMonth)).toEqual(nameless);
});

it('draws whatever a customer calls a day, on screen and for the shop', async () => {
  const description = 'A\u00A0&\u0007<b\uD83C';
  const personalDays = [personalDay(1, description)];
  const template = svg(list, text('special-days-footer-1'));
  const { read } = await show(template, { personalDays });
  expect(read('special-days-footer-1')).toEqual(['1: A\u00A0&<b']);

  TestBed.resetTestingModule();
  const picture = await start(template).load({ personalDays });
  const shown = await loadImageBitmap(picture.imageRes);
  expect(shown.width).toBe(100 * devicePixelRatio);

  const resource = { ...may, personalDays };
  const [entry] = TestBed.inject(ImageDownscalers).filter(({ supports }) => supports(resource));
  assertDefined(entry);
  const downscaler = TestBed.inject(await entry.load());
  const content = await downscaler.getImageContent(resource, dimensions, {} as never, false);
  expect(content).toMatchObject({ id: 'may', mimeType: 'image/png', dimensions });
  const printed = await createImageBitmap(new Blob([content.data]));
  expect([printed.width, printed.height]).toEqual([100, 50]);
});

it('reads a template once for all months, and again only after a failure', async () => {
  const { getResourceContent, load } = start(svg(list));
  getResourceContent.mockRejectedValueOnce(new Error('not there yet'));
  await expect(load()).rejects.toThrow('not there yet');
  const [one, other] = await Promise.all([load(), load({ id: 'june', month: 5 })]);
  expect(one.imageRes).not.toBe(other.imageRes);
  expect((await load()).imageRes).toBe(one.imageRes);
  expect(getResourceContent).toHaveBeenCalledTimes(2);
});

it.each([
  { template: svg(labels), fault: 'No handler for calendarium with id grid' },
  { template: svg(text('w1-d1')), fault: 'has no element w' },
  { template: svg(grid).replace('width="200"', ''), fault: 'needs a number as width' },
])('says what is wrong with a template: $fault', async ({ template, fault }) => {
  await expect(start(template).load()).rejects.toThrow(fault);
});
