import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { page } from 'vitest/browser';
import { ADD_REMOVE_PAGE } from '@/products/features/feature-names';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import { bookDocument } from '../../testing/documents';
import { openDocument } from '../../testing/open-document';
import { withoutShop } from '../../testing/without-shop';
import { ManualModeWarningsQuery } from '../../warnings/manual-mode-warnings-query';
import { PageList } from './page-list';

it('adds pages right behind the cover', async () => {
  const { app, ...data } = bookDocument;
  const metadata = {
    ...app.metadata,
    enabledFeatures: [ADD_REMOVE_PAGE],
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
  await page.getByRole('button', { name: 'MANUAL_MODE.ACTION.ADD_PAGES' }).first().click();
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
  const pages = TestBed.inject(ManualModePageQuery).pages();
  expect([pages[0], ...pages.slice(3)]).toEqual(['page-0', 'page-1', 'page-2']);
});
