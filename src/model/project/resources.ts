import type { Size } from '@/core/geometry/geometry';
import type { Degree, MM, PPI } from '@/core/geometry/units';
import type { ResourceType } from '@/core/resource-kinds';
import type { Day } from '@/core/util/dates';
import type { CalendarColors, CalendarSettingValue, MarkedDays } from '../calendar-tables';
import type { PhotoResource } from './photo';

export interface SimpleTextResource {
  readonly id: string;
  readonly type: ResourceType.SIMPLE_TEXT_RESOURCE;
  readonly text: string;
  readonly fontColor: string;
  readonly fontFamily: string;
  readonly rotation?: Degree | undefined;
  readonly isRaisedPrint: boolean;
}

/** How far a text reaches over the edges of its frame. */
export interface TextPadding {
  readonly top: MM;
  readonly right: MM;
  readonly bottom: MM;
  readonly left: MM;
}

export interface RichTextResource extends Size<MM> {
  readonly id: string;
  readonly type: ResourceType.RICH_TEXT_RESOURCE;
  readonly content: string;
  readonly padding: TextPadding;
  readonly layoutObjectIdentifier?: string | undefined;
}

export interface ClipartResource {
  readonly id: string;
  readonly type: ResourceType.CLIPART_RESOURCE;
  readonly bundleId: string;
  readonly customColors: readonly string[];
}

export type BackgroundPosition = 'Left' | 'Right' | 'Full';

export interface BackgroundResource {
  readonly id: string;
  readonly type: ResourceType.BACKGROUND_RESOURCE;
  readonly bundleId: string;
  readonly position: BackgroundPosition;
  readonly originalSize: Size;
}

export interface CalendariumData {
  readonly svgTemplateId: string;
  readonly calendariumModelId: string;
  readonly specialDaysMaxCharsPerLine: number;
  readonly calendariumModelNameTranslationKey: string;
}

/** The grid of one month, drawn from an SVG template. */
export interface CalendariumResource extends CalendarColors, MarkedDays {
  readonly id: string;
  readonly type: ResourceType.CALENDARIUM_RESOURCE;
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  readonly calendariumData: CalendariumData;
  /** Names no month: for samples of a design, which stand for every year. */
  readonly showPlaceholderDate?: boolean | undefined;
}

/** The grid of one month, built from a design bundle. */
export interface CalendariumV2Resource extends MarkedDays {
  readonly id: string;
  readonly type: ResourceType.CALENDARIUM_V2_RESOURCE;
  /** The first day of the month. */
  readonly date: Day;
  readonly userSettings: readonly CalendarSettingValue[];
  readonly bundleId: string;
  readonly productRenderPPI: PPI;
}

/** All that can be placed on a page. */
export type ProjectResource =
  | PhotoResource
  | SimpleTextResource
  | RichTextResource
  | ClipartResource
  | BackgroundResource
  | CalendariumResource
  | CalendariumV2Resource;
