import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import * as v from 'valibot';
import type { OnDemandFileType } from '@/backend/rest/models';
import { Logger } from '@/core/logger/logger';
import type { CalendariumModel, ContentLayout } from '@/products/catalogue/page-geometry';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { OnDemandBundlesPersistor } from '@/resources/on-demand/on-demand-bundles-persistor';
import { StaticResourceService } from '@/resources/static-resource-service';
import { CalendariumQuery } from './calendarium-query';
import { CalendariumSelectionComponent } from './calendarium-selection';
import { CalendariumV2ConfigurationSchema } from './calendarium-v2-configuration';
import { type CalendariumReference, findProductCalendarium } from './calendariums';

const box = { centerX: 5, centerY: 5, width: 10, height: 10 };
const commonComponentData = { position: box, rotation: 0, zIndex: 1 };
const textSettings = {
  fontSize: 12,
  fontFamily: { id: 0 },
  textColor: '#000000',
  textAlign: 'left',
  bold: false,
  italic: false,
  underline: false,
};
const rect = { type: 'rect', commonComponentData, fillColor: '#ffffff', cornerRadius: 0 };
const label = {
  type: 'calendarium-dynamic-text',
  commonComponentData,
  settings: { generatorType: 0, fieldType: 10, offset: -1, limitToStartMonth: true },
  textSettings,
};
const holidayList = {
  type: 'calendarium-holiday-list',
  commonComponentData,
  textSetting: textSettings,
};

const configurationOf = (nodes: readonly object[], more: object = {}) => ({
  modelVersion: 0,
  productKey: 'CALENDAR',
  conversionKey: '',
  content: { nodes, settingSlots: [{ id: 0 }, { id: 1, default: null }] },
  placementRotation: 0,
  placementPosition: box,
  layoutRegion: box,
  ...more,
});
const labelWith = (settings: object) => ({
  ...label,
  settings: { ...label.settings, ...settings },
});
const labelIn = (look: object) => ({ ...label, textSettings: { ...textSettings, ...look } });

describe('the file of a grid', () => {
  it('keeps what it says, and drops what nobody knows', () => {
    const configuration = configurationOf([rect, label, holidayList]);
    const parsed = v.parse(CalendariumV2ConfigurationSchema, { ...configuration, comment: 'new' });
    expect(parsed).toEqual(configuration);
  });

  it.each([
    { fault: 'another version', file: configurationOf([], { modelVersion: 1 }) },
    { fault: 'an unknown node', file: configurationOf([{ ...rect, type: 'circle' }]) },
    { fault: 'an unknown field', file: configurationOf([labelWith({ fieldType: 12 })]) },
    { fault: 'a field by its name', file: configurationOf([labelWith({ fieldType: 'year' })]) },
    { fault: 'an unknown setting', file: configurationOf([labelIn({ textColor: { id: 6 } })]) },
    { fault: 'no colour for a border', file: configurationOf([{ ...rect, borderColor: null }]) },
    {
      fault: 'a list without its look',
      file: configurationOf([{ ...holidayList, textSetting: undefined }]),
    },
  ])('is refused for $fault', ({ file }) => {
    expect(v.is(CalendariumV2ConfigurationSchema, file)).toBe(false);
  });
});

const modelOf = (id: string, nameTranslationKey = `grid-${id}-all-bottom`) =>
  ({ id, nameTranslationKey, svgPosition: { ...box, rotation: 0 } }) as CalendariumModel;
const pageOf = (width: number, height: number) =>
  [{ contentLayoutType: 'PAGE', bounds: { width, height } }] as unknown as ContentLayout[];
const calendarWith = (width: number, height: number) =>
  newProductData(newProduct('CALENDAR'), {
    calendariums: [modelOf('classic'), modelOf('strip')],
    contentLayouts: pageOf(width, height),
  });
const calendar = calendarWith(200, 300);
const book = newProductData(newProduct('BOOK', {}, { type: 'book' }), {
  calendariums: [modelOf('classic')],
});

const classic: CalendariumReference = { type: 'old', calendariumModelId: 'classic' };

function start(files: Readonly<Record<string, unknown>> = {}) {
  const wtf = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: Logger, useValue: { wtf } },
      {
        provide: ProductDataRepository,
        useValue: { getProduct: () => Promise.resolve(calendar) },
      },
      {
        provide: StaticResourceService,
        useValue: {
          isAvailable: (id: string) => id.startsWith('grid-classic') || id.endsWith('-landscape'),
          getResourceUrl: (id: string) => Promise.resolve(`data:,${id}`),
          getJsonResourceContent: (id: string) => Promise.resolve(files[id]),
        },
      },
    ],
  });
  offerBundles(['b', 'a']);
  return { wtf, query: TestBed.inject(CalendariumQuery) };
}

function offerBundles(ids: readonly string[]): void {
  const files = ids.flatMap((id) => [
    fileOf(`${id}-preview`, 'PreviewImage'),
    fileOf(`${id}-json`, 'CalendariumJSON'),
  ]);
  const bundles = ids.map((id) => ({
    id,
    type: 'Calendarium' as const,
    status: 'ACTIVE' as const,
    categories: id === 'b' ? ['FRAMED'] : [],
    filesIds: [`${id}-preview`, `${id}-json`],
    mandatory: true,
    assetFileName: id,
    productKeyGlobs: [],
  }));
  const info = { bundles, files, categories: [] };
  TestBed.inject(OnDemandBundlesPersistor).updateStateForInitialResourceDownload(info);
}

const fileOf = (id: string, type: OnDemandFileType) => ({
  id,
  type,
  url: '',
  size: 1,
  version: 1,
  mimeType: 'image/png',
});

describe('the grids of a product', () => {
  it('are its own, then those that came as bundles', () => {
    const { query } = start();
    const product = signal(calendar);
    const offered = query.availableCalendariumsFor(product);
    const bundles = [
      { type: 'new', bundleId: 'a' },
      { type: 'new', bundleId: 'b' },
    ];
    expect(offered()).toEqual([classic, { type: 'old', calendariumModelId: 'strip' }, ...bundles]);
    product.set(book);
    expect(offered()).toEqual(bundles);
  });

  it('have names of their own, or that of their category, or a number', () => {
    const { query } = start();
    const named = query.namedCalendariums(
      query.availableCalendariumsFor(signal(calendar))(),
      calendar.calendariums,
    );
    expect(named.map(({ name, number }) => `${number} ${name}`)).toEqual([
      '1 grid-classic-all-bottom',
      '2 grid-strip-all-bottom',
      '3 CALENDAR.GRID.NUMBERED',
      '4 ON_DEMAND_RESOURCES.CATEGORIES.FRAMED',
    ]);
  });

  it('are described by the product or by their bundle, unless that is for another product', async () => {
    const foreign = configurationOf([rect], { productKey: 'OTHER' });
    const { query, wtf } = start({ 'a-json': configurationOf([rect]), 'b-json': foreign });
    const fetch = (bundleId: string) =>
      query.fetchCalendariumConfiguration({ type: 'new', bundleId }, calendar);
    expect(await query.fetchCalendariumConfiguration(classic, calendar)).toBe(
      calendar.calendariums[0],
    );
    expect(await fetch('a')).toEqual({ ...configurationOf([rect]), bundleId: 'a' });
    expect(await fetch('b')).toBeUndefined();
    expect(await query.fetchCalendariumV2Configuration('b')).toEqual(foreign);
    expect(await fetch('gone')).toBeUndefined();
    expect(wtf).not.toHaveBeenCalled();

    expect(await query.fetchCalendariumConfiguration(classic, book)).toBeUndefined();
    expect(wtf.mock.lastCall).toContain(
      'Tried to get a legacy calendarium on non calendar product',
    );
  });

  it('are found again by the id that a project keeps', async () => {
    const { query } = start();
    const require = (id: string) => query.requireLegacyCalendariumModelById('CALENDAR', id);
    expect(await require('strip')).toBe(calendar.calendariums[1]);
    await expect(require('gone')).rejects.toThrow("Expected 'val' to be defined");
  });

  it('are told in the log when their file is damaged', async () => {
    const { query, wtf } = start({ 'a-json': { modelVersion: 0 } });
    expect(await query.fetchCalendariumV2Configuration('a')).toBeUndefined();
    expect(wtf.mock.lastCall).toEqual(
      expect.arrayContaining(['Failed to parse calendarium data', 'a-json']),
    );
  });

  it.each([
    { wanted: 'grid-strip-all-bottom', found: 'strip' },
    { wanted: 'grid-strip-landscape-bottom', found: 'strip' },
    { wanted: 'grid-strip-all-side', found: 'strip' },
    { wanted: 'grid-planner-all-bottom', found: 'classic' },
  ])('hold $found for $wanted of another', ({ wanted, found }) => {
    expect(findProductCalendarium({ nameTranslationKey: wanted }, calendar).id).toBe(found);
  });
});

@Component({
  imports: [CalendariumSelectionComponent],
  template: `
    <lv-calendarium-selection
      [availableCalendariums]="available"
      [legacyCalendariums]="product().calendariums"
      [product]="product()"
      [(selectedCalendarium)]="selected"
    />
  `,
})
class Owner {
  readonly product = signal(calendar);
  readonly selected = signal<CalendariumReference | undefined>({ type: 'new', bundleId: 'a' });
  readonly available: readonly CalendariumReference[] = [
    classic,
    { type: 'old', calendariumModelId: 'strip' },
    { type: 'new', bundleId: 'a' },
  ];
}

describe('the choice of a grid', () => {
  async function show() {
    start();
    const fixture = TestBed.createComponent(Owner);
    const element = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    return {
      owner: fixture.componentInstance,
      settle: () => fixture.whenStable(),
      tiles: () => [...element.querySelectorAll('button')],
      pictures: () => [...element.querySelectorAll('img')].map(({ src }) => src.split(',')[1]),
    };
  }

  it('names every grid, tells which is chosen and chooses another', async () => {
    const { owner, tiles, settle } = await show();
    const names = tiles().map((tile) => tile.ariaLabel);
    expect(names).toEqual([
      'grid-classic-all-bottom',
      'grid-strip-all-bottom',
      'CALENDAR.GRID.NUMBERED',
    ]);
    const chosen = () => tiles().map((tile) => tile.ariaPressed);
    expect(chosen()).toEqual(['false', 'false', 'true']);
    tiles()[0]?.click();
    await settle();
    expect(chosen()).toEqual(['true', 'false', 'false']);
    expect(owner.selected()).toEqual(classic);
  });

  it.each([
    { width: 200, height: 300, classicShape: '', stripShape: '' },
    { width: 200, height: 200, classicShape: '-square', stripShape: '' },
    { width: 210, height: 200, classicShape: '-square', stripShape: '-landscape' },
    { width: 210, height: 199, classicShape: '-landscape', stripShape: '-landscape' },
  ])('shows grids on a page of $width by $height', async (page) => {
    const { owner, pictures, settle } = await show();
    owner.product.set(calendarWith(page.width, page.height));
    await settle();
    expect(pictures()).toEqual([
      `grid-classic-all-bottom-preview${page.classicShape}`,
      `grid-strip-all-bottom-preview${page.stripShape}`,
      'a-preview',
    ]);
  });
});
