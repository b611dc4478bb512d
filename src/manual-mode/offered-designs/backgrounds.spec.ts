import { type Signal, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { OnDemandCategoriesService } from '@/resources/on-demand/on-demand-categories-service';
import { backgroundNode, newDocument, newNode, photoNode, UNMOVED } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { type BackgroundSelectionItem, ManualModeBackgroundGalleryQuery } from './backgrounds';

const bundles = [
  { bundleId: 'sand', fileIds: { pngBackgroundId: 'sand.png' }, categories: ['SUMMER'] },
  { bundleId: 'snow', fileIds: { pngBackgroundId: 'snow.png' }, categories: ['WINTER'] },
  { bundleId: 'vector', fileIds: { svgBackgroundId: 'vector.svg' }, categories: ['WINTER'] },
];

const downloadedBundles = (category: Signal<string | undefined>) => () =>
  bundles.filter(({ categories }) => categories.includes(category() ?? categories[0] ?? ''));

const lake = photoNode('behind', 'lake');
const behind = { ...lake, custom: { ...lake.custom, position: 'Full' as const } };
const snow = newNode('snow', {
  type: 'background-image-resource',
  bundleId: 'snow',
  transformation: UNMOVED,
  position: 'Full',
  opacity: 1,
});

const nameOf = (item: BackgroundSelectionItem) =>
  item.type === 'background-color'
    ? item.color
    : item.type === 'background-bundle'
      ? item.bundle.bundleId
      : item.photo.id;

it.each<[ResourceCategoryFilter, readonly string[]]>([
  ['ALL', ['lake', '#123456', '#abcdef', 'sand', 'snow']],
  ['USED', ['lake', '#abcdef', 'snow']],
  ['COLORS', ['#123456', '#abcdef']],
  ['USER_PHOTOS', ['lake']],
  ['WINTER', ['snow']],
])('offers %s', (category, expected) => {
  const document = newDocument(poster, [[behind, snow, backgroundNode('own', '#abcdef')]]);
  const metadata = {
    ...document.app.metadata,
    enabledFeatures: ['BACKGROUND', 'BACKGROUND_PNG_RESOURCE', 'BACKGROUND_USER_PHOTO_RESOURCE'],
    customColors: ['#123456', '#abcdef'],
  };
  openDocument({ ...document, app: { ...document.app, metadata } }, [
    {
      provide: OnDemandBundlesQuery,
      useValue: { backgroundSignal: { downloadedBundles } },
    },
    {
      provide: OnDemandCategoriesService,
      useValue: { sortBundlesByCategories: (sorted: unknown) => sorted },
    },
  ]);
  const tiles = TestBed.inject(ManualModeBackgroundGalleryQuery).backgroundTiles(signal(category));
  expect(tiles().map(nameOf)).toEqual(expected);
});
