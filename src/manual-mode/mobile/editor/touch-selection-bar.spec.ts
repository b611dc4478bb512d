import { TestBed } from '@angular/core/testing';
import { newDocument, photoNode, textNode } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { TouchSelectionBar } from './touch-selection-bar';

async function buttonsFor(...ids: string[]) {
  openDocument(newDocument(poster, [[photoNode('photo', 'lake'), textNode('title', 'Fjord')]]));
  TestBed.inject(ManualModeSelectionPersistor).selectOnly(ids);
  const fixture = TestBed.createComponent(TouchSelectionBar);
  fixture.componentRef.setInput('anchor', { x: 0, y: 0, width: 100, height: 50 });
  await fixture.whenStable();
  const buttons = () =>
    [...document.querySelectorAll('button')].filter((each) =>
      each.checkVisibility({ visibilityProperty: true }),
    );
  const names = () => buttons().map((each) => each.ariaLabel ?? each.textContent.trim());
  const press = async (name: string) => {
    buttons()[names().indexOf(name)]?.click();
    await fixture.whenStable();
  };
  return { names, press };
}

it('offers for several things at once only what can be done with them', async () => {
  const { names } = await buttonsFor('photo', 'title');
  expect(names()).toEqual(['COMMON.DELETE', 'COMMON.MORE']);
});

it('lets customers bring something forward again and again', async () => {
  const { names, press } = await buttonsFor('title');
  await press('COMMON.MORE');
  const offered = names();
  expect(offered).toContain('MANUAL_MODE.ACTION.BRING_FORWARD');
  expect(offered).not.toContain('COMMON.DELETE');
  await press('MANUAL_MODE.ACTION.BRING_FORWARD');
  expect(names()).toEqual(offered);
});
