import { Component, computed, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter, Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { vi } from 'vitest';
import { seededRandom } from '@/core/testing/seeded-random';
import { ProductSelectableAttributeRepository } from './attributes/product-selectable-attribute-repository';
import { ProductSelectableAttributesComponent } from './attributes/product-selectable-attributes';
import type { ProductGroup, ProductMetadata } from './catalogue/catalogue-model';
import { ProductGroupRepository } from './catalogue/product-group-repository';
import { ProductMetadataRepository } from './catalogue/product-metadata-repository';
import { ProductPriceService } from './prices/product-price-service';
import { ProductCategorySelectionAction } from './selection/product-category-selection-action';
import type { ProductSelection } from './selection/product-selection';
import { newProductData } from './testing/catalogue-fixture';
import { randomCatalogue, type RandomCatalogue } from './testing/random-catalogue';
import { startProducts } from './testing/start-products';

/** Stands for the screens: it keeps the selection and shows the price of the product. */
@Component({
  imports: [ProductSelectableAttributesComponent],
  template: `
    <lv-product-selectable-attributes
      [productSelection]="selection()"
      (productSelectionChange)="selection.set($event)"
    />
    <output>{{ price() }}</output>
  `,
})
class Shelf {
  private readonly productPriceService = inject(ProductPriceService);

  readonly route = inject(ActivatedRoute);
  readonly selection = signal<ProductSelection | undefined>(undefined);
  readonly price = computed(() => {
    const product = this.selection()?.product;
    return product && this.productPriceService.getProductPrice(newProductData(product)).price;
  });
}

const valuesOf = ({ attributeValues }: ProductMetadata) =>
  attributeValues.map(({ value }) => value);
const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/** The values that some member has beside all the values chosen before. */
function possibleValues(
  members: readonly ProductMetadata[],
  chosen: readonly string[],
  at: number,
) {
  const fitting = members.filter((member) =>
    chosen.slice(0, at).every((value, index) => valuesOf(member)[index] === value),
  );
  return [...new Set(fitting.map((member) => valuesOf(member)[at]))].sort();
}

function expectTruth(
  element: HTMLElement,
  group: ProductGroup,
  { catalogue, prices }: RandomCatalogue,
) {
  const rows = [...element.querySelectorAll('[role=group]')].map((row) => [
    ...row.querySelectorAll('button'),
  ]);
  // Its value is a single letter; an unavailable one has a remark behind it.
  const textOf = (button: HTMLElement | undefined) => button?.textContent.trim().charAt(0) ?? '';
  const chosen = rows.map((row) => textOf(row.find(({ ariaPressed }) => ariaPressed === 'true')));
  const members = catalogue.products.filter(({ key }) => group.products.includes(key));
  rows.forEach((row, index) => {
    expect(row.map(textOf).sort()).toEqual(possibleValues(members, chosen, index));
  });
  const product = members.find((member) => valuesOf(member).join() === chosen.join());
  const price = prices.find(({ productKey }) => productKey === product?.key)?.prices[0]?.price;
  expect(element.querySelector('output')?.textContent).toBe(String(price));
}

async function open(shop: RandomCatalogue) {
  await startProducts({
    ...shop,
    providers: [
      provideRouter([{ path: 'category', children: [{ path: '**', component: Shelf }] }]),
    ],
  });
  const harness = await RouterTestingHarness.create();
  const shelf = await harness.navigateByUrl('/category', Shelf);
  return { shelf, element: harness.fixture.nativeElement as HTMLElement };
}

function select(group: ProductGroup): ProductSelection {
  const attributes = TestBed.inject(ProductSelectableAttributeRepository);
  const selections = attributes.selectedAttributesForProductGroup(group);
  const product = attributes.matchingProduct(group.productGroupId, selections);
  const productAvailability = TestBed.inject(ProductMetadataRepository).getProductAvailability(
    product.key,
  );
  return { productGroup: group, product, productAvailability };
}

describe('a customer who wanders about', () => {
  it.each([1, 2, 3])(
    'never meets an impossible choice or a wrong price (seed %i)',
    async (seed) => {
      const shop = randomCatalogue(seed, 40);
      const random = seededRandom(seed);
      const { shelf, element } = await open(shop);
      const action = TestBed.inject(ProductCategorySelectionAction);
      const router = TestBed.inject(Router);
      const groups = TestBed.inject(ProductGroupRepository);

      for (let step = 0; step < 60; step++) {
        const { selectedCategory, selectedGroup } = action.getProductCategoryMetadata();
        const subCategories = selectedCategory.subCategories.map(
          ({ displayInfo }) => displayInfo.name,
        );
        if (selectedGroup && random.below(4) > 0) {
          random.pick([...element.querySelectorAll('button')]).click();
          await nextFrame();
          expectTruth(element, selectedGroup, shop);
        } else if (selectedGroup || random.below(4) === 0) {
          await action.navigateBackWithRouteChange(['category']);
        } else if (subCategories.length > 0 && random.below(2) === 0) {
          action.pushCategoryNameStack(random.pick(subCategories));
          await router.navigate(['category', ...action.getCategoryNameStack()]);
        } else {
          const group = groups.getProductGroup(random.pick(selectedCategory.productGroups));
          await action.handleProductGroupSelected(group, ['category']);
          shelf.selection.set(select(group));
          await nextFrame();
          expectTruth(element, group, shop);
        }
        const address = router.url.split('/').slice(2).map(decodeURIComponent);
        expect(address).toEqual(action.getCategoryNameStack());
      }
    },
  );
});

describe('a catalogue of 2,000 products', () => {
  it('costs no more to open and filter than a small one', async () => {
    const work: number[] = [];
    for (const groupCount of [2, 200]) {
      TestBed.resetTestingModule();
      await startProducts(randomCatalogue(7, groupCount));
      const group = TestBed.inject(ProductGroupRepository).getProductGroup('G1');
      const reads = vi.spyOn(TestBed.inject(ProductMetadataRepository), 'getProductMetadata');
      select(group);
      select(group);
      work.push(reads.mock.calls.length);
    }
    expect(work).toEqual([10, 10]);
  });
});
