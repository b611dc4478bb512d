import { TestBed } from '@angular/core/testing';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isClipartNode } from '@/canvas/document/node-kinds';
import { overlap } from '@/canvas/tools/transform/placement';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { MM } from '@/core/geometry/units';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import {
  ManualModeClipartGalleryActions,
  ManualModeClipartGalleryQuery,
} from '../../offered-designs/cliparts';
import { at, newDocument, textNode, withFeatures } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../../view/selection';
import { AddClipartsAction, ColorClipartAction } from './clipart-actions';

const event = { source: AnalyticsEventSource.SIDEBAR };
const metadata = {
  width: 220,
  height: 110,
  defaultColors: ['#111111', '#222222', '#333333'],
  numberOfSelectableColors: 2,
};
const clipartBundles = ['sun', 'moon', 'star'].map((bundleId): OnDemandClipartBundle => ({
  bundleId,
  categories: [],
  fileIds: { previewImageId: '', clipartSvgId: '', clipartMetadataId: bundleId },
}));
const cliparts = () => [...TestBed.inject(ManualModeQuery).nodes().values()].filter(isClipartNode);

function open(contents: readonly ManualModeNode[] = []): void {
  openDocument(withFeatures(newDocument(poster, [contents]), 'CLIPARTS'), [
    {
      provide: StaticResourceService,
      useValue: { getJsonResourceContent: () => Promise.resolve(metadata) },
    },
  ]);
}

it('places cliparts beside the texts of a page', async () => {
  const title = textNode('title', 'Sommer', { position: at(70, 60, 120, 20) });
  open([title]);
  await TestBed.inject(AddClipartsAction).__execute(event, { clipartBundles });
  expect(cliparts()).toHaveLength(3);
  expect(cliparts().filter(({ common }) => overlap(common, title.common))).toEqual([]);
});

it('places cliparts where they are dropped, in colours that can be changed', async () => {
  open();
  TestBed.inject(ManualModeClipartGalleryActions).setSelectedCliparts(['sun', 'moon', 'star']);
  const position = { x: MM(100), y: MM(80) };
  await TestBed.inject(AddClipartsAction).__execute(event, { clipartBundles, position });
  expect(
    cliparts().map(({ custom, common }) => [custom.bundleId, common.position.centerX]),
  ).toEqual([
    ['sun', 100],
    ['moon', 110],
    ['star', 120],
  ]);
  expect(TestBed.inject(ManualModeClipartGalleryQuery).selectedClipartBundleIds()).toEqual([]);

  const { selectedNodeIds } = TestBed.inject(ManualModeSelectionQuery);
  const nodeId = cliparts()[0]?.id ?? '';
  const color = (...colors: string[]) =>
    TestBed.inject(ColorClipartAction).__execute(event, { nodeId, colors });
  expect(selectedNodeIds()).toEqual(cliparts().map(({ id }) => id));
  TestBed.inject(ManualModeSelectionPersistor).selectOnly([nodeId]);
  void color('#ff0000', '#00ff00', '#0000ff');
  expect(cliparts()[0]?.custom.customColors).toEqual(['#111111', '#222222']);
  void color('#ff0000', '#222222');
  expect(cliparts()[0]?.custom.customColors).toEqual(['#ff0000', '#222222']);

  TestBed.inject(ManualModeHistory).undo();
  TestBed.inject(ManualModeHistory).undo();
  expect(cliparts()).toEqual([]);
});
