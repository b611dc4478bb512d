import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@/core/state/store';
import {
  newAddOnOption,
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import { ComingProduct } from './coming-product';
import { SelectedProductQuery } from './selected-product-store';

@Injectable({ providedIn: 'root' })
class TickedPhotos extends Store<{ readonly ids: readonly string[] }> {
  constructor() {
    super('ticked-photos', 'coming-project', { ids: [] });
  }
}

@Injectable({ providedIn: 'root' })
class Design extends Store<{ readonly title: string }> {
  constructor() {
    super('design-of-analysis', 'open-book', { title: '' });
  }
}

const gold = newAddOnOption('GOLD');
const products = ['BOOK-MATT', 'BOOK-SILK', 'CALENDAR'].map((key) => newProduct(key));
const [matt, silk, calendar] = products.map((product) => newProductData(product));

beforeEach(() =>
  startProducts({
    catalogue: newCatalogue({
      products,
      rootCategory: newCategory('Root', ['BOOKS', 'YEAR']),
      productGroups: [
        newGroup('BOOKS', ['BOOK-MATT', 'BOOK-SILK']),
        newGroup('YEAR', ['CALENDAR']),
      ],
    }),
  }),
);

it.each([
  { way: 'steps back', next: silk, isChosenAnew: false, photos: ['a'], title: 'For Granny' },
  { way: 'takes it in the catalogue', next: matt, isChosenAnew: true, photos: ['a'], title: '' },
  { way: 'takes another one', next: calendar, isChosenAnew: true, photos: [], title: '' },
])('of a customer who $way, $photos and "$title" are left', ({ next, isChosenAnew, ...left }) => {
  const coming = TestBed.inject(ComingProduct);
  const ticked = TestBed.inject(TickedPhotos);
  const design = TestBed.inject(Design);
  if (!matt || !next) return expect.unreachable();
  coming.design(matt, [gold]);
  ticked.update({ ids: ['a'] });
  design.update({ title: 'For Granny' });
  if (isChosenAnew) coming.chooseAnew();
  expect([ticked.getValue().ids, design.getValue().title]).toEqual([['a'], 'For Granny']);
  coming.design(next, []);
  expect([ticked.getValue().ids, design.getValue().title]).toEqual([left.photos, left.title]);
});

it('the add-ons chosen last hold, none included, and only for their product', () => {
  const coming = TestBed.inject(ComingProduct);
  if (!matt) return expect.unreachable();
  coming.configure('BOOK-MATT', [gold]);
  expect(coming.addOnsFor('BOOK-MATT')).toEqual([gold]);
  coming.design(matt, coming.addOnsFor('BOOK-MATT'));
  expect(coming.addOnsFor('BOOK-MATT')).toEqual([gold]);
  coming.configure('BOOK-MATT', []);
  expect(coming.addOnsFor('BOOK-MATT')).toEqual([]);
  expect(TestBed.inject(SelectedProductQuery).selectedAddOns()).toEqual([gold]);
  expect(coming.addOnsFor('BOOK-SILK')).toEqual([]);
});
