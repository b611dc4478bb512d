import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { newCatalogue, newCategory, newGroup, newProduct } from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ProductCategoryList } from './product-category-list';

it('shows what a category wants to show, in its order, and says what is pressed', async () => {
  const category: ProductCategory = {
    ...newCategory('Walls', ['POSTERS', 'SOON', 'EMPTY', 'HIDDEN'], [newCategory('Cards')]),
    contentOrder: ['SOON', 'GONE', 'EMPTY', 'CARDS', 'POSTERS'],
  };
  await startProducts({
    catalogue: newCatalogue({
      products: [newProduct('A3'), newProduct('A1', {}, { status: 'Inactive' })],
      productGroups: [
        newGroup('POSTERS', ['A1', 'A3']),
        newGroup('SOON', ['A1']),
        newGroup('EMPTY', []),
        newGroup('HIDDEN', ['A3']),
      ],
      rootCategory: category,
    }),
  });
  const pressed: string[] = [];
  const fixture = TestBed.createComponent(ProductCategoryList, {
    bindings: [
      inputBinding('productCategory', () => category),
      outputBinding<ProductCategory>('categoryClicked', ({ categoryId }) =>
        pressed.push(`category ${categoryId}`),
      ),
      outputBinding<ProductGroup>('productGroupClicked', ({ productGroupId }) =>
        pressed.push(`group ${productGroupId}`),
      ),
    ],
  });
  await fixture.whenStable();
  const cards = [...(fixture.nativeElement as HTMLElement).querySelectorAll('lv-product-category')];
  const isOnHold = (card: Element) => card.querySelector('lv-not-available-flag') !== null;
  expect(cards.map((card) => [card.querySelector('h2')?.textContent, isOnHold(card)])).toEqual([
    ['SOON', true],
    ['Cards', false],
    ['POSTERS', false],
  ]);
  for (const card of cards) card.querySelector('button')?.click();
  expect(pressed).toEqual(['group SOON', 'category CARDS', 'group POSTERS']);
});

it('shows the names of the first products in a low window', async () => {
  await page.viewport(844, 390);
  onTestFinished(() => page.viewport(1440, 900));
  const category = newCategory('All', [], [newCategory('Books'), newCategory('Calendars')]);
  await startProducts({ catalogue: newCatalogue({ rootCategory: category }) });
  const fixture = TestBed.createComponent(ProductCategoryList, {
    bindings: [inputBinding('productCategory', () => category)],
  });
  await fixture.whenStable();
  const names = [...(fixture.nativeElement as HTMLElement).querySelectorAll('h2')];
  expect(names).toHaveLength(2);
  for (const name of names) expect(name.getBoundingClientRect().bottom).toBeLessThan(390 / 2);
});
