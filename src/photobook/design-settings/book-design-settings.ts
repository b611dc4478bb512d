import { arraysEqual } from '@/core/util/arrays';
import {
  type Design,
  designsEqual,
  designToLayoutSettings,
  type LayoutSettings,
} from '@/model/design-settings';
import type { BookLayoutSettings } from '@/model/project/project';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';

/** How a customer describes the look of a whole book. */
export interface BookDesignSettings extends Design {
  /** The library entries that stand on the cover; the pages show the first one. */
  readonly frontCoverResourceIds: readonly string[];
  readonly backCoverResourceIds: readonly string[];
}

/** The same in the form that the layout generator and stored projects use. */
export interface ProjectLayoutSettings extends BookLayoutSettings {
  readonly layoutSettings: LayoutSettings;
}

type ScaledProduct = Pick<ProductData, 'attributeValues'>;

export function toProjectLayoutSettings(design: Design, product: ScaledProduct): LayoutSettings {
  return designToLayoutSettings(design, layoutStyleResizeFactor(product));
}

export function toProjectLayout(
  settings: BookDesignSettings,
  product: ScaledProduct,
): ProjectLayoutSettings {
  const { frontCoverResourceIds, backCoverResourceIds } = settings;
  const layoutSettings = toProjectLayoutSettings(settings, product);
  return { frontCoverResourceIds, backCoverResourceIds, layoutSettings };
}

export function bookDesignSettingsEqual(a: BookDesignSettings, b: BookDesignSettings): boolean {
  return (
    designsEqual(a, b) &&
    arraysEqual(a.frontCoverResourceIds, b.frontCoverResourceIds) &&
    arraysEqual(a.backCoverResourceIds, b.backCoverResourceIds)
  );
}
