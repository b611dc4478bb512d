import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { Degree, PPI, PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { formatIsoDate } from '@/core/util/dates';
import {
  CalendarDayType,
  CalendarSettingId,
  type CalendarSettingValue,
  type SpecialDay,
} from '@/model/calendar-tables';
import type { CalendariumV2Resource } from '@/model/project/resources';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { CalendariumQuery } from './calendarium-query';
import {
  type CalendariumContentNode,
  CalendariumDynamicTextFieldGeneratorType as Start,
  CalendariumDynamicTextFieldType as Field,
  type CalendariumV2Configuration,
} from './calendarium-v2-configuration';
import { CalendariumV2Drawing } from './calendarium-v2-drawing';
import { CalendariumV2ImageContentProvider } from './calendarium-v2-images';
import { dynamicTextOf, textOfDateIn, withPlaceholders } from './dynamic-text';
import { addressOfGrid } from './filled-grid';
import { holidayLines } from './holiday-list';

const fonts = {
  provide: FontMetadataQuery,
  useValue: { waitForLoadingToFinish: async () => {}, fontNameToMetadataMap: () => new Map() },
};

/** Begins with a Wednesday. */
const may = new Date(2024, 4, 1);

const dayOfMay = (day: number, description: string, type: SpecialDay['type']): SpecialDay => ({
  date: `2024-05-${String(day).padStart(2, '0')}`,
  description,
  type,
});
const holiday = (day: number, description = '') =>
  dayOfMay(day, description, CalendarDayType.HOLIDAY);
const personalDay = (day: number, description = '') =>
  dayOfMay(day, description, CalendarDayType.PERSONAL_DAY);

describe('a text of a grid', () => {
  const label = (
    fieldType: Field,
    offset: number,
    generatorType: Start,
    limitToStartMonth = false,
  ) =>
    dynamicTextOf(
      { fieldType, offset, generatorType, limitToStartMonth },
      may,
      textOfDateIn(String),
    )?.text;
  const { StartsWithMonday, StartsWithFirstDayOfMonth } = Start;

  it.each([
    [Field.dayOfMonth, 0, StartsWithMonday, '29'],
    [Field.dayOfMonth, 2, StartsWithMonday, '1'],
    [Field.dayOfMonthPadded, 41, StartsWithMonday, '09'],
    [Field.weekDayShort, 6, StartsWithMonday, 'CALENDARIUM.WEEKDAYS.SHORT.SUNDAY'],
    [Field.weekDayLong, 0, StartsWithFirstDayOfMonth, 'CALENDARIUM.WEEKDAYS.LONG.WEDNESDAY'],
    [Field.dayOfMonth, 30, StartsWithFirstDayOfMonth, '31'],
    [Field.dayOfYear, 0, StartsWithFirstDayOfMonth, '122'],
    [Field.weekOfYear, 0, StartsWithFirstDayOfMonth, '18'],
    [Field.monthLong, 1, StartsWithMonday, 'CALENDARIUM.MONTHS.LONG.JUNE'],
    [Field.monthNumberPadded, -5, StartsWithMonday, '12'],
    [Field.year, 1, StartsWithMonday, '2025'],
    [Field.yearShort, -15, StartsWithMonday, '9'],
  ])('of kind %d, %d further on, says %s %s', (field, offset, start, text) => {
    expect(label(field, offset, start)).toBe(text);
  });

  it('can be left out where its date belongs to another month', () => {
    const days = [1, 2, 32, 33].map((offset) =>
      label(Field.dayOfMonth, offset, StartsWithMonday, true),
    );
    expect(days).toEqual([undefined, '1', '31', undefined]);
  });

  it('names no month in samples, but the days', () => {
    const textOfDate = withPlaceholders(textOfDateIn(String));
    expect(textOfDate(may, Field.monthLong)).toBe('MMMM');
    expect(textOfDate(may, Field.dayOfMonth)).toBe('1');
  });
});

it.each([
  [16, 2, ['1: A | 3: B', '8: C | 9: D'], 4],
  [13, 1, ['1: A | 3: B …'], 2],
  [11, 1, ['1: A …'], 1],
  [6, 1, ['1: A …'], 1],
  [3, 1, [' …'], 0],
])('the days of a list %d letters wide and %d lines high', (width, height, lines, count) => {
  const days = [
    personalDay(2, ' '),
    holiday(3, 'B'),
    personalDay(1, 'A'),
    holiday(8, 'C'),
    holiday(9, 'D'),
  ];
  const fits = (candidate: readonly string[]) =>
    candidate.length <= height && candidate.every((line) => line.length <= width);
  expect(holidayLines(days, fits)).toEqual({ lines, count });
});

describe('the drawing of a grid', () => {
  const box = (centerX: number, centerY: number, width: number, height: number, zIndex = 0) => ({
    position: { centerX, centerY, width, height },
    rotation: 0,
    zIndex,
  });
  const textSettings = {
    fontSize: 60,
    fontFamily: { id: CalendarSettingId.FontFamily },
    textColor: { id: CalendarSettingId.TextColor },
    textAlign: 'left',
    bold: false,
    italic: false,
    underline: true,
  } as const;
  const dayText = (offset: number, x: number): CalendariumContentNode => ({
    type: 'calendarium-dynamic-text',
    commonComponentData: box(x, 20, 20, 20, 1),
    settings: {
      generatorType: Start.StartsWithFirstDayOfMonth,
      fieldType: Field.dayOfMonth,
      offset,
      limitToStartMonth: false,
    },
    textSettings,
  });
  const configuration: CalendariumV2Configuration = {
    modelVersion: 0,
    productKey: 'CALENDAR',
    conversionKey: '',
    placementRotation: 0,
    placementPosition: { centerX: 50, centerY: 50, width: 80, height: 40 },
    layoutRegion: { centerX: 50, centerY: 50, width: 80, height: 40 },
    content: {
      settingSlots: [
        { id: CalendarSettingId.FontFamily, default: 'sans-serif' },
        { id: CalendarSettingId.TextColor, default: '#000000' },
        { id: CalendarSettingId.SundayColor, default: '#ff0000' },
        { id: CalendarSettingId.HolidayColor, default: '#00ff00' },
        { id: CalendarSettingId.PersonalDayColor, default: '#0000ff' },
        { id: CalendarSettingId.BackgroundColor, default: '#ffffff' },
      ],
      nodes: [
        ...[3, 4, 5, 6].map((offset, index) => dayText(offset, 10 + 20 * index)),
        {
          type: 'rect',
          commonComponentData: box(40, 20, 80, 40),
          fillColor: { id: CalendarSettingId.BackgroundColor },
          cornerRadius: 0,
        },
      ],
    },
  };

  async function draw(userSettings: readonly CalendarSettingValue[], rotation = Degree(0)) {
    const specialDays = { holidays: [holiday(6), holiday(7)], personalDays: [personalDay(7)] };
    const month = { ...specialDays, configuration, date: formatIsoDate(may), userSettings };
    const grid = await TestBed.inject(CalendariumV2Drawing).draw(month, rotation);
    const picture = await loadImageElement(addressOfGrid(grid, { width: 240, height: 240 }));
    const canvas = Object.assign(document.createElement('canvas'), { width: 240, height: 240 });
    const context = get2dContext(canvas);
    context.drawImage(picture, 0, 0);
    return (x: number, y: number, size = 1) => {
      const pixels = new Uint32Array(context.getImageData(x, y, size, size).data.buffer);
      return new Set([...pixels].map((pixel) => pixel.toString(16).padStart(8, '0')));
    };
  }

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideTranslateService({}), provideHttpClient(), fonts],
    });
  });

  // Colours are read as alpha, blue, green and red.
  it('marks Sundays, holidays and personal days in the colours of the customer', async () => {
    const colorsAt = await draw([
      { id: CalendarSettingId.SundayColor, value: '#ffff00' },
      { id: CalendarSettingId.BackgroundColor, value: '#ff00ff' },
    ]);
    const marks = ['ff000000', 'ff00ffff', 'ff00ff00', 'ffff0000'];
    const found = [0, 60, 120, 180].map((x) =>
      marks.filter((mark) => colorsAt(x, 90, 60).has(mark)),
    );
    expect(found).toEqual(marks.map((mark) => [mark]));
    expect([...colorsAt(1, 61)]).toEqual(['ffff00ff']);
    expect([...colorsAt(1, 10)]).toEqual(['00000000']);
  });

  it('lies whole in its picture when it is turned', async () => {
    const colorsAt = await draw([], Degree(90));
    expect([...colorsAt(120, 2)]).toEqual(['ffffffff']);
    expect([...colorsAt(2, 120)]).toEqual(['00000000']);
  });

  it('is what the shop gets, and never an empty picture', async () => {
    const fetchCalendariumV2Configuration = vi.fn(async () => configuration);
    TestBed.overrideProvider(CalendariumQuery, { useValue: { fetchCalendariumV2Configuration } });
    const resource: CalendariumV2Resource = {
      id: 'may',
      type: ResourceType.CALENDARIUM_V2_RESOURCE,
      date: formatIsoDate(may),
      holidays: [],
      personalDays: [],
      userSettings: [],
      bundleId: 'bundle',
      productRenderPPI: PPI(300),
    };
    const size = { width: PX(80), height: PX(40) };
    const images = TestBed.inject(CalendariumV2ImageContentProvider);
    const picture = await images.getImageContent(resource, size);
    expect(picture).toMatchObject({ id: 'may', mimeType: 'image/png', dimensions: size });
    fetchCalendariumV2Configuration.mockResolvedValue(undefined as never);
    await expect(images.getImageContent(resource, size)).rejects.toThrow('Could not fetch');
  });
});
