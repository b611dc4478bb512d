import type { ProjectModel } from '../projects/project-model.ts';
import type { Catalogue, DisplayInfo, ProductData } from '../resources/catalogue.ts';

export interface PriceLine {
  readonly name: string;
  readonly quantity: number;
  readonly price: number;
  /** Set when a promotion runs: the price without it. */
  readonly regularPrice?: number;
  readonly total: number;
}

interface Item {
  readonly productKey: string;
  readonly variantKey?: string;
  readonly quantity: number;
}

/** The same lines that the application shows while the project is designed. */
export function priceLinesOf(catalogue: Catalogue, model: ProjectModel): readonly PriceLine[] {
  const products = itemsOf(model).map((item) =>
    toLine(nameOf(catalogue, item), item.quantity, priceOfItem(catalogue, item)),
  );
  const addOns = addOnKeysOf(model).map((key) => {
    const name = addOnOption(catalogue, key)?.localizedName ?? key;
    return toLine(name, 1, priceOf(catalogue, key));
  });
  return [...products, ...addOns];
}

/** Products rest or leave the shop while projects made for them lie in carts. */
export const isAvailable = (catalogue: Catalogue, model: ProjectModel): boolean =>
  itemsOf(model).every(({ productKey }) => catalogue.product(productKey)?.status === 'Active');

/** The application names all of it, so a smaller variant or another product could be named, too. */
export function isSold(catalogue: Catalogue, model: ProjectModel): boolean {
  const items = itemsOf(model);
  return (
    isMadeAs(model.type, catalogue.productData(model.productKey)) &&
    items.length > 0 &&
    isAvailable(catalogue, model) &&
    items.every((item) => isItemSold(catalogue, model, item)) &&
    addOnKeysOf(model).every((key) => isAddOnSold(catalogue, model, key))
  );
}

function isAddOnSold(catalogue: Catalogue, { productKey }: ProjectModel, key: string): boolean {
  const offered = catalogue.productData(productKey)?.addOns.flatMap(({ options }) => options) ?? [];
  return (
    offered.some((option) => option.productKey === key) &&
    addOnOption(catalogue, key)?.status === 'Active' &&
    priceOf(catalogue, key) !== undefined
  );
}

const addOnOption = ({ selection }: Catalogue, key: string) =>
  selection.addOnOptions.find(({ productKey }) => productKey === key);

function isItemSold(catalogue: Catalogue, { type, pages }: ProjectModel, item: Item): boolean {
  const product = catalogue.productData(item.productKey);
  if (!isMadeAs(type, product)) return false;
  const variant = variantOf(product, item);
  const contentAreas = variant?.contentAreas ?? product.contentAreas;
  const hasRoom = (pages?.length ?? 0) <= (contentAreas?.length ?? Infinity);
  const isComplete = variant !== undefined || product.productVariants.length === 0;
  return isComplete && hasRoom && priceOfItem(catalogue, item) !== undefined;
}

const projectTypes: Readonly<Record<ProductData['type'], readonly ProjectModel['type'][]>> = {
  photos: ['photos'],
  book: ['book', 'page-based'],
  calendar: ['calendar', 'page-based'],
  pageBased: ['page-based'],
};

const isMadeAs = (
  type: ProjectModel['type'],
  product: ProductData | undefined,
): product is ProductData => product !== undefined && projectTypes[product.type].includes(type);

const addOnKeysOf = ({ selectedAddOns }: ProjectModel) =>
  (selectedAddOns ?? []).map(({ addOnOptionProductKey }) => addOnOptionProductKey);

/** Prints count by product and format, everything else is one piece. */
function itemsOf(model: ProjectModel): readonly Item[] {
  if (model.type !== 'photos') return [item(model.productKey, model.productVariantKey, 1)];
  const printed = (model.photos ?? []).filter((photo) => photo.isSelected !== false);
  const groups = Map.groupBy(printed, ({ productKey, productVariantKey }) =>
    JSON.stringify([productKey, productVariantKey]),
  );
  return [...groups.values()].flatMap((photos) => {
    const quantity = photos.reduce((sum, photo) => sum + photo.quantity, 0);
    const [first] = photos;
    return first && quantity > 0 ? [item(first.productKey, first.productVariantKey, quantity)] : [];
  });
}

const item = (
  productKey: string,
  variantKey: string | null | undefined,
  quantity: number,
): Item => ({ productKey, quantity, ...(variantKey && { variantKey }) });

const priceOf = (catalogue: Catalogue, key: string) => catalogue.price(key, new Date());

function priceOfItem(catalogue: Catalogue, item: Item): Price {
  const variant = variantOf(catalogue.productData(item.productKey), item);
  return (variant && priceOf(catalogue, variant.key)) ?? priceOf(catalogue, item.productKey);
}

const variantOf = (product: ProductData | undefined, { variantKey }: Item) =>
  product?.productVariants.find(({ key }) => key === variantKey);

/** The name of a variant says which product it belongs to. */
function nameOf(catalogue: Catalogue, item: Item): string {
  const product = catalogue.productData(item.productKey);
  const variant = variantOf(product, item);
  return displayName(variant?.displayInfo) ?? displayName(product?.displayInfo) ?? item.productKey;
}

const displayName = (info: DisplayInfo | undefined) =>
  info && (info.variantTitle ?? [info.name, info.subName].filter(Boolean).join(', '));

/** Sums of prices are not exact; what a customer pays is. */
export const toCents = (amount: number) => Math.round(amount * 100) / 100;

type Price = ReturnType<Catalogue['price']>;

function toLine(name: string, quantity: number, price: Price): PriceLine {
  const regular = price?.price ?? 0;
  const charged = price?.promotionPrice ?? regular;
  return {
    name,
    quantity,
    price: charged,
    total: toCents(charged * quantity),
    ...(charged !== regular && { regularPrice: regular }),
  };
}
