import type { Day } from '@/core/util/dates';
import type { CalendarColors, SpecialDay } from '@/model/calendar-tables';
import type { LayoutSettings } from '@/model/design-settings';
import type { ProjectLayout, Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';

/** Says which of a calendar's limits of photos for each page holds. */
export enum LayoutGeneratorMode {
  AI,
  Manual,
}

/** The photos that a layout may place: the selected entries of the library. */
interface LayoutPhotos {
  readonly images: readonly PlaceablePhoto[];
  /** The id of one of the images, as is the back cover's. */
  readonly frontCoverImage?: string | undefined;
  readonly backCoverImage?: string | undefined;
}

export interface PhotobookLayoutInput extends LayoutPhotos {
  readonly product: ProductData;
  readonly layoutSettings: LayoutSettings;
  readonly sections: readonly Section[];
  /** Whether the title on the cover is printed raised. */
  readonly raisedPrint: boolean;
  readonly appVersion: string;
}

export interface CalendarLayoutInput extends PhotobookLayoutInput {
  /** Any day of the first month. */
  readonly startDate: Day;
  readonly calendariumModel: CalendariumModel;
  readonly calendariumColors: CalendarColors;
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
  readonly mode: LayoutGeneratorMode;
  /** The version of the drawing that the model's `svgTemplateId` names. */
  readonly calendariumResourceVersion: string | number;
}

export type LayoutCheckInput = Pick<
  PhotobookLayoutInput,
  'product' | 'layoutSettings' | 'images' | 'sections'
>;

export interface LayoutGeneratorResult {
  readonly layout: ProjectLayout;
  /** The ids of those photos of selected sections for which no page had room, in their order. */
  readonly unplacedImages: readonly string[];
}

export interface PhotobookLayoutResult extends LayoutGeneratorResult {
  /** The first page of each section by its id. Inner pages count from 1, a double page as two. */
  readonly sectionStarts: ReadonlyMap<string, number>;
}
