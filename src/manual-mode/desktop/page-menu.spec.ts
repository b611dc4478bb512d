import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { ShownScene } from '@/canvas/testing/shown-scene';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { at, newDocument, photoNode, withFeatures } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { openCalendar } from '../testing/open-calendar';
import { openDocument } from '../testing/open-document';
import { withoutShop } from '../testing/without-shop';
import { ManualModeClipboardQuery } from '../view/clipboard';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeSelectionPersistor } from '../view/selection';
import { pageMenu } from './page-menu';

const photos = [
  photoNode('left', 'lake', { position: at(100, 100, 160, 160) }),
  photoNode('right', 'boat', { position: at(300, 100, 160, 160) }),
];

async function openMenuAt(point: readonly [number, number]): Promise<void> {
  const { nodes } = TestBed.inject(ManualModeQuery);
  const shown = new ShownScene(nodes(), {
    nodes,
    shownNode: TestBed.inject(ManualModePageQuery).selectedPageId,
    tools: [TestBed.runInInjectionContext(pageMenu)],
  });
  await shown.scene.whenComplete();
  shown.scene.stage.draw();
  shown.send('contextmenu', point);
}

it('cuts the half at which the customer points', async () => {
  const document = newDocument(book, [[], photos, []]);
  openDocument(withFeatures(document, 'COPY_CUT_PAGE', 'TEXT'), withoutShop);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(1);
  await openMenuAt([25, 40]);
  await page.getByRole('menuitem', { name: 'MANUAL_MODE.CONTEXT_MENU.PAGE' }).click();
  await page.getByRole('menuitem', { name: 'MANUAL_MODE.ACTION.CUT_PAGE' }).click();
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
  const nodes = TestBed.inject(ManualModeQuery).nodes();
  expect(photos.map(({ id }) => nodes.has(id))).toEqual([false, true]);
  const { clipboard } = TestBed.inject(ManualModeClipboardQuery);
  expect(clipboard()).toMatchObject({ pageContentFlag: true, data: [{ id: 'left' }] });
});

it('is about the grid of a month, whatever is selected beside it', async () => {
  openCalendar({ providers: withoutShop });
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['title']);
  await openMenuAt([50, 75]);
  const offered = (name: string) => expect.element(page.getByRole('menuitem', { name }));
  await offered('MANUAL_MODE.CONTEXT_MENU.CALENDARIUM').toBeVisible();
  await offered('MANUAL_MODE.ACTION.EDIT').not.toBeInTheDocument();
});
