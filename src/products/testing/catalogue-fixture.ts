import type { AddOnOption } from '@/model/project/project';
import type {
  ProductAttributeValue,
  ProductCategory,
  ProductGroup,
  ProductMetadata,
  ProductSelectableAttribute,
  ProductSelectionModel,
} from '../catalogue/catalogue-model';
import type { ProductData, ProductVariant } from '../catalogue/product-data';

export function attributeValues(
  values: Readonly<Record<string, string | number>>,
): ProductAttributeValue[] {
  return Object.entries(values).map(([key, value]) => ({ key, value: String(value) }));
}

export function newProduct(
  key: string,
  attributes: Readonly<Record<string, string | number>> = {},
  more: Partial<ProductMetadata> = {},
): ProductMetadata {
  return {
    key,
    status: 'Active',
    type: 'calendar',
    attributeValues: attributeValues(attributes),
    allowedFeatures: [],
    addOns: [],
    displayInfo: { name: key },
    ...more,
  };
}

export function newVariant(
  key: string,
  attributes: Readonly<Record<string, string | number>>,
): ProductVariant {
  return { key, attributeValues: attributeValues(attributes), displayInfo: { name: key } };
}

export function newProductData(
  metadata: ProductMetadata,
  more: Partial<ProductData> = {},
): ProductData {
  return {
    ...metadata,
    productVariants: [],
    contentAreas: [],
    contentLayouts: [],
    layoutRegions: [],
    calendariums: [],
    ...more,
  };
}

export function newAttribute(
  key: string,
  values: readonly string[],
  defaultValues: readonly string[] = [],
): ProductSelectableAttribute {
  return {
    key,
    title: key,
    values: values.map((value) => ({ value, title: value })),
    defaultValues,
  };
}

export function newGroup(
  productGroupId: string,
  products: readonly string[],
  selectableAttributes: readonly ProductSelectableAttribute[] = [],
): ProductGroup {
  return {
    productGroupId,
    products,
    selectableAttributes,
    displayInfo: { name: productGroupId },
  };
}

export function newCategory(
  name: string,
  productGroups: readonly string[] = [],
  subCategories: readonly ProductCategory[] = [],
): ProductCategory {
  return {
    categoryId: name.toUpperCase(),
    displayInfo: { name },
    headerTitle: name,
    subCategories,
    productGroups,
    contentOrder: [...subCategories.map(({ categoryId }) => categoryId), ...productGroups],
  };
}

export function newAddOnOption(productKey: string, more: Partial<AddOnOption> = {}): AddOnOption {
  return {
    productKey,
    status: 'Active',
    localizedName: productKey,
    conversionKey: productKey,
    ...more,
  };
}

/** Two sizes and two papers, of which the large one comes in matte only. */
export const posters = {
  products: [
    newProduct('A4-MATTE', { size: 'A4', paper: 'matte' }),
    newProduct('A4-GLOSS', { size: 'A4', paper: 'gloss' }),
    newProduct('A3-MATTE', { size: 'A3', paper: 'matte' }),
  ],
  group: newGroup(
    'POSTERS',
    ['A4-MATTE', 'A4-GLOSS', 'A3-MATTE'],
    [
      newAttribute('size', ['A4', 'A3'], ['A4']),
      newAttribute('paper', ['matte', 'gloss'], ['gloss']),
    ],
  ),
};

export function newCatalogue(more: Partial<ProductSelectionModel> = {}): ProductSelectionModel {
  return {
    products: posters.products,
    addOnOptions: [],
    productGroups: [posters.group],
    rootCategory: newCategory('Root', [], [newCategory('Wall art', ['POSTERS'])]),
    attributes: [],
    resources: [],
    ...more,
  };
}
