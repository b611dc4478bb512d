import type { ProductCategory, ProductSelectionModel } from './catalogue-model';

/** Groups and categories may name what was left out because it could not be read. */
export function withKnownMembers(catalogue: ProductSelectionModel): ProductSelectionModel {
  const productKeys = new Set(catalogue.products.map(({ key }) => key));
  const groupIds = new Set(catalogue.productGroups.map(({ productGroupId }) => productGroupId));
  return {
    ...catalogue,
    productGroups: catalogue.productGroups.map((group) => ({
      ...group,
      products: group.products.filter((key) => productKeys.has(key)),
    })),
    rootCategory: withKnownGroups(catalogue.rootCategory, groupIds),
  };
}

function withKnownGroups(
  category: ProductCategory,
  groupIds: ReadonlySet<string>,
): ProductCategory {
  return {
    ...category,
    productGroups: category.productGroups.filter((id) => groupIds.has(id)),
    subCategories: category.subCategories.map((each) => withKnownGroups(each, groupIds)),
  };
}
