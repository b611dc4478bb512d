/*
 * Checks that the catalogue of one tenant agrees with itself and with the other resources. The
 * tenant's resources are first condensed into a shelf of lookups, which the checks then share: the
 * category tree, the product groups, the single products with their data, prices, add-ons and
 * layouts, and at last the pictures. Each check only reads the shelf and answers sentences, which
 * get the product and the tenant put in front on their way out.
 */
import { isDeepStrictEqual } from 'node:util';
import type { ContentResource, ShopContent, Tenant } from '../content-types.ts';
import {
  isValidAt,
  productDataId,
  selectionId,
  type Category,
  type DisplayInfo,
  type PriceList,
  type ProductData,
  type ProductRecord,
  type ProductSelection,
} from '../resources/catalogue.ts';
import {
  layoutFaults,
  type ContentLayoutRecord,
  type LayoutRegionRecord,
} from './check-layouts.ts';
import { resourcesOf } from './check-resources.ts';

interface SelectableAttribute {
  readonly key: string;
  readonly values: readonly { readonly value: string; readonly imageResource?: string }[];
}

/**
 * These wider types name the fields that the checks read beyond the base types. The content is
 * cast to them, so nothing verifies their shape at run time.
 */
type Group = ProductSelection['productGroups'][number] & {
  readonly selectableAttributes: readonly SelectableAttribute[];
  readonly displayInfo: DisplayInfo;
};

interface FullSelection extends ProductSelection {
  readonly productGroups: readonly Group[];
  readonly attributes: readonly { readonly key: string }[];
  readonly resources: readonly { readonly id: string }[];
}

interface FullProduct extends ProductData {
  readonly contentLayouts: readonly ContentLayoutRecord[];
  readonly layoutRegions: readonly LayoutRegionRecord[];
}

/**
 * Made once for each call of catalogueFaults, so that the checks look up products, groups and
 * prices without searching the lists again.
 */
interface Shelf {
  readonly tenant: Tenant;
  readonly resources: ReadonlyMap<string, ContentResource>;
  readonly selection: FullSelection;
  readonly products: ReadonlyMap<string, ProductRecord>;
  /**
   * The groups that some category of the tree lists; a group may exist in the selection without
   * being here.
   */
  readonly visibleGroups: readonly Group[];
  readonly hasPrice: (key: string) => boolean;
}

export function catalogueFaults(
  content: ShopContent,
  tenant: Tenant,
  now: Date,
): readonly string[] {
  const resources = resourcesOf(content, tenant);
  const selection = resources.get(selectionId(tenant))?.content as FullSelection | undefined;
  // The other checks all start from the selection, so without it this is the one fault reported
  // for the catalogue.
  if (!selection) return [`${tenant} has no catalogue`];
  const shelf = shelfOf(tenant, resources, selection, now);
  return [
    ...treeFaults(shelf),
    ...selection.productGroups.flatMap((group) => groupFaults(shelf, group)),
    ...selection.products.flatMap((product) => productFaults(shelf, product)),
    ...pictureFaults(shelf),
  ].map((fault) => `${tenant}: ${fault}`);
}

function shelfOf(
  tenant: Tenant,
  resources: ReadonlyMap<string, ContentResource>,
  selection: FullSelection,
  now: Date,
): Shelf {
  // Collects the group ids from categories at any depth, not just from those directly below the
  // root.
  const inTree = new Set(categoriesOf(selection.rootCategory).flatMap((c) => c.productGroups));
  // The id still holds its placeholder here, because the version is filled in only when the rows
  // are read for the tree. Without a price list no key has a price, and each one needed is
  // reported.
  const list = resources.get('prices-<mm>')?.content as PriceList | undefined;
  // One price that is valid now is enough; a product whose prices all lie in the past or the
  // future counts as having none.
  const priced = (list?.products ?? []).filter(({ prices }) =>
    prices.some((price) => isValidAt(now, price)),
  );
  const pricedKeys = new Set(priced.map(({ productKey }) => productKey));
  return {
    tenant,
    resources,
    selection,
    products: new Map(selection.products.map((product) => [product.key, product])),
    visibleGroups: selection.productGroups.filter((group) => inTree.has(group.productGroupId)),
    hasPrice: (key) => pricedKeys.has(key),
  };
}

/**
 * Lists the category itself first and then everything below it, depth first, so the root is
 * checked like the others.
 */
const categoriesOf = (category: Category): readonly Category[] => [
  category,
  ...category.subCategories.flatMap(categoriesOf),
];

function treeFaults({ selection }: Shelf): readonly string[] {
  const groups = new Set(selection.productGroups.map((group) => group.productGroupId));
  return categoriesOf(selection.rootCategory).flatMap((category) => {
    const children = category.subCategories.map((child) => child.categoryId);
    const names = category.subCategories.map((child) => child.displayInfo.name);
    // The content order of a category may name sub-categories as well as groups, so both kinds of
    // id count as cards.
    const cards = new Set([...children, ...category.productGroups]);
    const name = `category ${category.categoryId}`;
    return [
      ...category.productGroups
        .filter((id) => !groups.has(id))
        .map((id) => `${name}: no group ${id}`),
      ...category.contentOrder.filter((id) => !cards.has(id)).map((id) => `${name}: no card ${id}`),
      ...(new Set(names).size < names.length ? [`${name}: two sub-categories share a name`] : []),
    ];
  });
}

function groupFaults({ products }: Shelf, group: Group): readonly string[] {
  const name = `group ${group.productGroupId}`;
  // One row for each product and one column for each attribute, in the order of
  // selectableAttributes; the index used for the wrong values below relies on that order. An
  // unknown product gives a row of undefined values.
  const combinations = group.products.map((key) =>
    group.selectableAttributes.map((attribute) => attributeOf(products.get(key), attribute.key)),
  );
  // The joined values are the identity of a product within its group. A value must not contain the
  // separator, since "a|b", "c" and "a", "b|c" would both give "a|b|c"; the filter below reports
  // such values.
  const keys = combinations.map((values) => values.join('|'));
  // Without attributes each key is the empty string, and a group of two products would look
  // ambiguous, hence the test of the length.
  const isShared = group.selectableAttributes.length > 0 && new Set(keys).size < keys.length;
  const wrongValues = group.selectableAttributes.flatMap((attribute, index) => {
    const allowed = attribute.values.map(({ value }) => value);
    return combinations
      .map((values) => values[index])
      .filter((value) => value === undefined || !allowed.includes(value) || value.includes('|'))
      .map((value) => `${name}: ${attribute.key} cannot be ${value}`);
  });
  return [
    ...group.products
      .filter((key) => !products.has(key))
      .map((key) => `${name}: no product ${key}`),
    ...wrongValues,
    ...(isShared ? [`${name}: two products cannot be told apart`] : []),
  ];
}

const attributeOf = (product: ProductRecord | undefined, key: string) =>
  product?.attributeValues.find((attribute) => attribute.key === key)?.value;

/**
 * Compares what the selection says about a product with its own product data, then follows its
 * references to other products, add-ons, prices and layouts.
 */
function productFaults(shelf: Shelf, product: ProductRecord): readonly string[] {
  const resource = shelf.resources.get(productDataId(shelf.tenant, product.key));
  const data = resource?.content as FullProduct | undefined;
  if (!data) return [`${product.key} has no product data`];
  // These fields are held both in the selection and in the product data. They can be nested, so
  // they are compared by content and not by reference.
  const isSame = (field: 'allowedFeatures' | 'addOns' | 'status') =>
    isDeepStrictEqual(data[field], product[field]);
  const fields = (['allowedFeatures', 'addOns', 'status'] as const).filter((key) => !isSame(key));
  return [
    ...fields.map((field) => `its data differs in ${field}`),
    ...switchFaults(shelf, product),
    ...addOnFaults(shelf, product),
    ...pricedKeysOf(data)
      .filter((key) => !shelf.hasPrice(key))
      .map((key) => `${key} has no price today`),
    ...layoutFaults(data, (id) => shelf.resources.get(id)?.content),
  ].map((fault) => `${product.key}: ${fault}`);
}

function switchFaults({ visibleGroups }: Shelf, product: ProductRecord): readonly string[] {
  // The targets are one text with commas, such as "a,b". Splitting an empty text gives one empty
  // key, which the filter below drops.
  const targets = attributeOf(product, 'switchableProducts')?.split(',') ?? [];
  // Being in a group is not enough: the group must also hang in the category tree.
  const visible = new Set(visibleGroups.flatMap((group) => group.products));
  return targets
    .filter((key) => key !== '' && !visible.has(key))
    .map((key) => `can change to ${key}, which no category shows`);
}

/**
 * An add-on must be listed among the options of the selection and have a price; one that lacks
 * both is reported twice, once for each reason.
 */
function addOnFaults({ selection, hasPrice }: Shelf, product: ProductRecord): readonly string[] {
  const known = new Set(selection.addOnOptions.map((option) => option.productKey));
  const options = product.addOns.flatMap((group) => group.options.map((entry) => entry.productKey));
  return [
    ...options.filter((key) => !known.has(key)).map((key) => `unknown add-on ${key}`),
    ...options.filter((key) => !hasPrice(key)).map((key) => `add-on ${key} has no price today`),
  ];
}

/** Books are priced by their variants, prints by product and variant, everything else as a whole. */
function pricedKeysOf({ key, type, productVariants }: FullProduct): readonly string[] {
  // With the variants a and b, a book needs prices for a and b, a product of type "photos" for its
  // own key too, and any other product for its own key alone.
  const variants = productVariants.map((variant) => variant.key);
  if (type === 'book') return variants;
  return type === 'photos' ? [key, ...variants] : [key];
}

/**
 * Gathers the picture ids of categories, groups, products and attribute values, and adds the
 * resources that the selection lists.
 */
function pictureFaults({ selection, resources }: Shelf): readonly string[] {
  const infos = [
    ...categoriesOf(selection.rootCategory),
    ...selection.productGroups,
    ...selection.products,
  ].map(({ displayInfo }) => displayInfo);
  const choices = selection.productGroups.flatMap((group) =>
    group.selectableAttributes.flatMap((attribute) => attribute.values),
  );
  // The set makes a picture that is used in many places and missing appear as one fault.
  const pictures = new Set([
    ...infos.flatMap((info) => info.previewImages ?? []),
    ...choices.flatMap(({ imageResource }) => imageResource ?? []),
    ...selection.resources.map(({ id }) => id),
  ]);
  return [...pictures]
    .filter((id) => !resources.has(id))
    .map((id) => `the picture ${id} is missing`);
}
