import { TestBed } from '@angular/core/testing';
import { MM } from '@/core/geometry/units';
import { bookDocument, photoNode } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import {
  ManualModeAddResourcesPersistor,
  ManualModeAddResourcesQuery,
} from '../view/add-positions';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../view/selection';
import { ManualModeZoomPersistor, ManualModeZoomQuery } from '../view/zoom';
import { ManualModePagePersistor } from './page-persistor';
import { ManualModePageQuery } from './page-query';
import { ManualModeQuery } from './query';

const pages = () => TestBed.inject(ManualModePageQuery);
const contentOfPage = (id: string) => {
  const area = TestBed.inject(ManualModeQuery).nodes().get(`${id}-area`)?.custom;
  return area?.type === 'user-editable-area' ? area.resources : [];
};

beforeEach(() => {
  openDocument(bookDocument);
});

describe('going to another page', () => {
  const view = () => ({
    page: pages().selectedPageId(),
    selected: TestBed.inject(ManualModeSelectionQuery).selectedNodeIds(),
    zoom: TestBed.inject(ManualModeZoomQuery).zoomData(),
    position: TestBed.inject(ManualModeAddResourcesQuery).lastAddedTextPosition(),
  });

  it('begins afresh there, but leaves all as it is where there is no other page', () => {
    const actions = TestBed.inject(ManualModePageChangeActions);
    const position = { x: MM(10), y: MM(20) };
    TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['title']);
    TestBed.inject(ManualModeZoomPersistor).setZoom({ level: 25, source: 'internal' });
    TestBed.inject(ManualModeAddResourcesPersistor).setLastAddedTextPosition(position);
    const zoom = { level: 10, source: 'internal' };
    const before = { page: 'page-0', selected: ['title'], zoom, position };
    actions.goToPreviousPage();
    actions.goToFirstPage();
    expect(view()).toEqual(before);

    actions.goToNextPage();
    const fresh = { selected: [], zoom: { level: 1, source: 'external' }, position: undefined };
    expect(view()).toEqual({ page: 'page-1', ...fresh });
    actions.goToLastPage();
    actions.goToNextPage();
    expect(view().page).toBe('page-2');
  });
});

it('adds nodes to the shown page, each once', () => {
  const persistor = TestBed.inject(ManualModePagePersistor);
  persistor.addNodesToCurrentPage([photoNode('new', 'lake'), photoNode('title', 'boat')]);
  expect(contentOfPage('page-0')).toEqual(['cover-colour', 'title', 'new']);
  expect(TestBed.inject(ManualModeQuery).nodes().get('title')?.custom.type).toBe('photo-resource');
});

it('knows a spread from a cover', () => {
  expect([pages().isSelectedPageCover(), pages().isSelectedPageFirstPage()]).toEqual([true, true]);
  TestBed.inject(ManualModePageChangeActions).goToLastPage();
  expect([pages().isSelectedPageCover(), pages().isSelectedPageLastPage()]).toEqual([false, true]);
  expect(pages().isSelectedPageDoublePage()).toBe(true);
});
