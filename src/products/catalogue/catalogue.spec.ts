import { TestBed } from '@angular/core/testing';
import { ProductAvailability } from '@/model/project/product';
import {
  newCatalogue,
  newCategory,
  newGroup,
  newProduct,
  newProductData,
  newVariant,
  posters,
} from '../testing/catalogue-fixture';
import { startProducts } from '../testing/start-products';
import type { ProductSelectionModel } from './catalogue-model';
import { ProductCategoryRepository } from './product-category-repository';
import { ProductDataRepository } from './product-data-repository';
import { ProductGroupRepository } from './product-group-repository';
import { ProductMetadataRepository } from './product-metadata-repository';
import { SwitchableProductService } from './switchable-product-service';

describe('the catalogue', () => {
  it('is there after a download, and replaced whole by the next one', async () => {
    const { resources, loadResources } = await startProducts({ catalogue: newCatalogue() });
    const repository = TestBed.inject(ProductMetadataRepository);
    expect(repository.getAllProductKeys()).toEqual(['A4-MATTE', 'A4-GLOSS', 'A3-MATTE']);
    expect(repository.getProductDataVersion()).toBe(7);

    const products = [newProduct('A4-MATTE', {}, { status: 'Inactive' })];
    resources.set('products-selection-json-1.15-de_AT', newCatalogue({ products }));
    await loadResources();
    const { AVAILABLE, PERMANENTLY_NOT_AVAILABLE, TEMPORARILY_NOT_AVAILABLE } = ProductAvailability;
    expect(repository.getProductAvailability('A4-MATTE')).toBe(TEMPORARILY_NOT_AVAILABLE);
    expect(repository.getProductAvailability('A4-GLOSS')).toBe(PERMANENTLY_NOT_AVAILABLE);
    expect(repository.getProductAvailability('A4-MATTE')).not.toBe(AVAILABLE);
  });

  it('stays as it was when the new one cannot be read', async () => {
    const { resources, loadResources } = await startProducts({ catalogue: newCatalogue() });
    resources.set('products-selection-json-1.15-de_AT', { ...newCatalogue(), rootCategory: null });
    await expect(loadResources()).rejects.toThrow();
    expect(TestBed.inject(ProductMetadataRepository).getAllProductKeys()).toHaveLength(3);
  });

  it('does without what cannot be read', async () => {
    const unknownKind = { ...newProduct('MUG'), type: 'tableware' };
    const groupWithoutName = { ...newGroup('MUGS', ['MUG']), displayInfo: {} };
    const group = { ...posters.group, products: [...posters.group.products, 'MUG'] };
    const catalogue = {
      ...newCatalogue({ rootCategory: newCategory('Root', ['MUGS', 'POSTERS']) }),
      products: [unknownKind, null, ...posters.products],
      productGroups: [groupWithoutName, group],
    };
    await startProducts({ catalogue: catalogue as unknown as ProductSelectionModel });

    expect(TestBed.inject(ProductMetadataRepository).getAllProductKeys()).toHaveLength(3);
    const { productGroups } = TestBed.inject(ProductCategoryRepository).getRootCategory();
    expect(productGroups).toEqual(['POSTERS']);
    expect(TestBed.inject(ProductGroupRepository).getProductGroup('POSTERS')).toEqual(
      posters.group,
    );
  });

  it('finds groups by product only where customers can see them', async () => {
    const rootCategory = newCategory(
      'Root',
      ['POSTERS'],
      [newCategory('Walls', ['POSTERS'], [newCategory('Big walls', ['POSTERS'])])],
    );
    const productGroups = [posters.group, newGroup('SECRET', ['HIDDEN'])];
    const products = [...posters.products, newProduct('HIDDEN')];
    await startProducts({ catalogue: newCatalogue({ rootCategory, productGroups, products }) });

    const groups = TestBed.inject(ProductGroupRepository);
    expect(groups.getProductGroupByProduct('A3-MATTE').productGroupId).toBe('POSTERS');
    expect(groups.getProductGroup('SECRET').products).toEqual(['HIDDEN']);
    expect(() => groups.getProductGroupByProduct('HIDDEN')).toThrow(/HIDDEN/);
    const category = TestBed.inject(ProductCategoryRepository).getCategoryByProductGroup('POSTERS');
    expect(category.displayInfo.name).toBe('Big walls');
  });

  it('lists what a project may change to by groups, without what cannot be had', async () => {
    const products = [
      ...posters.products,
      newProduct('SOON', {}, { status: 'Inactive' }),
      newProduct('CARD'),
    ];
    const productGroups = [posters.group, newGroup('CARDS', ['CARD', 'SOON'])];
    const rootCategory = newCategory('Root', ['POSTERS', 'CARDS']);
    await startProducts({ catalogue: newCatalogue({ products, productGroups, rootCategory }) });

    const from = newProduct('X', {
      switchableProducts: 'A3-MATTE,CARD,SOON,GONE,A4-GLOSS, A4-MATTE',
    });
    const switchable =
      TestBed.inject(SwitchableProductService).getGroupedSwitchableProductsFor(from);
    expect(switchable.map(({ products: members }) => members.map(({ key }) => key))).toEqual([
      ['A3-MATTE', 'A4-GLOSS'],
      ['CARD'],
    ]);
  });
});

describe('the data of a product', () => {
  const [matte] = posters.products;
  const start = () =>
    startProducts({
      catalogue: newCatalogue(),
      productData: matte
        ? [newProductData(matte, { productVariants: [newVariant('SMALL', { pages: 1 })] })]
        : [],
    });

  it('is read once, however many ask for it', async () => {
    const { getJsonResourceContent } = await start();
    getJsonResourceContent.mockClear();
    const repository = TestBed.inject(ProductDataRepository);
    const [product] = await Promise.all([
      repository.getProduct('A4-MATTE'),
      repository.preloadProducts(['A4-MATTE']),
    ]);
    expect(repository.getCachedProduct('A4-MATTE')).toBe(product);
    expect((await repository.getProductVariantOptional('A4-MATTE', 'SMALL'))?.key).toBe('SMALL');
    expect(getJsonResourceContent).toHaveBeenCalledTimes(1);
  });

  it('is asked for again after it could not be had', async () => {
    const { resources } = await start();
    const repository = TestBed.inject(ProductDataRepository);
    expect(await repository.getProductOptional('A4-GLOSS')).toBeUndefined();
    await expect(repository.getProduct('A4-GLOSS')).rejects.toThrow();
    resources.set('product-data-A4-GLOSS-1.15-de_AT', newProductData(newProduct('A4-GLOSS')));
    expect((await repository.getProduct('A4-GLOSS')).key).toBe('A4-GLOSS');
  });

  it('is never read for a product outside the catalogue', async () => {
    const { getJsonResourceContent } = await start();
    getJsonResourceContent.mockClear();
    expect(await TestBed.inject(ProductDataRepository).getProductOptional('GONE')).toBeUndefined();
    expect(getJsonResourceContent).not.toHaveBeenCalled();
  });
});
