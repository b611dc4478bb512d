import type { BundleType, ContentBundle } from '../../content-types.ts';
import { products } from '../catalogue/catalogue.ts';
import { predefinedColorCombinations } from '../design/colors.ts';
import { predefinedStyles } from '../design/styles.ts';
import { allTexts } from '../texts/all.ts';

/** Customers find these in galleries, where a picture alone tells nothing to a screen reader. */
const namedTypes: readonly BundleType[] = ['Clipart', 'Background', 'ComplexBorder'];

/** Keys that the catalogue and the design lists name. */
function namedKeys(bundles: readonly ContentBundle[]): readonly string[] {
  const layouts = products.flatMap((product) => product.contentLayouts);
  const labels = layouts.flatMap(({ contentLayoutLabels: entry }) =>
    entry.type === 'CENTER' ? [entry.label] : [entry.left, entry.right].filter(Boolean),
  );
  const messages = layouts
    .flatMap((layout) => layout.designRegions)
    .flatMap((region) => region.resourcePlacementAreas)
    .flatMap((area) => area.message.message || []);
  const steps = products.flatMap((product) => product.ftusSteps);
  return [
    ...labels.flatMap((label) => [`PAGE_LABELS.${label}`, `PAGE_LABELS_NAVIGATION.${label}`]),
    ...messages,
    ...bundles
      .flatMap(({ categories }) => categories)
      .map((name) => `ON_DEMAND_RESOURCES.CATEGORIES.${name}`),
    ...bundles
      .filter(({ type }) => namedTypes.includes(type))
      .map(({ id }) => `ON_DEMAND_RESOURCES.NAMES.${id}`),
    ...steps.flatMap((step) => [
      step.descriptionKey,
      ...(step.infoDescriptionKey ? [step.infoDescriptionKey] : []),
      ...(step.labelDescriptionKey ? [step.labelDescriptionKey] : []),
    ]),
    ...products.flatMap((product) => product.calendariums.map((grid) => grid.nameTranslationKey)),
    ...predefinedColorCombinations.map(({ languageTag }) => languageTag),
    ...predefinedStyles.flatMap((entry) => [entry.languageTag, ...Object.values(entry.style)]),
  ];
}

export function textFaults(bundles: readonly ContentBundle[]): readonly string[] {
  const missing = [...new Set(namedKeys(bundles))].filter((key) => !allTexts[key]);
  const empty = Object.entries(allTexts).filter(([, { de, cs, sk }]) => !de || !cs || !sk);
  return [
    ...missing.map((key) => `The text ${key} is missing.`),
    ...empty.map(([key]) => `The text ${key} is empty in one language.`),
  ];
}
