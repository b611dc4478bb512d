import { TestBed } from '@angular/core/testing';
import { newDocument, newNode, photoNode, textNode } from '../testing/documents';
import { poster, RAISED_PRINT } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModePrunedStateQuery } from './manual-mode-pruned-state-query';
import { ManualModeQuery } from './manual-mode-query';
import { ManualModePersistor } from './manual-mode-store';

const raised = ['RaisedPrintAddOn'];
const other = { addOnOptionProductKey: 'GIFT-BOX' };

it.each([
  { text: ' ', nodes: ['photo'], addOns: [other] },
  { text: 'Hallo', nodes: ['photo', 'raised'], addOns: [RAISED_PRINT, other] },
])('saves no empty texts, and raised print only with a text ("$text")', async (expected) => {
  const empty = newNode('spine', { type: 'spine-text', content: '<p></p>' });
  const content = [photoNode('photo'), empty, textNode('raised', expected.text, {}, raised)];
  openDocument(newDocument(poster, [content]));
  TestBed.inject(ManualModePersistor).addAddOn(RAISED_PRINT);
  TestBed.inject(ManualModePersistor).addAddOn(other);

  const document = TestBed.inject(ManualModeQuery).persistedData();
  const { nodes, app } = await TestBed.inject(ManualModePrunedStateQuery).prunedStateOf(document);
  expect([...nodes.keys()]).toEqual(['page-0', 'page-0-area', ...expected.nodes]);
  expect(nodes.get('page-0-area')?.custom).toMatchObject({ resources: expected.nodes });
  expect(app.metadata.selectedAddOns).toEqual(expected.addOns);
});
