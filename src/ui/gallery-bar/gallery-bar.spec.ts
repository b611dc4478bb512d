import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { playgroundProviders } from '../playground/playground-providers';
import { PhotoSortOrder } from './gallery-settings';
import type { FilteringSettings, SortingSettings } from './gallery-settings';
import { PhotoGalleryInteractionBar } from './photo-gallery-interaction-bar';

const filtering: FilteringSettings = {
  showAlreadyUsedImages: true,
  showNotUsedImages: true,
  showMultiUsedImages: true,
  showSubFoldersSetting: false,
  showSubFolders: false,
  showFileNames: false,
  fileNameFilter: '',
};

@Component({
  imports: [PhotoGalleryInteractionBar],
  template: `
    <lv-photo-gallery-interaction-bar
      style="overflow: clip"
      [disabled]="disabled()"
      [isFilterUsed]="isFilterUsed()"
      [sortingOrders]="orders"
      [sortingSettings]="sorting()"
      [filteringSettings]="filtering()"
      [showGenericSortingLabel]="generic()"
      (sortingSettingsChanged)="heard.push($event)"
      (filteringSettingsChanged)="filtering.set($event)"
    />
    <p style="margin-top: 400px">Daneben</p>
  `,
})
class Gallery {
  readonly orders = [PhotoSortOrder.NAME, PhotoSortOrder.CREATION_DATE];
  readonly disabled = signal(false);
  readonly isFilterUsed = signal(false);
  readonly generic = signal(true);
  readonly sorting = signal<SortingSettings | undefined>(undefined);
  readonly filtering = signal(filtering);
  readonly heard: SortingSettings[] = [];
}

async function show() {
  TestBed.configureTestingModule({ providers: [...playgroundProviders] });
  const fixture = TestBed.createComponent(Gallery);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  return { gallery: fixture.componentInstance, element, settle: () => fixture.whenStable() };
}

const filterButton = () => page.getByRole('button', { name: 'CONTROLS.FILTER' });
const toggle = (label: string) =>
  page.getByText(`MANUAL_MODE.SIDEBAR.PHOTOS.${label}`, { exact: true }).click();

describe('photo gallery bar', () => {
  it('names the sorting only as far as it is known', async () => {
    const { gallery, element, settle } = await show();
    const label = () =>
      element.querySelector('[data-cy=select-list-value]')?.textContent.replace(/^.*\./, '');
    const labels: unknown[] = [label()];
    for (const order of [PhotoSortOrder.NAME, PhotoSortOrder.ADDED_DATE]) {
      gallery.sorting.set({ order, ascending: true });
      await settle();
      labels.push(label());
      gallery.generic.set(false);
      await settle();
      labels.push(label());
    }
    expect(labels).toEqual([undefined, 'SORT', 'NAME', undefined, undefined]);
    await page.getByRole('button', { name: 'CONTROLS.ASCENDING' }).click();
    expect(gallery.heard).toEqual([{ order: PhotoSortOrder.ADDED_DATE, ascending: false }]);
  });

  it('filters through its menu until a click beside it', async () => {
    const { gallery } = await show();
    await filterButton().click();
    await toggle('SHOW_USED');
    expect(gallery.filtering()).toMatchObject({
      showAlreadyUsedImages: false,
      showMultiUsedImages: false,
    });
    await toggle('SHOW_MULTIPLE_USE');
    expect(gallery.filtering().showMultiUsedImages).toBe(true);
    await page.getByRole('textbox').fill('Am ');
    expect(gallery.filtering().fileNameFilter).toBe('Am ');
    await page.getByText('Daneben').click();
    await expect.element(page.getByRole('textbox')).not.toBeInTheDocument();
  });

  it('lets a filter in use be changed while the rest is disabled', async () => {
    const { gallery, settle } = await show();
    gallery.disabled.set(true);
    await settle();
    expect(filterButton().element()).toHaveProperty('disabled', true);
    gallery.isFilterUsed.set(true);
    await settle();
    expect(filterButton().element()).toHaveProperty('disabled', false);
  });
});
