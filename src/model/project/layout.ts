import type { CenterRect } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import type { NonEmptyArray } from '@/core/util/arrays';
import type { Day } from '@/core/util/dates';
import type { LayoutSettings } from '../design-settings';
import type { PlaceableResource } from './library';

export interface PageLayoutItem {
  readonly placeableResourceId: string;
  readonly placement: CenterRect<MM>;
}

/** One printed page or spread. */
export interface PageLayout {
  /** The id of the design region that the page fills. */
  readonly id: string;
  readonly resources: readonly PageLayoutItem[];
  readonly layoutRegionSetId: string;
  /** One for each page of a spread. */
  readonly backgroundColors: NonEmptyArray<string>;
}

export interface ProjectLayout {
  /** In print order, the cover first. */
  readonly pages: readonly PageLayout[];
  /** The variant that a book was fitted to. */
  readonly productVariantKey?: string | undefined;
  /** The library entries that the layout itself needs, such as titles. */
  readonly staticResources: readonly PlaceableResource[];
}

/** A run of library entries that the layout keeps together. */
export interface Section {
  readonly id: string;
  /** The ids of the entries, in the order of the pages. */
  readonly items: readonly string[];
  readonly selected: boolean;
  readonly startPage?: number | undefined;
  /** Absent while the project's own settings hold. */
  readonly layoutSettings?: LayoutSettings | undefined;
  /** The first day of the month that a calendar's section stands for. */
  readonly date?: Day | undefined;
}

/** A section's id followed by this is the id of the library entry that holds its title. */
export const SECTION_TITLE_SUFFIX = '_section_title';
