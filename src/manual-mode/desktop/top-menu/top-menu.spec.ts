import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { range } from 'es-toolkit';
import type { UserPermission } from '@/backend/rest/models';
import { UserStore } from '@/backend/session/user-store';
import { ENVIRONMENT } from '@/platform/environment';
import { ADD_REMOVE_PAGE } from '@/products/features/feature-names';
import { UserActionRunner } from '../../actions/user-action-runner';
import { newDocument, posterDocument } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { ManualModeSelectionQuery } from '../../view/selection';
import { ManualModeSwapPersistor, ManualModeSwapQuery } from '../../view/swap';
import { TopMenu } from './top-menu';

async function show(
  width: number,
  permissions: readonly UserPermission[] = [],
  document = posterDocument,
) {
  const environment = { provide: ENVIRONMENT, useValue: { production: true } };
  openDocument(document, [provideHttpClient(), environment, ...withoutShop]);
  TestBed.inject(UserStore).update({ permissions });
  const fixture = TestBed.createComponent(TopMenu);
  const element = fixture.nativeElement as HTMLElement;
  element.style.width = `${width}px`;
  await fixture.whenStable();
  const press = async (role: string, name: string) => {
    const buttons = [...element.querySelectorAll<HTMLElement>(role)];
    buttons.find((each) => [each.ariaLabel, each.textContent.trim()].includes(name))?.click();
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    await fixture.whenStable();
  };
  return { element, press };
}

it('runs commands, and shows those of the chosen tab', async () => {
  const { element, press } = await show(1400);
  const alignLeft = () => element.querySelector('[aria-label$=ALIGN_LEFT]');
  await press('button', 'MANUAL_MODE.ACTION.SELECT_ALL');
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['photo', 'text']);
  expect(alignLeft()).toBeNull();
  await press('[role=tab]', 'MANUAL_MODE.TABS.OBJECT');
  expect(alignLeft()).not.toBeNull();
});

it('lets a photo wait no longer for another one when something else is chosen', async () => {
  const { press } = await show(1400);
  TestBed.inject(ManualModeSwapPersistor).setSwapData('photo');
  await press('button', 'MANUAL_MODE.ACTION.SELECT_ALL');
  expect(TestBed.inject(ManualModeSwapQuery).swapNodeId()).toBeUndefined();
});

it('keeps the names of commands for screen readers where there is only room for icons', async () => {
  const labels = async (width: number) => {
    const { element } = await show(width);
    const copy = element.querySelector<HTMLElement>('[aria-label="MANUAL_MODE.ACTION.COPY"]');
    return copy?.textContent.trim();
  };
  expect(await labels(3000)).toBe('MANUAL_MODE.ACTION.COPY');
  TestBed.resetTestingModule();
  expect(await labels(500)).toBe('');
});

it('takes names away from the end, and last those of what adds pages', async () => {
  const { app, ...data } = newDocument(book);
  const enabledFeatures = [ADD_REMOVE_PAGE];
  const metadata = { ...app.metadata, enabledFeatures, productVariantKey: 'BOOK_4' };
  const document = { ...data, app: { ...app, metadata } };
  const shown: string[] = [];
  for (const width of range(3000, 1000, -100)) {
    const { element, press } = await show(width, [], document);
    await press('[role=tab]', 'MANUAL_MODE.TABS.PAGE');
    const labels = element.querySelectorAll('lv-command-button .label');
    shown.push(...[...labels].map(({ textContent }) => textContent.trim()));
    TestBed.resetTestingModule();
  }
  const widthsWith = (name: string) => shown.filter((each) => each === name).length;
  const emptying = widthsWith('MANUAL_MODE.ACTION.REMOVE_PAGE_CONTENT');
  const undoing = widthsWith('COMMON.UNDO');
  expect(emptying).toBeLessThan(undoing);
  expect(undoing).toBeLessThan(widthsWith('MANUAL_MODE.ACTION.ADD_PAGES_AFTER'));
});

it.each([
  { who: 'customers', permissions: [], tabs: 4 },
  { who: 'those who make the designs of the shop', permissions: ['GodMode'], tabs: 5 },
] as const)('has $tabs tabs for $who', async ({ permissions, tabs }) => {
  const { element } = await show(1400, permissions);
  expect(element.querySelectorAll('[role=tab]')).toHaveLength(tabs);
});
