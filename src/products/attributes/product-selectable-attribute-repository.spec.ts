import { TestBed } from '@angular/core/testing';
import type { ProductGroup } from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import {
  newAttribute,
  newCatalogue,
  newGroup,
  newProduct,
  posters,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import {
  ProductSelectableAttributeRepository,
  type SelectedAttribute,
} from './product-selectable-attribute-repository';

const chosen = (selections: readonly SelectedAttribute[]) =>
  selections.map(({ selectedValue }) => selectedValue.value);

const offered = (selections: readonly SelectedAttribute[]) =>
  selections.map(({ availableValues }) =>
    availableValues.map(({ value, isAvailable }) => (isAvailable === false ? `(${value})` : value)),
  );

function choose(selections: readonly SelectedAttribute[], index: number, value: string) {
  return selections.map((selection, position) =>
    position === index ? { ...selection, selectedValue: { value, title: value } } : selection,
  );
}

async function start(group: ProductGroup = posters.group, products = posters.products) {
  await startProducts({ catalogue: newCatalogue({ productGroups: [group], products }) });
  const repository = TestBed.inject(ProductSelectableAttributeRepository);
  return {
    repository,
    group: TestBed.inject(ProductGroupRepository).getProductGroup(group.productGroupId),
  };
}

describe('selectable attributes', () => {
  it('start with the defaults and keep what is still possible after a change', async () => {
    const { repository, group } = await start();
    const defaults = repository.selectedAttributesForProductGroup(group);
    expect(chosen(defaults)).toEqual(['A4', 'gloss']);
    expect(repository.matchingProduct('POSTERS', defaults).key).toBe('A4-GLOSS');

    const larger = repository.getUpdatedSelectableAttributesStartingWith(
      'POSTERS',
      choose(defaults, 0, 'A3'),
      1,
    );
    expect(offered(larger)).toEqual([['A4', 'A3'], ['matte']]);
    expect(repository.matchingProduct('POSTERS', larger).key).toBe('A3-MATTE');

    const smaller = repository.getUpdatedSelectableAttributesStartingWith(
      'POSTERS',
      choose(larger, 0, 'A4'),
      1,
    );
    expect(chosen(smaller)).toEqual(['A4', 'matte']);
  });

  it('mark a value only while its own product is on hold', async () => {
    const products = posters.products.map((product) =>
      product.key === 'A4-MATTE' ? { ...product, status: 'Inactive' as const } : product,
    );
    const { repository, group } = await start(posters.group, products);
    const offeredFor = (key: string) =>
      offered(repository.selectedAttributesForProduct({ key }, group));
    expect(offeredFor('A4-GLOSS')).toEqual([
      ['A4', 'A3'],
      ['(matte)', 'gloss'],
    ]);
    expect(offeredFor('A3-MATTE')).toEqual([['A4', 'A3'], ['matte']]);
  });

  it('lead from a product to its values, whichever other groups hold it', async () => {
    const twin = newGroup('TWIN', ['A3-MATTE', 'A4-MATTE'], [newAttribute('size', ['A3', 'A4'])]);
    const productGroups = [posters.group, twin];
    await startProducts({ catalogue: newCatalogue({ productGroups }) });
    const repository = TestBed.inject(ProductSelectableAttributeRepository);
    const groups = TestBed.inject(ProductGroupRepository);
    for (const id of ['POSTERS', 'TWIN', 'POSTERS']) {
      const group = groups.getProductGroup(id);
      const selections = repository.selectedAttributesForProduct({ key: 'A3-MATTE' }, group);
      expect(repository.matchingProduct(id, selections).key).toBe('A3-MATTE');
    }
  });

  it('are none where the group has one product', async () => {
    const { repository, group } = await start(newGroup('ONE', ['A4-MATTE']));
    expect(repository.selectedAttributesForProductGroup(group)).toEqual([]);
    expect(repository.matchingProduct('ONE', []).key).toBe('A4-MATTE');
  });

  it.each([
    {
      fault: 'an undeclared value',
      attribute: newAttribute('size', ['A4']),
      message: /do not match/,
    },
    { fault: 'a missing attribute', attribute: newAttribute('color', ['red']), message: /color/ },
    { fault: 'no values', attribute: newAttribute('size', []), message: /Default value not found/ },
  ])('refuse a group with $fault', async ({ attribute, message }) => {
    const { repository, group } = await start(
      newGroup('FAULTY', ['A4-MATTE', 'A3-MATTE'], [attribute]),
    );
    expect(() => repository.selectedAttributesForProductGroup(group)).toThrow(message);
  });

  it('refuse an empty group', async () => {
    const { repository } = await start(newGroup('EMPTY', []), [newProduct('P')]);
    expect(() => repository.matchingProduct('EMPTY', [])).toThrow(
      'No matching product found for: EMPTY',
    );
  });
});
