import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { vi } from 'vitest';
import { ToastService } from '@/ui/toast/toast-service';
import { OfferedEditModesQuery } from '../design-mode/offered-edit-modes-query';
import { ProductCategorySelectionAction } from '../selection/product-category-selection-action';
import {
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
  posters,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ConfigurationAddress } from './configuration-address';
import { DesignNowAction } from './design-now-action';
import { ProductOnShow } from './product-on-show';

const createProject = vi.fn(() => Promise.resolve());

@Component({
  template: '{{ onShow.product()?.key }}',
  providers: [
    ConfigurationAddress,
    { provide: DesignNowAction, useValue: { createProject } },
    ProductOnShow,
  ],
})
class Configuration {
  readonly address = inject(ConfigurationAddress);
  readonly onShow = inject(ProductOnShow);
}

@Component({ template: '' })
class OtherScreen {}

const matte = newProductData(newProduct('A3-MATTE'));
const address = '/dashboard/product-configuration';

async function open(url: string, stack: readonly string[] = []) {
  await startProducts({
    catalogue: newCatalogue({
      products: [...posters.products, newProduct('CARD'), newProduct('SECRET')],
      productGroups: [posters.group, newGroup('CARDS', ['CARD']), newGroup('HIDDEN', ['SECRET'])],
      rootCategory: newCategory('Root', [], [newCategory('Wall art', ['POSTERS', 'CARDS'])]),
    }),
    productData: [matte],
    providers: [
      provideRouter([
        {
          path: address.slice(1),
          component: Configuration,
          children: [{ path: '**', children: [] }],
        },
        { path: '**', component: OtherScreen },
      ]),
      { provide: OfferedEditModesQuery, useValue: { canBeDesigned: () => true } },
      { provide: ToastService, useValue: { translateAndDisplayMessage: vi.fn() } },
    ],
  });
  TestBed.inject(ProductCategorySelectionAction).setCategoryNameStack(stack);
  const harness = await RouterTestingHarness.create(url);
  await harness.fixture.whenStable();
  return harness;
}

const path = () => TestBed.inject(Location).path();

describe('the address of a configuration', () => {
  const posterPath = `${address}/Wall%20art/POSTERS`;

  it.each([
    { opened: posterPath, shown: 'A4-GLOSS' },
    { opened: `${posterPath}?productId=A3-MATTE`, shown: 'A3-MATTE' },
    { opened: `${posterPath}?productId=CARD`, shown: 'CARD' },
    { opened: `${posterPath}?productId=GONE`, shown: 'A4-GLOSS' },
    { opened: `${posterPath}?productId=SECRET`, shown: 'A4-GLOSS' },
  ])('shows $shown for $opened, and names it', async ({ opened, shown }) => {
    const { routeNativeElement } = await open(opened);
    expect(routeNativeElement?.textContent).toBe(shown);
    expect(path()).toBe(`${posterPath}?productId=${shown}`);
  });

  it('leads back to the group that was left where it names none', async () => {
    const { routeNativeElement } = await open(address, ['Wall art', 'CARDS']);
    expect(routeNativeElement?.textContent).toBe('CARD');
  });

  it('goes straight on to the photos where it asks for them', async () => {
    createProject.mockClear();
    await open(`${posterPath}?productId=A3-MATTE&toImageSelection`);
    await expect.poll(() => createProject.mock.calls).toEqual([[matte, []]]);
  });

  it('is given up where it leads nowhere', async () => {
    await open(`${address}/Wall%20art/GONE`);
    await expect.poll(() => TestBed.inject(Router).url).toBe('/404');
  });

  it('makes room for the category on the way back', async () => {
    const { routeDebugElement } = await open(posterPath);
    await (routeDebugElement?.componentInstance as Configuration).address.leave();
    expect(path()).toBe('/dashboard/category/Wall%20art');
  });
});
