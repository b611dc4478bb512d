import { TestBed } from '@angular/core/testing';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredRichText } from '@/model/project/stored-resources';
import { newStoredNotebook } from '../testing/notebook';
import { newOrderingDevice } from '../testing/notebook-orders';
import { OrderedProjectMapper } from './ordered-project-mapper';

it.each([
  ['a text', '<p>Oma</p>', ['text'], ['RAISED', 'BOX']],
  ['an empty text', '<p> </p>', [], ['BOX']],
  ['no text any more', undefined, [], ['BOX']],
])(
  'by hand, raised print is paid for with %s as it is printed',
  async (_, content, texts, addOns) => {
    await newOrderingDevice();
    const text = { id: 'resource', type: 'richTextProjectResource', content } as StoredRichText;
    const raised = [{ type: 'RaisedPrintAddOn' }] as const;
    const place = { id: 'text', resourceId: 'resource', isSelected: true, addOns: raised };
    const saved = newStoredNotebook('diary', '', {
      type: 'page-based',
      designerMode: 'MANUAL',
      resources: content ? [text] : [],
      pageResources: content ? [place as unknown as PageResource] : [],
      pages: [{ resources: content ? ['text'] : [] }],
      selectedAddOns: ['RAISED', 'BOX'].map((addOnOptionProductKey) => ({ addOnOptionProductKey })),
    });
    const ordered = await TestBed.inject(OrderedProjectMapper).toOrder(saved);
    expect(ordered).toMatchObject({ pages: [{ resources: texts }] });
    expect(ordered.selectedAddOns.map((addOn) => addOn.addOnOptionProductKey)).toEqual(addOns);
  },
);
