import { photobookLayoutGenerator } from '@/analysis/layout/photobook-layout-generator';
import { minBy } from '@/core/util/collections';
import type { LayoutStyle } from '@/model/design-settings';
import type { Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import type { ProductData } from '@/products/catalogue/product-data';
import { type BookDesignSettings, toProjectLayoutSettings } from './book-design-settings';

export interface BookContent {
  readonly product: ProductData;
  readonly photos: readonly PlaceablePhoto[];
  readonly sections: readonly Section[];
}

/** The first of the styles with which the photos fill what the product is sold with. */
export function findBestStyle(
  styles: readonly LayoutStyle[],
  settings: BookDesignSettings,
  { product, photos, sections }: BookContent,
): LayoutStyle {
  const images = photos.filter(({ selected }) => selected);
  const deviationOf = (style: LayoutStyle) => {
    const layoutSettings = toProjectLayoutSettings({ ...settings, style }, product);
    const check = { product, layoutSettings, images, sections };
    return Math.abs(photobookLayoutGenerator.checkLayout(check));
  };
  // Of equals `minBy` takes the last one.
  return minBy(styles.toReversed(), deviationOf) ?? settings.style;
}
