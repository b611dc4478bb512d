import { assertDefined } from '@/core/util/assertions';
import { isCalendarProduct } from '@/model/project/product';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import type { CalendariumV2Configuration } from './calendarium-v2-configuration';

/** Names a grid: the old ones belong to their product, the new ones come as bundles of their own. */
export type CalendariumReference =
  | { readonly type: 'old'; readonly calendariumModelId: string }
  | { readonly type: 'new'; readonly bundleId: string };

/** Where a grid lies on its page and what it consists of. */
export type CalendariumConfiguration =
  CalendariumModel | (CalendariumV2Configuration & { readonly bundleId: string });

export function isLegacyCalendarium(
  configuration: CalendariumConfiguration,
): configuration is CalendariumModel {
  return 'svgPosition' in configuration;
}

export function legacyCalendariumsOf(
  product: Pick<ProductData, 'type' | 'calendariums'>,
): readonly CalendariumModel[] {
  return isCalendarProduct(product) ? product.calendariums : [];
}

/** The grid of a product that comes nearest to one of another product. */
export function findProductCalendarium(
  { nameTranslationKey }: Pick<CalendariumModel, 'nameTranslationKey'>,
  { calendariums }: Pick<ProductData, 'calendariums'>,
): CalendariumModel {
  const wanted = partsOf(nameTranslationKey);
  const ofDesign = calendariums.filter(
    (candidate) => partsOf(candidate.nameTranslationKey).design === wanted.design,
  );
  const found =
    calendariums.find((candidate) => candidate.nameTranslationKey === nameTranslationKey) ??
    ofDesign.find(({ nameTranslationKey: key }) => partsOf(key).place === wanted.place) ??
    ofDesign[0] ??
    calendariums[0];
  assertDefined(found, 'invalid CalendarProduct without calendariums');
  return found;
}

/** Keys tell the design, the orientation of the page and the place on it, as in "grid-classic-all-bottom". */
function partsOf(nameTranslationKey: string) {
  const [, design, , place] = nameTranslationKey.split('-');
  return { design, place };
}
