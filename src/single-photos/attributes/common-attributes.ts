import { uniqueBy } from '@/core/util/arrays';
import type { SelectedAttribute } from '@/products/attributes/product-selectable-attribute-repository';
import type { SelectableAttributeValue } from '@/products/catalogue/catalogue-model';

/** Stands for a choice in which the prints differ. */
const NO_SELECTION_OPTION: SelectableAttributeValue = {
  value: 'NO_SELECTION',
  title: '',
  imageResource: '',
};

export function isSelection({ selectedValue }: Pick<SelectedAttribute, 'selectedValue'>): boolean {
  return selectedValue.value !== NO_SELECTION_OPTION.value;
}

/** The choices of several products as one list. */
export function extractSelectableAttributesCommonValue(
  products: readonly (readonly SelectedAttribute[])[],
): SelectedAttribute[] {
  const [first = []] = products;
  return first.map((entry) => {
    const entries = products.map((attributes) => entryOf(attributes, entry.attribute.key));
    const isCommon = entries.every(
      ({ selectedValue }) => selectedValue.value === entry.selectedValue.value,
    );
    return {
      ...entry,
      availableValues: uniqueBy(
        entries.flatMap(({ availableValues }) => availableValues),
        ({ value }) => value,
      ),
      selectedValue: isCommon ? entry.selectedValue : NO_SELECTION_OPTION,
    };
  });
}

/** With what was chosen for it, where that is sold. */
export function withChoice(
  entry: SelectedAttribute,
  changes: readonly SelectedAttribute[],
): SelectedAttribute {
  const chosen = changes.find(({ attribute }) => attribute.key === entry.attribute.key);
  const selectedValue = entry.availableValues.find(
    ({ value }) => value === chosen?.selectedValue.value,
  );
  return selectedValue ? { ...entry, selectedValue } : entry;
}

/** What can be ordered at the moment. */
export function withoutUnavailable(attribute: SelectedAttribute): SelectedAttribute {
  const { availableValues } = attribute;
  const offered = availableValues.filter(({ isAvailable }) => isAvailable !== false);
  return { ...attribute, availableValues: offered };
}

function entryOf(attributes: readonly SelectedAttribute[], key: string): SelectedAttribute {
  const entry = attributes.find(({ attribute }) => attribute.key === key);
  if (entry) return entry;
  throw new Error('Attributes are not consistent across product-group');
}
