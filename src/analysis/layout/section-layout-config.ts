import type { LayoutSettings } from '@/model/design-settings';

/** How the photos of a section are laid out; lengths in millimetres. */
export interface SectionLayoutConfig {
  readonly imageMargin: number;
  readonly pageMargin: number;
  readonly minImagesPerPage: number;
  readonly maxImagesPerPage: number;
  /** Whether each of its pages covers a whole spread. */
  readonly useDoublePage: boolean;
}

export function toSectionLayoutConfig(settings: LayoutSettings): SectionLayoutConfig {
  return {
    imageMargin: settings.innerWhitespace,
    pageMargin: settings.outerWhitespace,
    minImagesPerPage: settings.minImagesPerPage,
    maxImagesPerPage: settings.maxImagesPerPage,
    useDoublePage: false,
  };
}

/** What the section says itself goes before what holds for the whole project. */
export function mergeSectionLayoutConfig(
  global: SectionLayoutConfig,
  own: Partial<SectionLayoutConfig>,
): SectionLayoutConfig {
  const merged = { ...global, ...own };
  const minImagesPerPage = Math.max(merged.minImagesPerPage, 1);
  return {
    ...merged,
    minImagesPerPage,
    maxImagesPerPage: Math.max(merged.maxImagesPerPage, minImagesPerPage),
  };
}
