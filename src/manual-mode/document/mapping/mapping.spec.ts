import { TestBed } from '@angular/core/testing';
import { mapValues } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { pageChildren } from '@/canvas/document/page-nodes';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { Degree, PX } from '@/core/geometry/units';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { defaultSimpleBorder } from '@/model/image-placement';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type { PageBasedProjectModel, PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { newCatalogue } from '@/products/testing/catalogue-fixture';
import { startProducts } from '@/products/testing/start-products';
import {
  type OnDemandBundleState,
  OnDemandBundlesStore,
} from '@/resources/on-demand/on-demand-bundles-store';
import {
  at,
  backgroundNode,
  newDocument,
  newNode,
  photoNode,
  textNode,
} from '../../testing/documents';
import { book, poster } from '../../testing/hand-made-products';
import { galleryPhotos } from '../../testing/open-document';
import type { ManualModeData } from '../state';
import { backendToManualMode, type MappingContext } from './backend-to-manual-mode';
import { ManualModeToBackendQuery } from './manual-mode-to-backend-query';
import { ABOVE_ALL, BELOW_ALL, IDENTITY_TRANSFORM, UNCHANGEABLE } from './placement-mapping';

const grid = (id: string): CalendariumModel => ({
  id,
  svgTemplateId: `${id}.svg`,
  nameTranslationKey: id,
  specialDaysMaxCharsPerLine: 12,
  innerPageLayoutRegionSetId: '',
  svgPosition: { ...at(100, 150), rotation: 0 },
});

/** A cover and two months. */
const calendar: ProductData = {
  ...book,
  key: 'CALENDAR',
  type: 'calendar',
  calendariums: [grid('classic'), grid('modern')],
};

const context: MappingContext = {
  textDefaults: {
    fontFamily: 'serif',
    fontSize: PX(16),
    textColor: '#102030',
    textAlign: 'left',
    bold: false,
    italic: false,
    underline: false,
  },
  predefinedLayouts: new Map(),
};

const gridNode = (id: string, model: string) =>
  newNode(
    id,
    {
      type: 'calendarium-resource',
      calendariumSettings: DEFAULT_CALENDAR_COLORS,
      calendariumData: {
        svgTemplateId: `${model}.svg`,
        calendariumModelId: model,
        specialDaysMaxCharsPerLine: 12,
        calendariumModelNameTranslationKey: model,
      },
    },
    {
      position: at(100, 150),
      zIndex: ABOVE_ALL,
      selectable: false,
      modificationFlags: UNCHANGEABLE,
    },
  );

beforeEach(async () => {
  const products = [poster, book, calendar];
  await startProducts({ catalogue: newCatalogue({ products }), productData: products });
  const bundles = ['paper', 'star', 'grid'].map((id) => ({ id, files: [{ id: `${id}.svg` }] }));
  TestBed.inject(OnDemandBundlesStore).set(bundles as unknown as OnDemandBundleState[]);
});

const store = (document: ManualModeData, photos = galleryPhotos) =>
  TestBed.inject(ManualModeToBackendQuery).manualModeToBackend(document, photos, []);

const withFeatures = (document: ManualModeData, featureData: object): ManualModeData => ({
  ...document,
  app: { ...document.app, metadata: { ...document.app.metadata, featureData } },
});

const placedOn = ({ nodes, app }: ManualModeData, page: number) =>
  pageChildren(nodes, app.pages[page] ?? '');

/** With all that a kind of node can have, in the order in which they are drawn. */
function everything(): ManualModeNode[] {
  const turned = { rotation: Degree(30), position: at(60, 50, 80, 30) };
  const colour = backgroundNode('colour', '#fff000');
  const photo = photoNode('photo', 'lake', { ...turned, zIndex: 3 });
  const behind = photoNode('behind', 'boat', { zIndex: BELOW_ALL });
  const fixed = { zIndex: BELOW_ALL, modificationFlags: UNCHANGEABLE };
  const slot = { zIndex: 4, layoutObjectIdentifier: 'slot' };
  const spine = { zIndex: ABOVE_ALL, layoutObjectIdentifier: SPINE_TEXT_ID };
  const movable = { ...UNCHANGEABLE, movable: true };
  return [
    { ...colour, common: { ...colour.common, zIndex: BELOW_ALL } },
    newNode(
      'paper',
      {
        type: 'background-image-resource',
        bundleId: 'paper',
        transformation: { ...IDENTITY_TRANSFORM, scaleX: 2, scaleY: 2 },
        position: 'Left',
        opacity: 0.5,
      },
      fixed,
    ),
    {
      ...behind,
      custom: {
        ...behind.custom,
        position: 'Right' as const,
        wasDoublePageImageInAutomaticMode: true,
      },
    },
    { ...photo, custom: { ...photo.custom, opacity: 0.4, borderStyle: defaultSimpleBorder } },
    photoNode('frame', undefined, slot),
    textNode('text', 'Sommer', { ...turned, zIndex: 5 }, ['RaisedPrintAddOn']),
    newNode(
      'star',
      { type: 'clipart-resource', bundleId: 'star', customColors: ['#ff0000'] },
      { zIndex: 6, modificationFlags: movable },
    ),
    newNode('spine', { type: 'spine-text', content: '<p>Sommer</p>' }, spine),
  ];
}

describe('a project that was stored', () => {
  it('has everything on its pages as it was', async () => {
    const nodes = everything();
    const stored = await store(newDocument(book, [nodes]));
    const opened = backendToManualMode(stored, book, context);
    expect(placedOn(opened, 0)).toEqual(nodes);
    expect(opened.app.pages).toEqual(['page-0', 'page-1', 'page-2']);
  });

  it('loses nothing when the regions of its pages have other names by now', async () => {
    const nodes = everything();
    const stored = await store(newDocument(book, [nodes]));
    const pages = stored.pages.map((page) => ({ ...page, designRegionId: 'retired' }));
    expect(placedOn(backendToManualMode({ ...stored, pages }, book, context), 0)).toEqual(nodes);
  });

  it('has turned texts where they were, also those stored with room on one side alone', async () => {
    const position = at(60, 50, 80, 30);
    const raised = '<span style="font-size: 60px; line-height: 0.5">Sommer</span>';
    const text = textNode('text', raised, { position, rotation: Degree(30) });
    const stored = await store(newDocument(poster, [[text]]));
    const padding = { top: 8, right: 0, bottom: 0, left: 0 };
    const older = {
      ...stored,
      resources: stored.resources.map((resource) => ({ ...resource, padding })),
      pageResources: stored.pageResources.map((place) => ({
        ...place,
        framePlacement: at(60, 46, 80, 38),
      })),
    } as PageBasedProjectModel;
    expect(stored.pageResources[0]?.framePlacement?.height).toBeGreaterThan(30);
    for (const project of [stored, older]) {
      const [opened] = placedOn(backendToManualMode(project, poster, context), 0);
      expect(opened?.common.position).toEqual(
        mapValues(position, (length) => expect.closeTo(length) as number),
      );
    }
  });

  it('remembers what its features do', async () => {
    const featureData = {
      text: { fontFamily: 'lv-Lora', fontSize: 20, textAlign: 'center', bold: true, italic: false },
      rotatePage: { rotation: 90 },
      raisedPrint: { isRaisedPrintDefault: true },
      smartLayout: {
        'page-1': [
          {
            regionDistinctionType: 'Left',
            enabled: true,
            spaceBetweenImages: 'LAYOUT.SPACE_BETW_IMGS.2',
            forceApply: false,
          },
        ],
      },
    };
    const stored = await store(withFeatures(newDocument(poster), featureData));
    const { metadata } = backendToManualMode(stored, poster, context).app;
    expect(metadata.featureData).toMatchObject(featureData);
  });

  it('has each of its own colours once, written like those of its backgrounds', async () => {
    const customColors = ['#AB12CD', '#102030', '#ab12cd'];
    const stored = { ...(await store(newDocument(poster))), customColors };
    const { metadata } = backendToManualMode(stored, poster, context).app;
    expect(metadata.customColors).toEqual(['#ab12cd', '#102030']);
  });

  it('keeps photos that lie nowhere, and those of equal texts share a picture', async () => {
    const texts = ['a', 'b'].map((id) => textNode(id, 'Sommer'));
    const { resources, pageResources } = await store(newDocument(poster, [texts]));
    expect(resources.map(({ type }) => type)).toEqual([
      'richTextProjectResource',
      ...galleryPhotos.map(({ type }) => type),
    ]);
    expect(pageResources.map(({ id }) => id)).toEqual(['a', 'b']);
  });

  it('is stored without a connection, though nobody can tell how far its texts reach', async () => {
    vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('offline'));
    const written = textNode('text', '<span style="font-family: lv-Lora">Sommer</span>');
    const document = newDocument(poster, [[written]]);
    const ordered = expect(TestBed.inject(TextOverflow).requireMeasured(document.nodes)).rejects;
    const { resources } = await store(document, []);
    expect(resources).toMatchObject([{ content: expect.stringContaining('Sommer') }]);
    await ordered.toMatchObject({ status: 0 });
  });

  it('is stored with designs that the shop no longer has, which undo brings back', async () => {
    TestBed.inject(OnDemandBundlesStore).set([]);
    const grid = { calendariumBundleId: 'gone', userSpecifiedSettings: [] };
    const nodes = [...everything(), newNode('grid', { type: 'calendarium-v2', ...grid })];
    const calendarium = { startDate: '2027-01-01', holidays: [], personalDays: [] };
    const stored = await store(withFeatures(newDocument(calendar, [[], nodes]), { calendarium }));
    const bundles = stored.resources.map((each) => ('bundleId' in each ? each.bundleId : ''));
    expect(bundles).toEqual(expect.arrayContaining(['paper', 'star', 'gone']));
  });

  it('keeps all that only other versions of the application know', async () => {
    const nodes = [...everything(), gridNode('grid', 'classic')];
    const days = { startDate: '2027-01-01', holidays: [], personalDays: [] };
    const stored = await store(withFeatures(newDocument(calendar, [nodes]), { calendarium: days }));
    const future = { later: { any: ['thing'] } };
    const extended = <Stored extends object>(records: readonly Stored[]) =>
      records.map((record) => ({ ...record, ...future }));
    const newer = {
      ...stored,
      ...future,
      pages: extended(stored.pages),
      pageResources: extended(stored.pageResources),
      resources: extended(stored.resources),
      featureData: { ...stored.featureData, ...future },
    };
    const photos = newer.resources.filter((each) => each.type === 'photoProjectResource');
    const again = await store(backendToManualMode(newer, calendar, context), photos);
    expect({ ...again, lastModifiedDate: undefined }).toEqual({
      ...newer,
      lastModifiedDate: undefined,
      // Nobody can use a frame's record without a photo.
      resources: newer.resources.map((resource) =>
        resource.type === 'placeHolderProjectResource' ? expect.anything() : resource,
      ),
    });
  });
});

describe('a calendar', () => {
  const days = { startDate: '2026-12-10', holidays: [], personalDays: [] };

  it('shows the months in the order of its pages, wherever those came from', async () => {
    const months = [[], [gridNode('later', 'classic')], [gridNode('first', 'classic')]];
    const document = withFeatures(newDocument(calendar, months), { calendarium: days });
    const pages = ['page-0', 'page-2', 'page-1'];
    const { resources } = await store({ ...document, app: { ...document.app, pages } });
    const [december, january] = resources;
    expect(december).toMatchObject({ year: 2026, month: 11 });
    expect(january).toMatchObject({ year: 2027, month: 0 });
  });

  it('keeps a grid on each month when its product has others by now', async () => {
    const months = [[], [gridNode('first', 'retired')]];
    const stored = await store(withFeatures(newDocument(calendar, months), { calendarium: days }));
    const [node] = placedOn(backendToManualMode(stored, calendar, context), 1);
    expect(node?.custom).toMatchObject({ calendariumData: { calendariumModelId: 'classic' } });
  });
});

describe('a stored project', () => {
  const place: PageResource = {
    id: 'place',
    resourceId: 'title',
    framePlacement: at(200, 100, 10, 180),
    frameRotation: 0,
    layoutObjectIdentifier: SPINE_TEXT_ID,
    imageTransform: IDENTITY_TRANSFORM,
    imageStyle: { filters: [] },
    isSelected: true,
    tags: [],
    addOns: [],
    modificationFlags: ['NonDeletable'],
  };
  const title: StoredResource = {
    id: 'title',
    type: 'simpleTextProjectResource',
    mimeType: 'image/png',
    text: 'Sommer am See',
    fontName: 'serif',
    textColor: '#aa0000',
    rotation: 270,
  };
  const layout = { id: 'start', resources: [], pageResources: [place] };
  const withSpine: ProductData = {
    ...book,
    contentLayouts: book.contentLayouts.map((each) =>
      each.id === 'cover' ? { ...each, defaultPredefinedLayout: 'start' } : each,
    ),
  };
  const spineContext = {
    textDefaults: { ...context.textDefaults, fontSize: PX(30) },
    predefinedLayouts: new Map([['start', layout]]),
  };

  it('gets a text that fits its spine, empty or with the title that an automatic book had', async () => {
    const stored = await store(newDocument(book));
    const spineOf = (project: PageBasedProjectModel) =>
      placedOn(backendToManualMode(project, withSpine, spineContext), 0)[0];
    expect(spineOf(stored)).toMatchObject({
      common: { position: place.framePlacement, modificationFlags: { deletable: false } },
      custom: {
        type: 'spine-text',
        content: expect.stringMatching(/color: rgb\(16, 32, 48\).*font-size: 25px/),
      },
    });
    const [cover, ...pages] = stored.pages;
    const converted = {
      ...stored,
      pages: [{ ...cover, resources: [place.id] }, ...pages],
      resources: [title],
      pageResources: [place],
    } as PageBasedProjectModel;
    expect(spineOf(converted)).toMatchObject({
      id: place.id,
      custom: { type: 'spine-text', content: expect.stringContaining('Sommer am See') },
    });
  });

  it('has its title as a text that fits the same box', async () => {
    const stored = await store(newDocument(poster));
    const onPoster = { ...place, layoutObjectIdentifier: undefined };
    const project = {
      ...stored,
      pages: stored.pages.map((page) => ({ ...page, resources: [place.id] })),
      resources: [title],
      pageResources: [onPoster],
    };
    const [text] = placedOn(backendToManualMode(project, poster, context), 0);
    const { rotation, position } = text?.common ?? {};
    expect([rotation, position?.width]).toEqual([270, 180]);
    expect(position?.height).toBeGreaterThan(6);
    expect(position?.height).toBeLessThan(15);
  });

  it('opens only with its own product and as many pages as that has', async () => {
    const stored = await store(newDocument(book));
    expect(() => backendToManualMode(stored, poster, context)).toThrow('are different');
    const shorter = { ...book, contentAreas: book.contentAreas.slice(0, 2) };
    expect(() => backendToManualMode(stored, shorter, context)).toThrow('Current: 3 Allowed: 2');
  });
});
