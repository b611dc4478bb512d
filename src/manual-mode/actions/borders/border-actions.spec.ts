import { TestBed } from '@angular/core/testing';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { BorderThickness } from '@/model/design-settings';
import { type Border, BorderType, noBorder } from '@/model/image-placement';
import {
  type BorderMetadata,
  DesignedBorderService,
} from '@/photos/design-pictures/designed-border-service';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { ManualModeBordersGalleryQuery } from '../../offered-designs/borders';
import { ManualModeSmartLayoutQuery } from '../../smart-layout/manual-mode-smart-layout-query';
import { newSmartLayoutSetting } from '../../smart-layout/smart-layout-settings';
import { at, newDocument, photoNode, withFeatures } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { type BorderChange, withBorder } from './border-change';
import { PhotoBorderStyleAction } from './photo-border-style-action';

const event = { source: AnalyticsEventSource.SIDEBAR };
const simple = (width: number, color: string): Border => ({
  type: BorderType.SIMPLE,
  width,
  color,
});
const none = (width: number, color: string): Border => ({ type: BorderType.NONE, width, color });

const withStyle = (node: PhotoNode, borderStyle: Border) => ({
  ...node,
  custom: { ...node.custom, borderStyle },
});

const metadata = {
  applyAspectRatio: true,
  borderVariants: [
    { width: 1, height: 1, aspectRatioStartInclusive: 0, aspectRatioEndExclusive: 1.2 },
    { width: 3, height: 2, aspectRatioStartInclusive: 1.2, aspectRatioEndExclusive: Infinity },
  ],
} as BorderMetadata;

const photos = [
  withStyle(photoNode('left', 'lake', { position: at(100, 100, 120, 60) }), simple(3, '#ff0000')),
  photoNode('right', 'boat', { position: at(300, 100, 100, 100) }),
  photoNode('other-page', undefined),
] as const;

function openBook(): void {
  const [left, right, other] = photos;
  const document = newDocument(book, [[], [left, right], [other]]);
  const { app, ...data } = withFeatures(document, 'BORDERS');
  const bundle = { fileIds: { metadataId: 'wood' } };
  openDocument({ ...data, app: { ...app, selectedPage: 'page-1' } }, [
    {
      provide: OnDemandBundlesQuery,
      useValue: {
        bordersSignal: { requireBundle: () => () => bundle, downloadedBundles: () => () => [] },
      },
    },
    { provide: DesignedBorderService, useValue: { loadMetadata: () => Promise.resolve(metadata) } },
  ]);
}

const change = (args: BorderChange) =>
  TestBed.inject(PhotoBorderStyleAction).__execute(event, args);
const nodeOf = (id: string) => TestBed.inject(ManualModeQuery).nodes().get(id) as PhotoNode;
const borders = () => photos.map(({ id }) => nodeOf(id).custom.borderStyle);

it('changes width and colour apart from each other', async () => {
  openBook();
  const photoResourceIds = ['left', 'right'];
  const [, , untouched] = borders();
  await change({ type: 'CHANGE_BORDER_WIDTH', photoResourceIds, newBorderWidth: 0 });
  expect(borders()).toEqual([none(3, '#ff0000'), none(1, '#000000'), untouched]);
  await change({ type: 'CHANGE_BORDER_COLOR', photoResourceIds, newBorderColor: '#00ff00' });
  expect(borders()).toEqual([simple(3, '#00ff00'), simple(1, '#00ff00'), untouched]);
  await change({ type: 'CHANGE_BORDER_WIDTH', photoResourceIds, newBorderWidth: 5 });
  expect(borders()).toEqual([simple(5, '#00ff00'), simple(5, '#00ff00'), untouched]);

  const gallery = TestBed.inject(ManualModeBordersGalleryQuery);
  expect(gallery.lastSelectedCustomBorderColor()).toBe('#00ff00');
  expect(gallery.lastSelectedCustomBorderWidth()).toBe(BorderThickness.thick);
});

it.each<[BorderChange['type'] & ('ALL' | 'ALL_ON_SELECTED_PAGE'), number]>([
  ['ALL_ON_SELECTED_PAGE', 2],
  ['ALL', 3],
])('changes %s in one step', async (type, count) => {
  openBook();
  const newBorderStyle = simple(1, '#0000ff');
  await change({ type, newBorderStyle });
  expect(borders().filter(({ color }) => color === '#0000ff')).toHaveLength(count);
  TestBed.inject(ManualModeHistory).undo();
  expect(borders()).toEqual([simple(3, '#ff0000'), noBorder, noBorder]);
});

it('gives a frame the shape of its designed border and leaves that side to the customer', async () => {
  openBook();
  for (const side of ['Left', 'Right'] as const) {
    const setting = newSmartLayoutSetting(side, true);
    TestBed.inject(ManualModeFeatureDataPersistor).setSmartLayoutState('page-1', setting);
  }
  const referenceTile = { type: BorderType.COMPLEX, borderBundle: { bundleId: 'wood' } } as const;
  await change({
    type: 'NODES_BASED_ON_TILE',
    photoResourceIds: ['left'],
    referenceTile: referenceTile as never,
  });
  const { custom, common } = nodeOf('left');
  expect(custom.borderStyle).toMatchObject({ type: BorderType.COMPLEX, borderBundleId: 'wood' });
  expect(common.position.width).toBeCloseTo(103.92, 0);
  expect(common.position.height).toBeCloseTo(69.28, 0);
  const settings = TestBed.inject(ManualModeSmartLayoutQuery).smartLayoutState()['page-1'];
  expect(settings?.map(({ enabled }) => enabled)).toEqual([false, true]);
});

it('keeps a square frame square where a border has several shapes', () => {
  const wood: Border = { type: BorderType.COMPLEX, width: 0, color: '', borderBundleId: 'wood' };
  const { position } = photos[1].common;
  expect(withBorder(photos[1], wood, metadata).common.position).toEqual(position);
});
