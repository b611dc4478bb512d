import type { ContentResource } from '../../content-types.ts';
import { catalogue, products } from '../catalogue/catalogue.ts';
import { predefinedCalendarColors } from '../design/colors.ts';
import { calendarStyles } from '../design/styles.ts';
import { allTexts } from '../texts/all.ts';

/** Pictures that the application asks for by a fixed name. */
const askedByName = [
  'ideal_classic_selection_square',
  'ideal_classic_selection_classic',
  'ideal_classic_selection_landscape',
  'raised-print-preview',
  'raised-print-photobook-preview',
  'ftus-border-bleed-photobook',
  'ftus-border-bleed-calendar',
];

/** Texts whose words are the id of a picture, and slides whose picture follows from their number. */
function askedByTexts(): readonly string[] {
  const keys = Object.keys(allTexts);
  const slides = keys.flatMap((key) => {
    const number = /^ONBOARDING\.(\d)\.TITLE$/.exec(key)?.[1];
    return number ? [`onboarding-${number}`] : [];
  });
  const named = keys.filter((key) => /\.CREATE_MODE\.IMAGE_[A-Z]+\.|\.PREVIEW_IMAGE_ID$/.test(key));
  return [...slides, ...named.flatMap((key) => allTexts[key]?.de ?? [])];
}

function askedByProducts(): readonly string[] {
  return products.flatMap(({ calendariums, ftusSteps }) => [
    ...calendariums.flatMap((grid) => [grid.svgTemplateId, `${grid.nameTranslationKey}-preview`]),
    ...ftusSteps.flatMap((step) => step.bleedImageResource ?? []),
  ]);
}

/** Pages can only draw pictures that the catalogue lists. */
function pageElementFaults(): readonly string[] {
  const listed = new Set(catalogue.resources.map((resource) => resource.id));
  return products
    .flatMap((product) => product.contentLayouts)
    .flatMap((layout) => [...layout.backgroundPageElements, ...layout.foregroundPageElements])
    .filter((element) => !listed.has(element.resource))
    .map((element) => `The catalogue does not list the page element ${element.resource}.`);
}

export function pictureFaults(resources: readonly ContentResource[]): readonly string[] {
  const known = new Set(resources.map((resource) => resource.resourceId));
  const looks = [...calendarStyles, ...predefinedCalendarColors];
  const asked = new Set([
    ...askedByName,
    ...askedByTexts(),
    ...askedByProducts(),
    ...looks.map((look) => look.previewImageResourceId),
  ]);
  return [
    ...[...asked].filter((id) => !known.has(id)).map((id) => `The picture ${id} is missing.`),
    ...pageElementFaults(),
  ];
}
