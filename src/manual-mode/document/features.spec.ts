import { TestBed } from '@angular/core/testing';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { Degree, MM } from '@/core/geometry/units';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { SpaceBetweenImages } from '@/model/design-settings';
import { CUSTOM_DESIGNS } from '@/products/features/feature-names';
import { posterDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModeResourceAddPositionQuery } from '../view/add-positions';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
  ManualModeFeatureDataQuery,
} from './features';
import type { SmartLayoutSetting } from './metadata';
import { ManualModeQuery } from './query';
import { ManualModePersistor } from './store';

const metadata = () => TestBed.inject(ManualModeQuery).metadata();
const persistor = () => TestBed.inject(ManualModeFeatureDataPersistor);

beforeEach(() => {
  openDocument(posterDocument);
});

it('does not count photos among the backgrounds', () => {
  const query = TestBed.inject(ManualModeFeatureAvailableQuery);
  const enabledFeatures = ['BACKGROUND_USER_PHOTO_RESOURCE'];
  TestBed.inject(ManualModePersistor).setMetadata({ ...metadata(), enabledFeatures });
  expect(query.isBackgroundUserPhotoResourceFeatureActive()).toBe(true);
  expect(query.isAnyBackgroundFeatureActive()).toBe(false);
});

it.each([
  { place: 'a browser', providers: [], isOffered: false },
  {
    place: 'a host that keeps them',
    providers: [{ provide: CustomDesignApi, useValue: {} }],
    isOffered: true,
  },
])('lets customers make designs of their own: $isOffered in $place', ({ providers, isOffered }) => {
  TestBed.resetTestingModule();
  openDocument(posterDocument, providers);
  const enabledFeatures = [CUSTOM_DESIGNS];
  TestBed.inject(ManualModePersistor).setMetadata({ ...metadata(), enabledFeatures });
  const query = TestBed.inject(ManualModeFeatureAvailableQuery);
  expect(query.isCustomDesignFeatureActive()).toBe(isOffered);
});

it('adds things upright to a page that is turned, a step beside the latest', () => {
  const query = TestBed.inject(ManualModeFeatureDataQuery);
  expect(query.currentPageOrientation()).toBe('LANDSCAPE');
  persistor().setPageRotation(Degree(90));
  expect(query.currentPageOrientation()).toBe('PORTRAIT');
  const page = pageAndAreaOf(posterDocument.nodes, 'page-0');
  const start = { x: MM(50), y: MM(60) };
  expect(
    page && TestBed.inject(ManualModeResourceAddPositionQuery).getPositioningData(start, page),
  ).toEqual({ nodeRotation: -90, basePosition: { x: 60, y: 70 } });
});

it('keeps one smart layout for each part of a page', () => {
  const setting: SmartLayoutSetting = {
    regionDistinctionType: 'Left',
    enabled: true,
    spaceBetweenImages: SpaceBetweenImages.small,
    forceApply: false,
  };
  const right: SmartLayoutSetting = { ...setting, regionDistinctionType: 'Right' };
  const wider = { ...setting, spaceBetweenImages: SpaceBetweenImages.large };
  for (const each of [setting, right, wider]) persistor().setSmartLayoutState('page-0', each);
  expect(metadata().featureData.smartLayout).toEqual({ 'page-0': [wider, right] });
});
