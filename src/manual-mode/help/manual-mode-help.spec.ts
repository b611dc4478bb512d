import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { page } from 'vitest/browser';
import { CacheApi } from '@/core/platform-services/cache-api';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import { ManualModeQuery } from '../document/query';
import { bookDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeHelp } from './manual-mode-help';

@Component({ template: '<p class="tools">Tools</p>', providers: [ManualModeHelp] })
class Screen {
  readonly help = inject(ManualModeHelp);
}

const step = (key: string): FtusStep => ({
  key,
  type: 'GENERIC_MANUAL_MODE',
  finishType: 'IMMEDIATE',
  screenSize: 'ALL',
  descriptionKey: `About ${key}`,
  selector: `.${key}`,
});

it('explains each part once, on the first page that has it, until the rest is skipped', async () => {
  const flags = new Map<string, string>();
  const cacheApi = {
    getValue: (_domain: string, key: string) => Promise.resolve(flags.get(key)),
    setValue: (_domain: string, key: string, value: string) =>
      Promise.resolve(void flags.set(key, value)),
  };
  openDocument(bookDocument, [provideRouter([]), { provide: CacheApi, useValue: cacheApi }]);
  const { selectedProduct } = TestBed.inject(ManualModeQuery);
  const ftusSteps = ['tools', 'photos', 'borders'].map(step);
  vi.spyOn(TestBed.inject(ManualModeQuery), 'selectedProduct').mockReturnValue({
    ...selectedProduct(),
    ftusSteps,
  });
  const fixture = TestBed.createComponent(Screen);
  const screen = fixture.nativeElement as HTMLElement;
  fixture.autoDetectChanges();
  await page.getByRole('button', { name: 'COMMON.NEXT' }).click();
  await vi.waitFor(() => expect(document.body.textContent).not.toContain('About'));

  screen.insertAdjacentHTML('beforeend', '<p class="photos">Photos</p>');
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  await expect.element(page.getByText('About photos')).toBeVisible();
  expect([...flags.keys()]).toEqual(['tools', 'photos']);
  await page.getByRole('button', { name: 'COMMON.SKIP' }).click();
  await vi.waitFor(() => expect([...flags.keys()]).toContain('borders'));
});
