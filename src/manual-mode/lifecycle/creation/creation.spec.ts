import { TestBed } from '@angular/core/testing';
import { provideCalendar } from '@/calendar/provide-calendar';
import { CalendarStartDateDialogComponent } from '@/calendar/start-date/start-date-dialog';
import { calendar as anyCalendar } from '@/calendar/testing/calendar-device';
import { isAnyCalendariumNode, isFramePhotoNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { yearMonthDate } from '@/model/calendar-tables';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import { ManualModeInitializeEmptyProjectService } from '@/products/design-mode/manual-mode-start';
import {
  AUTO_FULL_SIZE_IMAGE_PLACEMENT,
  BACKGROUND,
  BORDERS,
  CALENDARIUM,
  PROJECT_NAVIGATION,
  TEXT,
} from '@/products/features/feature-names';
import { provideFeatureHandlers } from '@/products/features/provide-feature-handlers';
import { CommonShoppingCartService } from '@/projects/checkout/common-shopping-cart-service';
import { newPagedProjectDevice, newPhotos } from '@/projects/testing/paged-project-device';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { FontMetadataStore } from '@/resources/fonts/font-metadata-store';
import { sampleFont } from '@/resources/testing/sample-font';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ManualModeQuery } from '../../document/query';
import { provideManualMode, provideManualModeOpening } from '../../provide-manual-mode';
import { at, newDocument, photoNode, withAddress } from '../../testing/documents';
import { book, poster } from '../../testing/hand-made-products';
import { withPhotosPlaced } from './photos-on-new-pages';

const filledPoster = { ...poster, allowedFeatures: [AUTO_FULL_SIZE_IMAGE_PLACEMENT] };

const calendar = {
  ...anyCalendar,
  allowedFeatures: [CALENDARIUM, TEXT, BORDERS, PROJECT_NAVIGATION, BACKGROUND],
};

const simpleCalendar = { ...calendar, key: 'SIMPLE', allowedFeatures: [CALENDARIUM] };

const device = newPagedProjectDevice({
  products: [filledPoster, calendar, simpleCalendar],
  otherResources: { 'predefined-colors': [], 'grid-drawing': {} },
  providers: [
    provideCalendar(),
    provideManualMode(),
    provideManualModeOpening(),
    provideFeatureHandlers(),
    { provide: CommonShoppingCartService, useValue: {} },
  ],
});

const font = sampleFont('lv-Roboto');

const query = () => TestBed.inject(ManualModeQuery);
const begin = (productKey: string) =>
  TestBed.inject(ManualModeInitializeEmptyProjectService).createEmptyProject(productKey, []);

/** What lies on each page. */
const contents = () =>
  query()
    .persistedData()
    .app.pages.map((id) => pageChildren(query().nodes(), id));

describe('a new design', () => {
  beforeEach(async () => {
    await device.start({ provide: FontMetadataQuery, useClass: FontMetadataQuery });
    TestBed.inject(FontMetadataStore).update({ fonts: [font], defaultFont: font, loading: false });
  });

  it('has the photos that were chosen for it, the first on its page', async () => {
    const resources = newPhotos(2);
    const service = TestBed.inject(ProjectCreatorService);
    const route = await service.createProject({
      product: filledPoster,
      addons: [],
      resources,
      withAi: false,
    });
    expect(route).toEqual(['manual-mode']);
    const placed = contents().map((nodes) =>
      nodes.filter(isFramePhotoNode).map(({ custom }) => custom.projectPageResource.resourceId),
    );
    expect(placed).toEqual([[resources[0]?.id]]);
    expect(TestBed.inject(ProjectPhotosQuery).allResources()).toHaveLength(2);
    expect(query().hasUnsavedChanges()).toBe(true);
  });

  it('without photos has nothing yet that could be lost', async () => {
    expect(await begin(filledPoster.key)).toBe(DialogOutcome.Success);
    expect(query().metadata().productKey).toBe(filledPoster.key);
    expect(contents().map((nodes) => nodes.map(({ custom }) => custom))).toMatchObject([
      [{ type: 'background-color-resource', color: '#ffffff' }],
    ]);
    expect(query().hasUnsavedChanges()).toBe(false);
  });

  it('of a calendar has a grid for each month from the chosen one on', async () => {
    device.dialogs.expect(CalendarStartDateDialogComponent, () => yearMonthDate(2027, 10));
    expect(await begin(calendar.key)).toBe(DialogOutcome.Success);
    const grids = contents().map((nodes) => nodes.filter(isAnyCalendariumNode));
    expect(grids.map(({ length }) => length)).toEqual([0, ...Array.from({ length: 12 }, () => 1)]);
    expect(grids[1]).toMatchObject([
      { custom: { calendariumSettings: { backgroundColor: '#ffffff' } } },
    ]);
    const { calendarium } = query().metadata().featureData;
    expect(query().hasUnsavedChanges()).toBe(false);
    expect(calendarium?.startDate).toBe(yearMonthDate(2027, 10));
  });

  it('tells of no loss where the product can do little', async () => {
    device.dialogs.expect(CalendarStartDateDialogComponent, () => yearMonthDate(2027, 10));
    expect(await begin(simpleCalendar.key)).toBe(DialogOutcome.Success);
    expect(query().metadata().enabledFeatures).toEqual([CALENDARIUM]);
  });

  it('is not begun when the customer steps back from the first month', async () => {
    device.dialogs.expect(CalendarStartDateDialogComponent, () => undefined);
    expect(await begin(calendar.key)).toBe(DialogOutcome.Cancel);
    expect(query().projectId()).toBe('');
  });
});

it('fills the frames of the pages from the top, as far as the photos reach', () => {
  const document = newDocument(book, [
    [photoNode('below', undefined, { position: at(100, 150) }), photoNode('above')],
    [photoNode('taken', 'lake')],
    [photoNode('next'), photoNode('empty', undefined, { position: at(100, 150) })],
  ]);
  const photoIds = ['first', 'second', 'third'];
  const nodes = withPhotosPlaced(document, { photoIds, coversPages: false });
  const placed = [...nodes.values()]
    .filter(isFramePhotoNode)
    .map(({ id, custom }) => [id, custom.projectPageResource.resourceId]);
  expect(Object.fromEntries(placed)).toEqual({
    above: 'first',
    below: 'second',
    taken: 'lake',
    next: 'third',
    empty: undefined,
  });
});

it('covers each page with a photo, but not the side of a card for the address', () => {
  const document = withAddress(newDocument(book), 'page-1');
  const nodes = withPhotosPlaced(document, { photoIds: ['lake', 'boat'], coversPages: true });
  const placed = document.app.pages.map((id) =>
    pageChildren(nodes, id)
      .filter(isFramePhotoNode)
      .map(({ custom }) => custom.projectPageResource.resourceId),
  );
  expect(placed).toEqual([['lake'], [], ['boat']]);
});
