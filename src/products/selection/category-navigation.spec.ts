import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { firstValueFrom } from 'rxjs';
import { newCatalogue, newCategory, posters } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import {
  CategoryNotFoundError,
  ProductCategoryExtractionService,
} from './product-category-extraction-service';
import { ProductCategorySelectionAction } from './product-category-selection-action';

@Component({ template: '' })
class CategoryPage {
  static route: ActivatedRoute;

  constructor() {
    CategoryPage.route = inject(ActivatedRoute);
  }
}

const rootCategory = newCategory(
  'Root',
  [],
  [newCategory('Books'), newCategory('Walls & doors', [], [newCategory('A3/A4', ['POSTERS'])])],
);

async function start(address = '/dashboard/category') {
  await startProducts({
    catalogue: newCatalogue({ rootCategory }),
    providers: [
      provideRouter([
        {
          path: 'dashboard',
          children: [
            {
              path: 'category',
              component: CategoryPage,
              children: [{ path: '**', component: CategoryPage }],
            },
            { path: 'product-configuration', children: [{ path: '**', component: CategoryPage }] },
          ],
        },
      ]),
    ],
  });
  await (await RouterTestingHarness.create()).navigateByUrl(address);
  const action = TestBed.inject(ProductCategorySelectionAction);
  return { action, route: CategoryPage.route, router: TestBed.inject(Router) };
}

const pathOf = (url: string) => url.replace(/^\/dashboard\/category/, '');

describe('the way through the categories', () => {
  it('is in the address, and leads back from there', async () => {
    const { action, route, router } = await start();
    await action.handleCategorySelected('Walls & doors', route);
    await action.handleCategorySelected('A3/A4', route);
    expect(action.getProductCategoryMetadata().selectedCategory.productGroups).toEqual(['POSTERS']);

    const { url } = router;
    action.setCategoryNameStack([]);
    const { selectedCategory } = await firstValueFrom(action.initFromUrlPathIfNeeded$(pathOf(url)));
    expect(selectedCategory.displayInfo.name).toBe('A3/A4');

    await action.navigateBack(route);
    expect(action.getCategoryNameStack()).toEqual(['Walls & doors']);
    await action.navigateBack(route);
    expect(router.url).toBe('/dashboard/category');
    expect(await action.navigateBack(route)).toBe(false);
  });

  it('goes one step only when a card is tapped twice', async () => {
    const { action, route, router } = await start();
    await Promise.all([
      action.handleCategorySelected('Books', route),
      action.handleCategorySelected('Books', route),
    ]);
    expect(action.getCategoryNameStack()).toEqual(['Books']);

    action.setCategoryNameStack(['Walls & doors', 'A3/A4']);
    const prefix = ['dashboard', 'product-configuration'];
    await Promise.all([
      action.handleProductGroupSelected(posters.group, prefix),
      action.handleProductGroupSelected(posters.group, prefix),
    ]);
    expect(router.url).toMatch(/^\/dashboard\/product-configuration\/.*\/POSTERS$/);
    expect(action.getProductCategoryMetadata().selectedGroup?.productGroupId).toBe('POSTERS');
    await action.navigateBackWithRouteChange(['dashboard', 'category']);
    expect(action.getCategoryNameStack()).toEqual(['Walls & doors', 'A3/A4']);
  });

  it('ends where an address names nothing', async () => {
    const { action } = await start();
    const lost = firstValueFrom(action.initFromUrlPathIfNeeded$('Books/Gone'));
    await expect(lost).rejects.toThrow(new CategoryNotFoundError(['Books', 'Gone']));
    const found = await firstValueFrom(action.initFromUrlPathIfNeeded$('Books'));
    expect(found.categoryNameStack).toEqual(['Books']);
  });

  it.each([
    { path: 'Photo%20Books/Classic?x=1#top', stack: ['Photo Books', 'Classic'] },
    { path: '/Books//#a/b', stack: ['Books'] },
    { path: '100%/B%C3', stack: ['100%', 'B%C3'] },
    { path: '', stack: [] },
  ])('reads "$path"', async ({ path, stack }) => {
    await start();
    const service = TestBed.inject(ProductCategoryExtractionService);
    expect(service.extractCategoryStack(path)).toEqual(stack);
  });
});
