import { inject, Injectable } from '@angular/core';
import { ProductDataException } from '@/core/errors';
import { NamedLogger } from '@/core/logger/logger';
import { ProductAvailability } from '@/model/project/product';
import type {
  ProductGroup,
  ProductMetadata,
  ProductSelectableAttribute,
  SelectableAttributeValue,
} from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import {
  type Choice,
  type Combinations,
  combinationsOf,
  isChoice,
  pathToProduct,
} from './attribute-combinations';

export interface SelectedAttribute {
  readonly attribute: ProductSelectableAttribute;
  /** Those that lead to a product, after the choices before this one. */
  readonly availableValues: readonly SelectableAttributeValue[];
  readonly selectedValue: SelectableAttributeValue;
}

type Selections = readonly Pick<SelectedAttribute, 'attribute' | 'selectedValue'>[];

/** Which choices a group leaves open, and which product they lead to. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProductSelectableAttributeRepository')
export class ProductSelectableAttributeRepository {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);
  /** Built when a group is first asked about; a new catalogue brings new groups. */
  private readonly combinations = new WeakMap<ProductGroup, Combinations>();

  availableAttributeValues(
    groupId: string,
    earlier: Selections,
    attribute: ProductSelectableAttribute,
  ): readonly SelectableAttributeValue[] {
    const choice = this.follow(groupId, earlier);
    if (isChoice(choice) && choice.attribute.key === attribute.key) return choice.availableValues;
    throw new ProductDataException(
      `No product selectable attribute values found for: ${keyOf(groupId, earlier)}|${attribute.key}`,
    );
  }

  matchingProduct(groupId: string, selections: Selections): ProductMetadata {
    const product = this.follow(groupId, selections);
    if (product && !isChoice(product)) return product;
    throw new ProductDataException(`No matching product found for: ${keyOf(groupId, selections)}`);
  }

  /** To call with the index after the attribute that the customer has changed. */
  getUpdatedSelectableAttributesStartingWith(
    groupId: string,
    selections: readonly SelectedAttribute[],
    startIndex: number,
  ): SelectedAttribute[] {
    const updated = selections.slice(0, startIndex);
    for (const selection of selections.slice(startIndex)) {
      const values = this.availableAttributeValues(groupId, updated, selection.attribute);
      updated.push(withAvailableValues(selection, values));
    }
    return this.markAvailability(groupId, updated);
  }

  selectedAttributesForProductGroup(group: ProductGroup): SelectedAttribute[] {
    const defaults = group.selectableAttributes.map((attribute) => ({
      attribute,
      availableValues: attribute.values,
      selectedValue: defaultValueOf(attribute),
    }));
    return this.getUpdatedSelectableAttributesStartingWith(group.productGroupId, defaults, 0);
  }

  selectedAttributesForProduct(
    product: Pick<ProductMetadata, 'key'>,
    group: ProductGroup,
  ): SelectedAttribute[] {
    let next = this.combinationsOfGroup(group);
    const path = pathToProduct(next, product.key);
    if (!path) {
      throw new ProductDataException(`No attribute values combination for product ${product.key}`);
    }
    const selections: SelectedAttribute[] = [];
    for (const value of path) {
      if (!isChoice(next)) break;
      selections.push(selectionOf(next, value));
      next = next.byValue.get(value);
    }
    return this.markAvailability(group.productGroupId, selections);
  }

  private follow(groupId: string, selections: Selections): Combinations | undefined {
    let next = this.combinationsOfGroup(this.productGroupRepository.getProductGroup(groupId));
    for (const { attribute, selectedValue } of selections) {
      if (!isChoice(next) || next.attribute.key !== attribute.key) return undefined;
      next = next.byValue.get(selectedValue.value);
    }
    return next;
  }

  private combinationsOfGroup(group: ProductGroup): Combinations | undefined {
    const known = this.combinations.get(group);
    if (known) return known;
    const products = group.products.map((key) =>
      this.productMetadataRepository.getProductMetadata(key),
    );
    const combinations = combinationsOf(products, group.selectableAttributes);
    if (combinations) this.combinations.set(group, combinations);
    return combinations;
  }

  /** Only values of the last attribute stand for a single product. */
  private markAvailability(
    groupId: string,
    selections: readonly SelectedAttribute[],
  ): SelectedAttribute[] {
    const last = selections.at(-1);
    if (!last) return [];
    const earlier = selections.slice(0, -1);
    const availableValues = last.availableValues.map((value) => {
      const product = this.matchingProduct(groupId, [
        ...earlier,
        { ...last, selectedValue: value },
      ]);
      return this.isOnHold(product) ? { ...value, isAvailable: false } : value;
    });
    return [...earlier, { ...last, availableValues }];
  }

  private isOnHold({ key }: ProductMetadata): boolean {
    const availability = this.productMetadataRepository.getProductAvailability(key);
    return availability === ProductAvailability.TEMPORARILY_NOT_AVAILABLE;
  }
}

function keyOf(groupId: string, selections: Selections): string {
  const choices = selections.flatMap(({ attribute, selectedValue }) => [
    attribute.key,
    selectedValue.value,
  ]);
  return [groupId, ...choices].join('|');
}

function selectionOf({ attribute, availableValues }: Choice, value: string): SelectedAttribute {
  const selectedValue = availableValues.find((candidate) => candidate.value === value);
  if (selectedValue) return { attribute, availableValues, selectedValue };
  throw new ProductDataException(
    `No product selectable attribute with key ${attribute.key} and value ${value}`,
  );
}

/** Keeps the choice where it is still possible. */
function withAvailableValues(
  { attribute, selectedValue }: SelectedAttribute,
  availableValues: readonly SelectableAttributeValue[],
): SelectedAttribute {
  const present = availableValues.find(({ value }) => value === selectedValue.value);
  const fallback = availableValues.find(({ value }) => attribute.defaultValues.includes(value));
  return {
    attribute,
    availableValues,
    selectedValue: present ?? fallback ?? availableValues[0] ?? selectedValue,
  };
}

function defaultValueOf(attribute: ProductSelectableAttribute): SelectableAttributeValue {
  const [wanted] = attribute.defaultValues;
  const value = attribute.values.find((each) => each.value === wanted) ?? attribute.values[0];
  if (value) return value;
  throw new ProductDataException(
    `Default value not found for product selectable attribute ${attribute.key} and no there are no available values for fallback.`,
  );
}
