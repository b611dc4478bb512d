import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { Day } from '@/core/util/dates';
import {
  CalendarDayType,
  CalendarSettingId,
  DEFAULT_CALENDAR_COLORS,
  type MarkedDays,
  partsOfDay,
} from '@/model/calendar-tables';
import type { CalendariumResource } from '@/model/project/resources';
import { allExist, generatedImage } from '@/photos/images/generated-image';
import { type ImageProvider, ImageProviders } from '@/photos/images/image-provider';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import {
  CalendariumV2Drawing,
  type CalendariumV2Month,
} from '@/rendering/calendar-grids/calendarium-v2-drawing';
import { StaticResourceService } from '@/resources/static-resource-service';
import { setKnownBundle } from '@/resources/testing/known-bundle';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { manualModeNodeComponents } from './manual-mode-node-components';

const [NOTHING, RED, BLUE] = ['0, 0, 0, 0', '255, 0, 0, 255', '0, 0, 255, 255'];

/** Its left half can be coloured, its right half is blue. */
const drawing = `<svg xmlns='http://www.w3.org/2000/svg' width='80' height='40'>
  <rect class='lv-color-1' width='40' height='40' fill='lime'/>
  <rect x='40' width='40' height='40' fill='blue'/>
</svg>`;

beforeEach(() => {
  const staticResources = {
    getResourceUrl: async () => `data:image/svg+xml,${encodeURIComponent(drawing)}`,
    getJsonResourceContent: async () => ({ width: 80, height: 40 }),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: StaticResourceService, useValue: staticResources },
      { provide: ImageProviders, useValue: grids, multi: true },
    ],
  });
});

it('a clipart fills its frame in the colours of the customer, as soon as its design is there', async () => {
  const type = 'clipart-resource';
  const clipart = sampleNode('clipart', [0, 0, 60, 20], {
    type,
    bundleId: 'flower',
    customColors: ['red'],
  } as const);
  const shown = new ShownScene(samplePage(clipart));
  expect(await shown.colorAt(20, 20)).toBe(NOTHING);
  setKnownBundle('flower', 'Clipart', ['PreviewImage', 'ClipartMetadata', 'ClipartSVG']);
  expect(await shown.colorAt(20, 20)).toBe(RED);
  expect(await shown.colorAt(60, 20)).toBe(BLUE);
  shown.scene.sceneNodes().get('clipart')?.group.width(30);
  expect(await shown.colorAt(35, 20)).toBe(BLUE);
});

it('a background shows its part of a picture, and lets the paper through', async () => {
  setKnownBundle('sky', 'Background', ['PreviewImage', 'BackgroundMetadata', 'BackgroundSVG']);
  const transformation = {
    rotation: 0,
    mirrorX: false,
    mirrorY: false,
    scaleX: 2,
    scaleY: 2,
    offsetX: -50,
    offsetY: 0,
  };
  const background = sampleNode('background', [0, 0, 80, 40], {
    type: 'background-image-resource',
    bundleId: 'sky',
    position: 'Full',
    opacity: 0.2,
    transformation,
  } as const);
  const shown = new ShownScene(samplePage(background));
  // Without the zoom this half would have the other colour.
  expect(await shown.colorAt(20, 20)).toBe('0, 0, 255, 51');
});

/** Answers a picture whose red and green tell the month and the number of its holidays. */
const grids: ImageProvider<CalendariumResource> = {
  supportsImage: () => true,
  imagesExist: allExist,
  loadThumbnail: async ({ image, dimensions }) => {
    const fill = `rgb(${image.month},${image.holidays.length},0)`;
    const grid = `<svg xmlns='http://www.w3.org/2000/svg' width='9' height='9'><rect width='9' height='9' fill='${fill}'/></svg>`;
    const address = `data:image/svg+xml,${encodeURIComponent(grid)}`;
    return generatedImage(image, address, dimensions, dimensions);
  },
};

it('a calendar grid shows the month of its page with the marked days of that', async () => {
  const month = signal<Day | undefined>(undefined);
  const holidays = ['2028-05-01', '2028-06-04', '2028-06-05'];
  const markedDays = signal<MarkedDays>({
    holidays: holidays.map((date) => ({ type: CalendarDayType.HOLIDAY, date, description: '' })),
    personalDays: [],
  });
  const node = sampleNode('grid', [0, 0, 60, 40], {
    type: 'calendarium-resource',
    calendariumSettings: DEFAULT_CALENDAR_COLORS,
    calendariumData: {
      svgTemplateId: 'template',
      calendariumModelId: 'model',
      calendariumModelNameTranslationKey: 'name',
      specialDaysMaxCharsPerLine: 20,
    },
  } as const);
  const contents = { photo: () => undefined, monthOf: () => month(), markedDays };
  const components = manualModeNodeComponents({ contents });
  const shown = new ShownScene(samplePage(node), { components });
  expect(await shown.colorAt(30, 30)).toBe(NOTHING);
  month.set('2028-05-01');
  expect(await shown.colorAt(30, 30)).toBe('4, 1, 0, 255');
  month.set('2028-06-01');
  expect(await shown.colorAt(30, 30)).toBe('5, 2, 0, 255');
});

it('a calendar grid from a design bundle comes with its bundle, in the colours of the customer', async () => {
  const draw = async ({ userSettings: [color], date }: CalendariumV2Month) => ({
    width: 9,
    height: 9,
    markup: encodeURIComponent(
      `<rect width="9" height="9" fill="rgb(${partsOfDay(date).month},0,${String(color?.value)})"/>
      <foreignObject width="9" height="9"><p xmlns="http://www.w3.org/1999/xhtml"></p></foreignObject>`,
    ),
  });
  const query = { fetchCalendariumV2Configuration: async () => ({}) };
  TestBed.overrideProvider(CalendariumV2Drawing, { useValue: { draw } });
  TestBed.overrideProvider(CalendariumQuery, { useValue: query });
  const node = sampleNode('grid', [0, 0, 40, 40], {
    type: 'calendarium-v2',
    calendariumBundleId: 'airy',
    userSpecifiedSettings: [{ id: CalendarSettingId.TextColor, value: '7' }],
  } as const);
  const contents = {
    photo: () => undefined,
    monthOf: () => '2028-05-01',
    markedDays: () => ({ holidays: [], personalDays: [] }),
  };
  const components = manualModeNodeComponents({ contents });
  const shown = new ShownScene(samplePage(node), { components });
  expect(await shown.colorAt(30, 30)).toBe(NOTHING);
  setKnownBundle('airy', 'Calendarium', ['PreviewImage', 'CalendariumJSON']);
  expect(await shown.colorAt(30, 30)).toBe('4, 0, 7, 255');
});
