import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page } from 'vitest/browser';
import { type PhotoGroup, photoGeoTimeOf } from '@/analysis/groups/photo-group';
import { PhotoGroupsService } from '@/analysis/groups/photo-groups-service';
import { PX } from '@/core/geometry/units';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { setAppTenantAndLocale } from '@/core/tenant';
import { newAlbumSelection } from '@/model/album-selection';
import type { LoadedPhoto } from '@/model/project/photo';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { newProduct, newProductData } from '@/products/testing/catalogue-fixture';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { GalleryApi } from '../../../gallery/gallery-api';
import { ImageProviders } from '../../../images/image-provider';
import type { Album } from '../../../gallery/album';
import { newAlbum, newPhoto } from '../../../testing/photo-fixture';
import type { ImageLoadConfirmEvent } from '../image-load-confirm-event';
import { MobileImageSelectionPersistor } from '../mobile-image-selection-store';
import { getPreviewImageId } from './highlight-preview';
import { NativeHighlightSelectionComponent } from './highlight-selection';

const shapes = { u: { width: PX(3), height: PX(4) }, w: { width: PX(4), height: PX(3) } };

it.each([
  { photos: 'wwwwwwwuww', preview: 6 },
  { photos: 'wwwwuuuuwu', preview: 8 },
  { photos: 'uuuu', preview: 3 },
  { photos: 'u', preview: 0 },
])('of $photos the one at $preview stands for all', ({ photos, preview }) => {
  const taken = [...photos].map((letter, index) =>
    photoGeoTimeOf(newPhoto(`${index}`, { exif: shapes[letter as 'u' | 'w'] })),
  );
  expect(getPreviewImageId(taken)).toBe(`${preview}`);
});

const photos = [1, 2, 3, 4].map((day) => newPhoto(`day ${day}`, { creationDate: day }));
const highlight = (country: string, ...days: number[]): PhotoGroup => ({
  selected: false,
  startDate: Math.min(...days),
  endDate: Math.max(...days),
  country,
  imageMetadata: photos.filter((_, index) => days.includes(index + 1)).map(photoGeoTimeOf),
});

@Component({
  imports: [NativeHighlightSelectionComponent],
  template: `
    <lv-mobile-highlight-selection [photos]="photos()" (confirm)="heard.push($event)" />
  `,
})
class Owner {
  readonly photos = signal<readonly LoadedPhoto[]>(photos);
  readonly heard: ImageLoadConfirmEvent[] = [];
}

const generateHighlights = vi.fn<() => Promise<PhotoGroup[]>>();

beforeEach(() => {
  setAppTenantAndLocale('AT', 'de_AT');
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({}),
      { provide: ImageProviders, useValue: [] },
      { provide: GalleryApi, useValue: {} },
      { provide: PhotoGroupsService, useValue: { generateHighlights } },
      { provide: AnalyticsService, useValue: { trackAndLogEvent: () => undefined } },
    ],
  });
  const book = newProductData(newProduct('BOOK', {}, { type: 'book' }));
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(book);
});

it('highlights stay chosen on a way back and when photos join them, and share their photos', async () => {
  generateHighlights.mockResolvedValue([
    highlight('Dein Jahr', 1, 2, 3, 4),
    highlight('NOR', 3),
    highlight('ITA', 1),
  ]);
  const goOn = () => page.getByText('PRE_SELECTION.PROCEED_WITH_AI').click();
  const choose = (name: RegExp) => page.getByRole('checkbox', { name }).click();

  const before = TestBed.createComponent(Owner);
  await choose(/Norwegen/);
  await choose(/Italien/);
  await choose(/Dein Jahr/);
  await choose(/Dein Jahr/);
  expect(await accessibilityFaultsIn(document.body)).toEqual([]);
  before.destroy();

  const fixture = TestBed.createComponent(Owner);
  const { heard, photos: shown } = fixture.componentInstance;
  await goOn();
  generateHighlights.mockResolvedValue([highlight('NOR', 2, 3)]);
  shown.set([...photos]);
  await expect.element(page.getByRole('checkbox', { name: /Italien/ })).not.toBeInTheDocument();
  await goOn();
  const chosen = heard.map((event) =>
    event.type === 'new' ? event.resources.photos.map(({ id }) => id) : [],
  );
  expect(chosen).toEqual([
    ['day 1', 'day 3'],
    ['day 2', 'day 3'],
  ]);
  expect(heard.map(({ withAi }) => withAi)).toEqual([true, true]);
});

it('highlights bring along what was taken from albums before', async () => {
  generateHighlights.mockResolvedValue([highlight('NOR', 3)]);
  const own = newPhoto('own');
  const album = newAlbumSelection<Album, LoadedPhoto>(newAlbum('own', [own]));
  TestBed.inject(MobileImageSelectionPersistor).setSelectedImageGroups([
    { ...album, selectedImages: [own, ...photos.slice(2, 3)] },
  ]);
  const { heard } = TestBed.createComponent(Owner).componentInstance;
  await page.getByRole('checkbox', { name: /Norwegen/ }).click();
  await page.getByText('PRE_SELECTION.PROCEED_WITH_AI').click();
  expect(heard).toMatchObject([{ resources: { photos: [{ id: 'day 3' }, { id: 'own' }] } }]);
});

it('what a finger is about to touch stays where it is while photos come in', async () => {
  generateHighlights.mockResolvedValue([highlight('NOR', 3), highlight('ITA', 1)]);
  const { photos: shown } = TestBed.createComponent(Owner).componentInstance;
  const names = () =>
    page
      .getByRole('checkbox')
      .elements()
      .map((each) => each.querySelector('strong')?.textContent);
  await expect.poll(names).toEqual(['Norwegen', 'Italien']);

  generateHighlights.mockResolvedValue([
    highlight('ISL', 4),
    highlight('NOR', 2, 3),
    highlight('ITA', 1),
  ]);
  shown.set([...photos]);
  await expect.poll(names).toEqual(['Norwegen', 'Italien', 'Island']);
});

it('photos for pages that are designed by hand are taken without an analysis', async () => {
  const poster = newProductData(newProduct('POSTER', {}, { type: 'pageBased' }));
  TestBed.inject(SelectedProductPersistor).setSelectedProduct(poster);
  generateHighlights.mockResolvedValue([highlight('NOR', 3)]);
  const { heard } = TestBed.createComponent(Owner).componentInstance;
  await page.getByRole('checkbox', { name: /Norwegen/ }).click();
  await page.getByText('PRE_SELECTION.PROCEED_WITHOUT_AI').click();
  await expect.element(page.getByText('PRE_SELECTION.PROCEED_WITH_AI')).not.toBeInTheDocument();
  expect(heard.map(({ withAi }) => withAi)).toEqual([false]);
});
