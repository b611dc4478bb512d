import { Location } from '@angular/common';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { page } from 'vitest/browser';
import { newPhotos } from '@/projects/testing/paged-project-device';
import { startWithOverview } from '@/projects/testing/start-with-overview';
import { ScrollPositionQuery } from '@/ui/scroll/scroll-position-store';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';
import { PhotobookRegistration } from '../project/photobook-registration';
import { createBook, currentBook, newBookDevice } from '../testing/book-device';
import { CutoffAction, ImageCutoffActionDialog } from './image-cutoff-action-dialog';
import { Overview } from './overview';

async function openOverview(photoCount = 20) {
  const device = newBookDevice();
  await startWithOverview(device, 'photobook', Overview);
  await createBook(newPhotos(photoCount));
  TestBed.inject(PhotobookRegistration).setProjectStore();
  await RouterTestingHarness.create('/photobook');
  await vi.waitFor(() => expect(photos().length).toBeGreaterThan(2));
  return { device, router: TestBed.inject(Router) };
}

const list = () => document.querySelector('lv-overview-content') as HTMLElement;
const photos = () => [...document.querySelectorAll('lv-overview-image-page img')];
const pages = () => [...document.querySelectorAll('lv-overview-page')];

it('leads from a photo to its details, and once back to the page it is on', async () => {
  const { router } = await openOverview();
  const [, spread] = pages();
  spread?.querySelector('button')?.click();
  await vi.waitFor(() => expect(router.url).toBe('/photobook/image-detail'));
  const [, { resources = [] } = {}] = currentBook().layout.pages;
  const { id } = TestBed.inject(Location).getState() as { readonly id: string };
  expect(resources.map((item) => item.placeableResourceId)).toContain(id);

  await router.navigateByUrl('/photobook');
  await vi.waitFor(() => expect(list().scrollTop).toBeGreaterThan(0));
  list().scrollTo(0, 0);
  const isNoted = () =>
    TestBed.inject(ScrollPositionQuery).getScrollPosition(
      `scroll-photobook-overview-content-${currentBook().id}`,
    )?.top === 0;
  await expect.poll(isNoted).toBe(true);
  await router.navigateByUrl('/photobook/print-preview');
  await router.navigateByUrl('/photobook');
  await vi.waitFor(() => expect(photos().length).toBeGreaterThan(2));
  expect(list().scrollTop).toBe(0);
});

it('comes back to the photo, wherever a new layout has put it', async () => {
  const { router } = await openOverview();
  pages()[1]?.querySelector('button')?.click();
  await vi.waitFor(() => expect(router.url).toBe('/photobook/image-detail'));
  const persistor = TestBed.inject(PhotobookProjectPersistor);
  const { layout, ...book } = currentBook();
  persistor.setCurrentProject({
    ...book,
    layout: { ...layout, pages: layout.pages.toReversed() },
  });
  expect(persistor.takePageToReturnTo()).toBe(layout.pages.length - 2);
});

it('keeps every photo on screen that a change leaves alone', async () => {
  await openOverview();
  const before = photos();
  const design = TestBed.inject(ProjectDesignSettingsActions);
  design.setTitle('By the sea');
  design.forcePersist();
  await expect.element(page.getByRole('button', { name: 'By the sea' }).first()).toBeVisible();
  expect(photos()).toEqual(expect.arrayContaining(before));
});

it('leads the keyboard to pages without photos, too', async () => {
  await openOverview(3);
  list().scrollTo(0, list().scrollHeight);
  await expect.poll(() => pages().at(-1)?.closest<HTMLElement>('.page')?.tabIndex).toBe(0);
});

it('says how many photos have found no room, and what to do', async () => {
  const { device, router } = await openOverview(300);
  device.dialogs.expect(ImageCutoffActionDialog, () => CutoffAction.Organize);
  await page.getByRole('button', { name: /NOT_ALL_IMAGES_IN_BOOK/ }).click();
  await vi.waitFor(() =>
    expect(router.url).toBe('/photobook/structure-editor?oldStructureEditorPosition=END'),
  );
});
