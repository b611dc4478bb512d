import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { backgroundNode, newDocument, photoNode, textNode } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { TouchSelectionBar } from './touch-selection-bar';

@Component({
  imports: [TouchSelectionBar],
  template: `
    <div style="position: relative; width: 390px" [style.height.px]="height()">
      <lv-touch-selection-bar [anchor]="{ x: 0, y: 150, width: 100, height: 50 }" />
    </div>
  `,
})
class Canvas {
  readonly height = signal(600);
}

async function buttonsFor(...ids: string[]) {
  const nodes = [
    backgroundNode('ground', '#204060'),
    photoNode('photo', 'lake'),
    textNode('title', 'Fjord'),
  ];
  openDocument(newDocument(poster, [nodes]));
  TestBed.inject(ManualModeSelectionPersistor).selectOnly(ids);
  const fixture = TestBed.createComponent(Canvas);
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
  return { names, press, canvas: fixture.componentInstance };
}

const [EDIT, DELETE, MORE] = ['MANUAL_MODE.ACTION.EDIT', 'COMMON.DELETE', 'COMMON.MORE'];

it.each([
  { selected: ['title'], offered: [EDIT, DELETE, MORE] },
  { selected: ['photo', 'title'], offered: [DELETE, MORE] },
  { selected: ['ground'], offered: ['COMMON.TRANSPARENCY', 'COMMON.DELETE_BACKGROUND'] },
  { selected: ['ground', 'title'], offered: [DELETE] },
])('offers for $selected what can be done with it', async ({ selected, offered }) => {
  const { names } = await buttonsFor(...selected);
  expect(names()).toEqual(offered);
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

it('makes room for a warning that comes up below the selection', async () => {
  const { canvas } = await buttonsFor('title');
  const bar = document.querySelector('lv-dynamic-action-menu');
  const placement = () => bar?.getAttribute('data-placement');
  await expect.poll(placement).toBe('bottom');
  canvas.height.set(210);
  await expect.poll(placement).toBe('top');
});

it('lies on its own photo while customers look for the one to swap it with', async () => {
  const { names, press } = await buttonsFor('photo');
  await press('COMMON.SWAP_IMAGES');
  expect(names()).toEqual(['COMMON.SWAP_IMAGES']);
  const middle = () => {
    const bar = document.querySelector<HTMLElement>('lv-dynamic-action-menu');
    const { y = 0, height = 0 } = bar?.getBoundingClientRect() ?? {};
    return y + height / 2 - (bar?.offsetParent?.getBoundingClientRect().y ?? 0);
  };
  await expect.poll(middle).toBeCloseTo(175, 0);
});
