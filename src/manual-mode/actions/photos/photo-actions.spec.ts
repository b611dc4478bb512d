import { TestBed } from '@angular/core/testing';
import { range, sortBy } from 'es-toolkit';
import type { ManualModeNode, PhotoNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { CornerRect } from '@/core/geometry/geometry';
import { centerRectToCornerRect, rectIntersection } from '@/core/geometry/rectangles';
import { Degree, MM } from '@/core/geometry/units';
import { type Border, BorderType } from '@/model/image-placement';
import { DesignedBorderService } from '@/photos/design-pictures/designed-border-service';
import { AUTO_FULL_SIZE_IMAGE_PLACEMENT } from '@/products/features/feature-names';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModePageQuery } from '../../document/page-query';
import { ProjectPhotosQuery } from '../../document/project-photos';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { ManualModeQuery } from '../../document/query';
import { newSmartLayoutSetting } from '../../smart-layout/smart-layout-settings';
import {
  at,
  backgroundNode,
  newDocument,
  newNode,
  photoNode,
  textNode,
  withAddress,
  withFeatures,
} from '../../testing/documents';
import { book, poster } from '../../testing/hand-made-products';
import { galleryPhotos, openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { RemoveAction } from '../clipboard/clipboard-actions';
import { AddPhotosAction, type AddPhotosArgs } from './add-photos-action';
import { AddPlaceholderAction, type AddPlaceholderArgs } from './add-placeholder-action';
import { RemovePhotosGalleryAction } from './remove-photos-gallery-action';
import { RotatePhotosAction } from './rotate-photos-action';

const wood: Border = { type: BorderType.COMPLEX, width: 0, color: '', borderBundleId: 'wood' };
const event = { source: AnalyticsEventSource.SIDEBAR };

function photosOnPage(): PhotoNode[] {
  const { nodes } = TestBed.inject(ManualModeQuery);
  const { selectedPageId } = TestBed.inject(ManualModePageQuery);
  return pageChildren(nodes(), selectedPageId()).filter(isPhotoNode);
}

const shown = (nodes = photosOnPage()) =>
  nodes.map(({ custom }) => custom.projectPageResource.resourceId);
const centers = (nodes = photosOnPage()) =>
  nodes.map(({ common: { position } }) => [position.centerX, position.centerY]);

function add(args: Partial<AddPhotosArgs> = {}): void {
  const all = { photoResources: galleryPhotos, onlyReplace: false, ...args };
  void TestBed.inject(AddPhotosAction).__execute(event, all);
}

const addPlaceholder = async (args: AddPlaceholderArgs) =>
  TestBed.inject(AddPlaceholderAction).__execute(event, args);

const boxesOf = (nodes: readonly ManualModeNode[]) =>
  nodes.map(({ common }) => centerRectToCornerRect(boxAround(common)));

function overlapping(nodes: readonly ManualModeNode[]) {
  const boxes = boxesOf(nodes);
  return boxes.filter((box, index) =>
    boxes.slice(index + 1).some((other) => rectIntersection(box, other)),
  );
}

/** By which sizes are rounded. */
const PIXEL = 0.1;

function isOnPage({ topLeft, bottomRight }: CornerRect, width = 200): boolean {
  return Math.min(topLeft.x, topLeft.y, width - bottomRight.x, 200 - bottomRight.y) > -PIXEL;
}

it('places photos beside those that are there, also one alone', () => {
  openDocument(newDocument(poster, [[photoNode('first', 'hill', { position: at(150, 150) })]]));
  add();
  add({ photoResources: galleryPhotos.slice(0, 1) });
  expect(shown()).toEqual(['hill', 'lake', 'boat', 'hill', 'lake']);
  expect(overlapping(photosOnPage())).toEqual([]);
  expect(photosOnPage().map(({ common }) => common.zIndex)).toEqual([0, 1, 2, 3, 4]);

  TestBed.inject(ManualModeHistory).undo();
  expect(shown()).toEqual(['hill', 'lake', 'boat', 'hill']);
});

it.each([
  { where: 'a poster', product: poster, left: 0 },
  { where: 'the front of a cover', product: book, left: 200 },
])('spreads many photos over $where, clear of its title', ({ product, left }) => {
  const title = textNode('title', 'Summer', { position: at(left + 60, 100) });
  openDocument(newDocument(product, [[title]]));
  add({ photoResources: range(6).flatMap(() => galleryPhotos) });
  expect(photosOnPage()).toHaveLength(18);
  expect(Math.min(...boxesOf(photosOnPage()).map(({ topLeft }) => topLeft.x))).toBeGreaterThan(
    left,
  );
  expect(overlapping([...photosOnPage(), title])).toEqual([]);
});

it('places one photo after the other on a photo that fills the page, clear of its title', () => {
  const ground = photoNode('ground', 'hill', { position: at(100, 100, 200, 200) });
  const title = textNode('title', 'Summer', { position: at(60, 60) });
  openDocument(newDocument(poster, [[ground, title]]));
  range(4).forEach(() => add({ photoResources: galleryPhotos.slice(0, 1) }));
  const [, ...added] = photosOnPage();
  expect(added).toHaveLength(4);
  expect(overlapping([...added, title])).toEqual([]);
});

it.each([
  { where: 'at the side of a turned page', position: at(185, 100, 110, 18), rotation: -90 },
  { where: 'at the top', position: at(100, 15, 160, 20), rotation: 0 },
  { where: 'across the middle', position: at(100, 100, 190, 20), rotation: 0 },
])('keeps a headline $where clear of all photos, however full the page is', (headline) => {
  const { position, rotation } = headline;
  const title = textNode('title', 'Summer', { position, rotation: Degree(rotation) });
  openDocument(newDocument(poster, [[title]]));
  TestBed.inject(ManualModeFeatureDataPersistor).setPageRotation(Degree(0 - rotation));
  range(6).forEach(() => add({ photoResources: range(4).flatMap(() => galleryPhotos) }));
  range(40).forEach(() => add({ photoResources: galleryPhotos.slice(0, 1) }));
  const photos = photosOnPage();
  expect(photos).toHaveLength(6 * 12 + 40);
  expect(photos.filter((photo) => overlapping([photo, title]).length > 0)).toEqual([]);
  expect(boxesOf(photos).filter((box) => !isOnPage(box))).toEqual([]);
  const places = centers(photos).map((center) => center.map((each) => each?.toFixed(1)).join());
  expect(new Set(places).size).toBe(photos.length);
});

it('lays a photo that is dropped on a sticker and its text below them, but not below the ground', () => {
  const sticker = { type: 'clipart-resource', bundleId: 'star', customColors: [] } as const;
  const ground = newNode('ground', sticker, { position: at(100, 100, 190, 190) });
  const star = newNode('star', sticker, { position: at(60, 60, 30, 30), zIndex: 1 });
  const label = textNode('label', 'Hello', { position: at(70, 60, 10, 10), zIndex: 2 });
  openDocument(newDocument(poster, [[ground, star, label]]));
  add({
    photoResources: galleryPhotos.slice(0, 1),
    dropped: { position: { x: MM(40), y: MM(60) } },
  });
  const { nodes } = TestBed.inject(ManualModeQuery);
  const stack = sortBy(pageChildren(nodes(), 'page-0'), [({ common }) => common.zIndex]);
  expect(stack.map(({ id }) => id)).toEqual(['ground', photosOnPage()[0]?.id, 'star', 'label']);
});

const corner = { position: { x: MM(190), y: MM(190) } };

it.each([
  { what: '20 photos at a time come', product: poster, times: 6, atOnce: 20 },
  { what: '20 photos at a time come to a spread', product: book, page: 1, times: 6, atOnce: 20 },
  { what: 'one photo after the other comes', product: poster, times: 60, atOnce: 1 },
  {
    what: 'photos are dropped at its corner',
    product: poster,
    times: 1,
    atOnce: 40,
    dropped: corner,
  },
])('keeps all photos in sight on a full page when $what', ({ product, page = 0, ...steps }) => {
  const { times, atOnce, dropped } = steps;
  const document = newDocument(product);
  openDocument({ ...document, app: { ...document.app, selectedPage: `page-${page}` } });
  const photoResources = range(atOnce).flatMap(() => galleryPhotos.slice(0, 1));
  range(times).forEach(() => add({ photoResources, ...(dropped && { dropped }) }));

  const photos = photosOnPage();
  const places = centers(photos).map((center) => center.map(Math.round).join());
  expect(new Set(places).size).toBe(times * atOnce);
  const width = product === book ? 400 : 200;
  expect(boxesOf(photos).filter((box) => !isOnPage(box, width))).toEqual([]);
  const fold = product === book ? 200 : Infinity;
  const inFold = ({ topLeft, bottomRight }: CornerRect) => topLeft.x < fold && bottomRight.x > fold;
  expect(boxesOf(photos).filter(inFold)).toEqual([]);
});

it('begins on the front of a cover', () => {
  const frames = [100, 300].map((x) => photoNode(`${x}`, undefined, { position: at(x, 100) }));
  openDocument(newDocument(book, [frames]));
  add();
  expect(shown()).toEqual(['boat', 'lake', 'hill']);
  expect(centers().at(-1)?.[0]).toBe(300);
  expect(overlapping(photosOnPage())).toEqual([]);
});

it('fills empty frames first, and hides none of the other photos behind another', () => {
  const frame = photoNode('frame', undefined, { position: at(100, 150) });
  openDocument(newDocument(poster, [[frame]]));
  add();
  expect(shown()).toEqual(['lake', 'boat', 'hill']);
  expect(centers()[0]).toEqual([100, 150]);
  expect(overlapping(photosOnPage())).toEqual([]);
  TestBed.inject(ManualModeHistory).undo();
  add({ onlyReplace: true });
  expect(shown()).toEqual(['lake']);
});

it.each([1, 7])('leaves the address of a postcard free when %i photos are added', (count) => {
  const document = withFeatures(newDocument(poster), AUTO_FULL_SIZE_IMAGE_PLACEMENT);
  openDocument(withAddress(document, 'page-0'));
  add({ photoResources: range(count).flatMap(() => galleryPhotos.slice(0, 1)) });
  expect(photosOnPage()).toHaveLength(count);
  expect(Math.max(...boxesOf(photosOnPage()).map(({ bottomRight }) => bottomRight.x))).toBeLessThan(
    100,
  );
});

it('fills all places of a card, and keeps the photos selected that found none', () => {
  const { contentAreas } = poster;
  const card = { ...poster, contentAreas: [...contentAreas, ...contentAreas] };
  openDocument(newDocument(card, [[photoNode('front')], [photoNode('back')]]));
  const { selectedResources } = TestBed.inject(ProjectPhotosQuery);
  const usedIn = (id: string) => {
    const node = TestBed.inject(ManualModeQuery).nodes().get(id);
    return node && isPhotoNode(node) && node.custom.projectPageResource.resourceId;
  };
  add();
  expect(['front', 'back'].map(usedIn)).toEqual(['lake', 'boat']);
  expect(selectedResources().map(({ id }) => id)).toEqual(['hill']);
  add({ photoResources: selectedResources() });
  expect(shown()).toEqual(['lake', 'hill']);
});

it.each([
  {
    what: 'one photo goes into the frame',
    count: 1,
    expected: ['lake', undefined],
    last: [100, 100],
  },
  {
    what: 'several lie there',
    count: 2,
    expected: [undefined, undefined, 'lake', 'boat'],
    last: [30, 40],
  },
])('where photos are dropped, $what', ({ count, expected, last }) => {
  const [frame, other] = [photoNode('frame'), photoNode('other')];
  openDocument(newDocument(poster, [[frame, other]]));
  const dropped = { position: { x: MM(20), y: MM(30) }, frame };
  add({ photoResources: galleryPhotos.slice(0, count), dropped });
  expect(shown()).toEqual(expected);
  expect(centers().at(-1)).toEqual(last);
});

it('spreads many photos over the side of a spread on which they are dropped', () => {
  const document = newDocument(book);
  openDocument({ ...document, app: { ...document.app, selectedPage: 'page-1' } });
  const photoResources = range(7).flatMap(() => galleryPhotos);
  add({ photoResources, dropped: { position: { x: MM(390), y: MM(20) } } });
  expect(photosOnPage()).toHaveLength(21);
  expect(Math.min(...boxesOf(photosOnPage()).map(({ topLeft }) => topLeft.x))).toBeGreaterThan(200);
  expect(overlapping(photosOnPage())).toEqual([]);
});

it('replaces the photo that is selected, without its crop', () => {
  const photo = photoNode('photo', 'lake');
  openDocument(newDocument(poster, [[photo, photoNode('frame')]]));
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['photo']);
  void TestBed.inject(RotatePhotosAction).__execute(event, Degree(90));
  const rotation = () =>
    photosOnPage()[0]?.custom.projectPageResource.imageTransform.rotation.toFixed();
  expect(rotation()).toBe('90');
  add({ photoResources: galleryPhotos.slice(1, 2) });
  expect(shown()).toEqual(['boat', undefined]);
  expect(rotation()).toBe('0');
});

it('leaves a photo where it is that only the program has selected', () => {
  openDocument(newDocument(poster, [[photoNode('photo', 'lake')]]));
  TestBed.inject(ManualModeSelectionPersistor).suggest('photo');
  add({ photoResources: galleryPhotos.slice(1, 2) });
  expect(shown()).toEqual(['lake', 'boat']);
});

it('places photos upright on a turned page, in the order in which they are read there', () => {
  openDocument(newDocument(poster));
  TestBed.inject(ManualModeFeatureDataPersistor).setPageRotation(Degree(90));
  add({ photoResources: range(3).flatMap(() => galleryPhotos) });
  const photos = photosOnPage();
  expect(new Set(photos.map(({ common }) => common.rotation))).toEqual(new Set([-90]));
  const rowByRow = sortBy(photos, [
    ({ common }) => Math.round(common.position.centerX),
    ({ common }) => -common.position.centerY,
  ]);
  expect(photos).toEqual(rowByRow);
});

it('gives each photo to the emptier side of a spread that is laid out by itself', () => {
  const present = photoNode('present', 'lake', { position: at(100, 100) });
  openDocument(newDocument(book, [[present]]));
  for (const side of ['Left', 'Right'] as const) {
    const setting = newSmartLayoutSetting(side, true);
    TestBed.inject(ManualModeFeatureDataPersistor).setSmartLayoutState('page-0', setting);
  }
  add();
  expect(centers().map(([x]) => x)).toEqual([100, 300, 100, 300]);
});

it.each([
  { where: 'in the middle', x: 100, y: 100 },
  { where: 'at the bottom', x: 100, y: 190 },
  { where: 'in a corner', x: 190, y: 190 },
])('keeps photos beside each other that are dropped together $where', ({ x, y }) => {
  openDocument(newDocument(poster));
  add({ dropped: { position: { x: MM(x), y: MM(y) } } });
  const steps = centers().map(([centerX = 0, centerY = 0]) => [
    Math.round(Math.abs(centerX - x)),
    Math.round(Math.abs(centerY - y)),
  ]);
  expect(steps).toEqual([
    [0, 0],
    [10, 10],
    [20, 20],
  ]);
});

it('adds an empty frame in the shape of its border', async () => {
  const borderVariants = [
    { width: 2, height: 5, aspectRatioStartInclusive: 0, aspectRatioEndExclusive: 1 },
    { width: 3, height: 2, aspectRatioStartInclusive: 1, aspectRatioEndExclusive: 2 },
  ];
  const bundle = { fileIds: { metadataId: 'wood' } };
  openDocument(newDocument(poster), [
    {
      provide: OnDemandBundlesQuery,
      useValue: { bordersSignal: { requireBundle: () => () => bundle } },
    },
    {
      provide: DesignedBorderService,
      useValue: { loadMetadata: () => Promise.resolve({ borderVariants }) },
    },
  ]);
  await addPlaceholder({ position: { x: MM(80), y: MM(80) } });
  await addPlaceholder({ borderStyle: wood });
  const [plain, bordered] = photosOnPage().map(({ common: { position } }) => position);
  expect(shown()).toEqual([undefined, undefined]);
  expect(plain).toMatchObject({ centerX: 80, centerY: 80 });
  expect((plain?.width ?? 0) / (plain?.height ?? 0)).toBeCloseTo(4 / 3, 1);
  expect(overlapping(photosOnPage())).toEqual([]);
  expect((bordered?.width ?? 0) / (bordered?.height ?? 0)).toBeCloseTo(3 / 2, 1);
});

describe('the gallery', () => {
  const displayMessage = vi.fn();
  const toasts = { provide: ToastService, useValue: { displayMessage } };
  const gallery = () => TestBed.inject(ProjectPhotosActions);
  const query = () => TestBed.inject(ProjectPhotosQuery);
  const photoIds = () =>
    query()
      .allResources()
      .map(({ id }) => id);

  beforeEach(() => displayMessage.mockClear());

  it('keeps photos that lie on a page', () => {
    openDocument(newDocument(poster, [[photoNode('photo', 'boat')]]), [toasts]);
    const remove = () => TestBed.inject(RemovePhotosGalleryAction).__execute(event);
    remove();
    expect(displayMessage).not.toHaveBeenCalled();
    gallery().setSelectedResources(['lake', 'boat']);
    remove();
    remove();
    expect(photoIds()).toEqual(['boat', 'hill']);
    expect(query().selectedResourceIdsArray()).toEqual(['boat']);
    expect(displayMessage.mock.calls.flat()).toEqual([
      'MANUAL_MODE.SIDEBAR.TOAST.PHOTOS_PARTIALLY_USED',
      'MANUAL_MODE.SIDEBAR.TOAST.PHOTO_USED',
    ]);
  });

  it('brings removed photos back with undo, with all steps before', async () => {
    openDocument(newDocument(poster, [[photoNode('photo', 'boat')]]));
    const [history, query] = [TestBed.inject(ManualModeHistory), TestBed.inject(ManualModeQuery)];
    query.markSaved();
    TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['photo']);
    await TestBed.inject(RemoveAction).__execute(event, undefined);
    TestBed.inject(RemovePhotosGalleryAction).__execute(event, ['lake', 'boat']);
    expect(photoIds()).toEqual(['hill']);

    const [lake] = galleryPhotos;
    history.step(() => gallery().addResources(lake ? [lake] : []));
    expect(photoIds()).toEqual(['lake', 'hill']);
    history.undo();
    expect(photoIds()).toEqual(['hill']);
    history.undo();
    expect(photoIds().toSorted()).toEqual(['boat', 'hill', 'lake']);
    history.undo();
    expect(shown()).toEqual(['boat']);
    history.redo();
    history.redo();
    expect([shown(), photoIds()]).toEqual([[], ['hill']]);
    expect(query.hasUnsavedChanges()).toBe(true);
  });

  it('selects no more than 50 photos, from where the customer began', () => {
    openDocument(newDocument(poster, [[backgroundNode('red', '#ff0000')]]), [toasts]);
    const ids = Array.from({ length: 60 }, (_, index) => `photo-${index}`);
    const select = (...args: Parameters<ProjectPhotosActions['setSelectedResources']>) => {
      gallery().setSelectedResources(...args);
      return query().selectedResourceIdsArray();
    };
    expect(select(ids)).toEqual(ids.slice(0, 50));
    expect(select(ids, 'bottom-top')).toEqual(ids.slice(10));
    gallery().addSelectedResources(['photo-0']);
    expect(query().selectedResourceIdsArray()).toHaveLength(50);
    expect(displayMessage).toHaveBeenCalledTimes(3);
  });

  it('shows new photos first and leaves the others where they are', () => {
    openDocument(newDocument(poster));
    const [lake, boat, hill] = galleryPhotos;
    gallery().setResources([lake, hill].flatMap((photo) => photo ?? []));
    gallery().addResources([hill, boat].flatMap((photo) => photo ?? []));
    expect(photoIds()).toEqual(['boat', 'lake', 'hill']);
  });
});
