import { ProductDataException } from '@/core/errors';
import { attributeValueOf } from '@/model/project/product';
import type {
  ProductMetadata,
  ProductSelectableAttribute,
  SelectableAttributeValue,
} from '../catalogue/catalogue-model';

/** A product, or the choices that are left after those made so far. */
export type Combinations = ProductMetadata | Choice;

export interface Choice {
  readonly attribute: ProductSelectableAttribute;
  readonly availableValues: readonly SelectableAttributeValue[];
  readonly byValue: ReadonlyMap<string, Combinations>;
}

export function isChoice(combinations: Combinations | undefined): combinations is Choice {
  return combinations !== undefined && 'byValue' in combinations;
}

/** The tree of all choices that lead to one of the products. */
export function combinationsOf(
  products: readonly ProductMetadata[],
  [attribute, ...laterAttributes]: readonly ProductSelectableAttribute[],
): Combinations | undefined {
  if (!attribute) return products[0];
  const productsByValue = Map.groupBy(products, (product) => valueOf(product, attribute.key));
  const availableValues = attribute.values.filter(({ value }) => productsByValue.has(value));
  if (availableValues.length !== productsByValue.size) {
    throw new ProductDataException(
      'Provided attribute values do not match the attribute values of the product group',
    );
  }
  const byValue = new Map<string, Combinations>();
  for (const { value } of availableValues) {
    const next = combinationsOf(productsByValue.get(value) ?? [], laterAttributes);
    if (next) byValue.set(value, next);
  }
  return { attribute, availableValues, byValue };
}

function valueOf(product: ProductMetadata, attributeKey: string): string {
  const value = attributeValueOf(product, attributeKey);
  if (value !== undefined) return value;
  throw new ProductDataException(
    `Product ${product.key} does not have the attribute ${attributeKey}`,
  );
}

/** The values to choose, one after the other, to get to the product. */
export function pathToProduct(
  combinations: Combinations | undefined,
  productKey: string,
): readonly string[] | undefined {
  if (!isChoice(combinations)) return combinations?.key === productKey ? [] : undefined;
  for (const [value, next] of combinations.byValue) {
    const path = pathToProduct(next, productKey);
    if (path) return [value, ...path];
  }
  return undefined;
}
