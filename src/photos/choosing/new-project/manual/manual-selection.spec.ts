import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CacheApi } from '@/core/platform-services/cache-api';
import { newAlbumSelection } from '@/model/album-selection';
import { MemoryCacheApi } from '@/platform/testing/memory-cache-api';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { PortalService } from '@/ui/portal/portal-service';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { MobileAlbumService } from '../../../gallery/mobile-album-service';
import { ImageProviders } from '../../../images/image-provider';
import { newAlbum, newPhoto } from '../../../testing/photo-fixture';
import type { AlbumPhotosSelection } from '../../albums/album-photos-selection';
import type { ImageLoadConfirmEvent } from '../image-load-confirm-event';
import { previewOf } from './group-preview';
import { MobileManualImageSelectionComponent } from './mobile-manual-image-selection';

const numbered = (count: number) =>
  Array.from({ length: count }, (_, index) => newPhoto(`${index + 1}`));

it.each([
  { width: 300, photos: 10, shown: '1 2 3 4 5 10', isFull: true },
  { width: 300, photos: 6, shown: '1 2 3 4 5 6', isFull: true },
  { width: 300, photos: 4, shown: '1 2 3 4', isFull: false },
  { width: 75, photos: 3, shown: '3', isFull: true },
  { width: 74, photos: 3, shown: '', isFull: false },
])('a card of $width px shows the beginning and the end of $photos photos', (example) => {
  const { photos, isFull } = previewOf(numbered(example.photos), example.width);
  expect(photos.map(({ id }) => id).join(' ')).toBe(example.shown);
  expect(isFull).toBe(example.isFull);
});

const day = (date: number) => new Date(2026, 6, date, 12).getTime();
const photos = [11, 12, 13].map((date) => newPhoto(`${date}`, { creationDate: day(date) }));
const trip = newAlbum('Trip', photos);

async function open(answers: readonly (readonly Partial<AlbumPhotosSelection>[] | undefined)[]) {
  const waiting = [undefined, ...answers];
  const openDialog = vi.fn(() => {
    const chosen = waiting.shift();
    const data = chosen?.map((selection) => ({ ...newAlbumSelection(trip), ...selection }));
    return Promise.resolve({ data });
  });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: ImageProviders, useValue: [] },
      { provide: CacheApi, useClass: MemoryCacheApi },
      { provide: PortalService, useValue: { openDialog } },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
      { provide: MobileAlbumService, useValue: { getAlbumPhotos: async () => photos } },
    ],
  });
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(
    newProductData(newProduct('BOOK', {}, { type: 'book' })),
  );
  const show = async () => {
    const fixture = TestBed.createComponent(MobileManualImageSelectionComponent);
    const heard: ImageLoadConfirmEvent[] = [];
    fixture.componentInstance.confirm.subscribe((event) => heard.push(event));
    await fixture.whenStable();
    return { fixture, heard };
  };
  return { openDialog, show };
}

const chosenIds = (event: ImageLoadConfirmEvent | undefined) =>
  event?.type === 'new' ? event.resources.photos.map(({ id }) => id) : undefined;

describe('photos taken album by album', () => {
  it('count once, can be left out and narrowed, and are there again after a way back', async () => {
    const { show } = await open([
      [{ selectAll: true }, { selectedImages: photos.slice(0, 1) }, {}],
      undefined,
    ]);
    const { fixture } = await show();
    await page.getByRole('button', { name: 'PRE_SELECTION.MANUAL.ADD_IMGS' }).click();
    const groups = page.getByRole('checkbox', { name: 'Trip' });
    await expect.element(groups.nth(1)).toBeVisible();
    expect(groups.elements()).toHaveLength(2);
    await page.getByRole('button', { name: 'PRE_SELECTION.MANUAL.ADD_MORE_IMGS' }).click();
    fixture.destroy();

    const { heard } = await show();
    const goOn = () => page.getByText('PRE_SELECTION.PROCEED_WITHOUT_AI').click();
    await goOn();
    const lastDay = page.getByRole('textbox', { name: 'PRE_SELECTION.MANUAL.LAST_DAY' }).first();
    await lastDay.fill('12.7.2026');
    (lastDay.element() as HTMLElement).blur();
    await goOn();
    await lastDay.fill('12.7.x');
    (lastDay.element() as HTMLElement).blur();
    await goOn();
    await groups.first().click();
    await goOn();
    expect(heard.map(chosenIds)).toEqual([['11', '12', '13'], ['11', '12'], ['11', '12'], ['11']]);
    expect(await accessibilityFaultsIn(document.body)).toEqual([]);
    await groups.nth(1).click();
    await expect
      .element(page.getByText('PRE_SELECTION.PROCEED_WITHOUT_AI'))
      .not.toBeInTheDocument();
  });

  it('are explained once', async () => {
    const { openDialog, show } = await open([]);
    (await show()).fixture.destroy();
    await show();
    expect(openDialog).toHaveBeenCalledOnce();
  });
});
