import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ManualModeHistory } from '../document/history';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import { at, backgroundNode, bookDocument, photoNode, posterDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModePageChangeActions } from '../view/page-change';
import { RedoAction, UndoAction } from './undo-redo-actions';

const event = { source: AnalyticsEventSource.SHORTCUTS };

const document = () => TestBed.inject(ManualModeQuery).persistedData();
const undo = () => TestBed.inject(UndoAction).__execute(event);
const redo = () => TestBed.inject(RedoAction).__execute(event);

function paint(color: string): void {
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).updateNodes([backgroundNode('white', color)]),
  );
}

it('goes back to each document and forward again', () => {
  openDocument(posterDocument);
  const documents = ['#111111', '#222222', '#333333'].map((color) => {
    const before = document();
    paint(color);
    return before;
  });
  const latest = document();

  for (const before of documents.toReversed()) {
    undo();
    expect(document()).toEqual(before);
  }
  expect(TestBed.inject(UndoAction).canExecute()).toBe(false);
  for (const after of [...documents.slice(1), latest]) {
    redo();
    expect(document()).toEqual(after);
  }
  expect(TestBed.inject(RedoAction).canExecute()).toBe(false);
});

it('shows the page that changes', () => {
  openDocument(bookDocument);
  const { selectedPageId } = TestBed.inject(ManualModePageQuery);
  const pageChange = TestBed.inject(ManualModePageChangeActions);
  const moved = photoNode('right-photo', 'boat', { position: at(250, 100) });
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).updateNodes([moved]),
  );
  pageChange.goToLastPage();
  undo();
  expect(selectedPageId()).toBe('page-1');
  pageChange.goToFirstPage();
  redo();
  expect(selectedPageId()).toBe('page-1');
});

it('shows the page before one that goes', () => {
  openDocument(bookDocument);
  const { selectedPageId } = TestBed.inject(ManualModePageQuery);
  const { nodes, app } = document();
  const pages = app.pages.filter((id) => id !== 'page-2');
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).setPersistedState({ nodes, app: { ...app, pages } }),
  );
  undo();
  expect(selectedPageId()).toBe('page-2');
  redo();
  expect(selectedPageId()).toBe('page-1');
});

it('leaves alone what a save has noted since', () => {
  openDocument(posterDocument);
  paint('#111111');
  const { metadata } = document().app;
  const saved = { ...metadata, name: 'Seebild', contentVersion: 3, lastSavedDate: new Date() };
  TestBed.inject(ManualModePersistor).setMetadata(saved);
  undo();
  expect(document().app.metadata).toEqual(saved);
  expect(document().nodes.get('white')).toEqual(posterDocument.nodes.get('white'));
});

it('undoes what was seen last, not a change that changed nothing', () => {
  openDocument(posterDocument);
  const before = document();
  paint('#111111');
  paint('#111111');
  undo();
  expect(document()).toEqual(before);
});

it('records nothing where a change fails', () => {
  openDocument(posterDocument);
  const fail = () => {
    throw new Error('No such page');
  };
  expect(() => TestBed.inject(ManualModeHistory).step(fail)).toThrow('No such page');
  expect(TestBed.inject(UndoAction).canExecute()).toBe(false);
});
