import { TestBed } from '@angular/core/testing';
import { newDocument, photoNode, textNode } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeTabId } from '../../view/active-tabs';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { BottomTabs } from './bottom-tabs';
import { OpenBottomTab } from './open-bottom-tab';

it('opens the tab of texts for each one that is tapped, whatever was opened before', () => {
  const texts = [textNode('title', 'Fjord'), textNode('note', 'Im Juli')];
  const document = newDocument(poster, [[...texts, photoNode('photo', 'lake')]]);
  const tabs = [{ id: ManualModeTabId.PICTURE_TAB }, { id: ManualModeTabId.TEXT_TAB }];
  openDocument(document, [OpenBottomTab, { provide: BottomTabs, useValue: { all: tabs } }]);
  const openTab = TestBed.inject(OpenBottomTab);
  const selection = TestBed.inject(ManualModeSelectionPersistor);
  const tabAfter = (...ids: string[]) => {
    openTab.choose(ManualModeTabId.PICTURE_TAB);
    selection.selectOnly(ids);
    TestBed.tick();
    return openTab.tab()?.id;
  };
  expect(tabAfter('title')).toBe(ManualModeTabId.TEXT_TAB);
  expect(tabAfter('note')).toBe(ManualModeTabId.TEXT_TAB);
  expect(tabAfter('note', 'photo')).toBe(ManualModeTabId.PICTURE_TAB);
});
