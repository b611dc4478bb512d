import { TestBed } from '@angular/core/testing';
import { ProductAddOnOptionsActions } from '@/products/add-ons/add-on-option-store';
import { newDocument, newNode, photoNode, textNode } from '../testing/documents';
import { poster, RAISED_PRINT } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { openWithPictures } from '../testing/ordered-document';
import { ManualModePrunedStateQuery } from './pruned-state-query';
import { ManualModeQuery } from './query';
import { ManualModePersistor } from './store';
import { StoredManualProject } from './stored-manual-project';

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

it('orders and saves raised print with a text that was pasted, and saves the choice without one', async () => {
  const addOnsWith = async (text: string, selected: readonly (typeof other)[]) => {
    TestBed.resetTestingModule();
    openWithPictures(newDocument(poster, [[textNode('pasted', text, {}, raised)]]));
    const { addOnOptionProductKey: productKey } = RAISED_PRINT;
    const option = { productKey, status: 'Active', localizedName: '', conversionKey: '' } as const;
    TestBed.inject(ProductAddOnOptionsActions).setup([option]);
    for (const addOn of selected) TestBed.inject(ManualModePersistor).addAddOn(addOn);
    const document = TestBed.inject(ManualModeQuery).persistedData();
    const saved = await TestBed.inject(StoredManualProject).current();
    const pruned = TestBed.inject(ManualModePrunedStateQuery);
    return [saved.selectedAddOns, await pruned.prunedProductAddonsOf(document)];
  };
  expect(await addOnsWith('Hallo', [])).toEqual([[RAISED_PRINT], [RAISED_PRINT]]);
  expect(await addOnsWith(' ', [RAISED_PRINT])).toEqual([[RAISED_PRINT], []]);
});
