import { newUuid } from '@/core/values';
import type { Section } from '@/model/project/layout';
import type { StoredSection } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  layoutSettingsToBackend,
  layoutSettingsToFrontend,
  type NamedLayoutStyle,
  sectionStatistics,
} from './layout-settings-mapping';

export function sectionsToBackend(
  sections: readonly Section[],
  predefinedStyles: readonly NamedLayoutStyle[],
  product: Pick<ProductData, 'attributeValues'>,
): StoredSection[] {
  return sections.map(({ items, selected, startPage, layoutSettings }) => ({
    images: items,
    selected,
    startPage,
    layoutSettings: layoutSettings && layoutSettingsToBackend(layoutSettings),
    statistics: layoutSettings ? sectionStatistics(layoutSettings, predefinedStyles, product) : {},
  }));
}

/** Sections are told apart only in memory, so their ids are new each time. */
export function sectionsToFrontend(sections: readonly StoredSection[]): Section[] {
  return sections.map(({ images, selected, startPage, layoutSettings }) => ({
    id: newUuid(),
    items: images,
    selected,
    layoutSettings: layoutSettingsToFrontend(layoutSettings),
    startPage,
  }));
}
