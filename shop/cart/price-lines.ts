import type { ProjectModel } from '../projects/project-model.ts';
import type { Catalogue, DisplayInfo } from '../resources/catalogue.ts';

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
  const products = itemsOf(model).map((item) => {
    const price = priceOf(catalogue, item.variantKey ?? '') ?? priceOf(catalogue, item.productKey);
    return toLine(nameOf(catalogue, item), item.quantity, price);
  });
  const addOns = (model.selectedAddOns ?? []).map(({ addOnOptionProductKey: key }) => {
    const option = catalogue.selection.addOnOptions.find((entry) => entry.productKey === key);
    return toLine(option?.localizedName ?? key, 1, priceOf(catalogue, key));
  });
  return [...products, ...addOns];
}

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

const priceOf = (catalogue: Catalogue, key: string) =>
  key ? catalogue.price(key, new Date()) : undefined;

/** The name of a variant says which product it belongs to. */
function nameOf(catalogue: Catalogue, { productKey, variantKey }: Item): string {
  const product = catalogue.productData(productKey);
  const variant = product?.productVariants.find(({ key }) => key === variantKey);
  return displayName(variant?.displayInfo) ?? displayName(product?.displayInfo) ?? productKey;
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
