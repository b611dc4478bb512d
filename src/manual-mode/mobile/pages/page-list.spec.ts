import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { page } from 'vitest/browser';
import { pageNodeById } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Degree } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { WarningKind, WarningType } from '@/model/project-warnings';
import { ADD_REMOVE_PAGE, MOVE_PAGE } from '@/products/features/feature-names';
import { SelectWarningAction } from '../../actions/select-warning-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModePageQuery } from '../../document/page-query';
import { at, bookDocument, posterDocument } from '../../testing/documents';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { ManualModeWarningsQuery } from '../../warnings/manual-mode-warnings-query';
import { PageList } from './page-list';
import { pageSizeIn } from './page-list-scroll-config';

async function showBook() {
  const { app, ...data } = bookDocument;
  const metadata = {
    ...app.metadata,
    enabledFeatures: [ADD_REMOVE_PAGE, MOVE_PAGE],
    productVariantKey: 'BOOK_4',
  };
  openDocument({ ...data, app: { ...app, metadata } }, [
    provideRouter([]),
    { provide: ManualModeWarningsQuery, useValue: { warnings: signal([]) } },
    ...withoutShop,
  ]);
  const fixture = TestBed.createComponent(PageList);
  const element = fixture.nativeElement as HTMLElement;
  element.style.height = '600px';
  await fixture.whenStable();
  return element;
}

it('adds pages right behind the cover', async () => {
  await showBook();
  await page.getByRole('button', { name: 'MANUAL_MODE.ACTION.ADD_PAGES' }).first().click();
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
  const pages = TestBed.inject(ManualModePageQuery).pages();
  expect([pages[0], ...pages.slice(3)]).toEqual(['page-0', 'page-1', 'page-2']);
});

it('stays with the pages that are added far from the selected one', async () => {
  const element = await showBook();
  await nextFrame();
  element.scrollTo({ top: element.scrollHeight, behavior: 'instant' });
  const { scrollTop } = element;
  expect(scrollTop).toBeGreaterThan(100);
  const [, add] = element.querySelectorAll<HTMLElement>('button[lv-button-ternary]');
  add?.click();
  await expect.poll(() => TestBed.inject(ManualModePageQuery).pages()).toHaveLength(5);
  for (let frame = 0; frame < 5; frame++) await nextFrame();
  expect(element.scrollTop).toBeCloseTo(scrollTop, 0);
});

it('leads back to a warning on the selected page when that has been left', async () => {
  const element = await showBook();
  element.scrollTo({ top: element.scrollHeight, behavior: 'instant' });
  expect(element.scrollTop).toBeGreaterThan(100);
  const warning = {
    type: WarningKind.Page,
    warning: WarningType.EMPTY_PAGE,
    pageIndex: 0,
  } as const;
  const event = { source: AnalyticsEventSource.WARNING };
  await TestBed.inject(UserActionRunner).run(TestBed.inject(SelectWarningAction), event, warning);
  await expect.poll(() => element.scrollTop).toBeLessThan(50);
});

/** The list scrolls with the frame after the request. */
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

it('stays where it is when a page is taken along that is half out of sight', async () => {
  const element = await showBook();
  await nextFrame();
  const [, target] = element.querySelectorAll<HTMLElement>('.page');
  assertDefined(target);
  const { top, height } = target.getBoundingClientRect();
  const hidden = top - element.getBoundingClientRect().top + height / 2;
  element.scrollTo({ top: hidden, behavior: 'instant' });
  const touch = new Touch({ identifier: 1, target, clientX: 200, clientY: 20 });
  const init = { bubbles: true, cancelable: true, touches: [touch], changedTouches: [touch] };
  target.dispatchEvent(new TouchEvent('touchstart', init));
  await expect.poll(() => element.querySelector('.dragged')).not.toBeNull();
  await nextFrame();
  expect(element.scrollTop).toBeCloseTo(hidden, 0);
  target.dispatchEvent(new TouchEvent('touchcancel', { ...init, touches: [] }));
});

it('gives a poster the shape in which the customer has turned it', () => {
  const poster = pageNodeById(posterDocument.nodes, 'page-0');
  assertDefined(poster);
  const wide = { ...poster, common: { ...poster.common, position: at(150, 100, 300, 200) } };
  const room = { width: 432, height: 800 };
  const { width, height } = pageSizeIn(room, wide, Degree(90));
  expect([width, height].map(Math.round)).toEqual([400, 600]);
});
