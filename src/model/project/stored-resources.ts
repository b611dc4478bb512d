import { guardsFor } from '@/core/util/type-guard';
import type { CalendarColors } from '../calendar-tables';
import type { PhotoStructureData } from './photo';
import type { BackgroundPosition, TextPadding } from './resources';

interface StoredResourceBase<Type extends string> {
  readonly id: string;
  readonly type: Type;
  readonly mimeType: string;
  readonly url?: string | undefined;
}

export interface StoredPhoto extends StoredResourceBase<'photoProjectResource'> {
  readonly originalFileName?: string | undefined;
  /** The EXIF record as JSON text. */
  readonly photoMetadata: string;
  readonly originalWidth?: number | undefined;
  readonly originalHeight?: number | undefined;
  readonly dateTaken?: Date | string | undefined;
  readonly dateCreated?: Date | string | undefined;
  readonly dateAdded?: Date | string | undefined;
  readonly structureData: PhotoStructureData;
}

export interface StoredSimpleText extends StoredResourceBase<'simpleTextProjectResource'> {
  readonly text: string;
  readonly fontName: string;
  readonly textColor: string;
  readonly rotation: number;
}

export interface StoredRichText extends StoredResourceBase<'richTextProjectResource'> {
  readonly content: string;
  readonly padding: TextPadding;
}

export interface StoredClipart extends StoredResourceBase<'clipartProjectResource'> {
  readonly bundleId: string;
  readonly customColors?: readonly string[] | undefined;
}

export interface StoredBackgroundImage extends StoredResourceBase<'backgroundProjectResource'> {
  readonly bundleId: string;
  readonly position: BackgroundPosition;
}

export interface StoredBackgroundColor extends StoredResourceBase<'colorPageBackgroundProjectResource'> {
  readonly color: string;
  readonly position: BackgroundPosition;
}

export interface StoredCalendarium extends StoredResourceBase<'calendariumProjectResource'> {
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  readonly calendariumModelId: string;
  readonly specialDaysMaxCharsPerLine: number;
  readonly calendariumSettings: CalendarColors;
}

export interface StoredCalendariumV2 extends StoredResourceBase<'calendariumV2ProjectResource'> {
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  readonly bundleId: string;
  /** Checked by its readers: the slots are those of the bundle's design. */
  readonly userSpecificSettings: readonly unknown[];
}

export type StoredPlaceholder = StoredResourceBase<'placeHolderProjectResource'>;
type StoredStaticResource = StoredResourceBase<'staticResource'>;

/** A resource in the form of the stored project. */
export type StoredResource =
  | StoredPhoto
  | StoredSimpleText
  | StoredRichText
  | StoredClipart
  | StoredBackgroundImage
  | StoredBackgroundColor
  | StoredCalendarium
  | StoredCalendariumV2
  | StoredPlaceholder
  | StoredStaticResource;

export type StoredResourceType = StoredResource['type'];

const guardOf = guardsFor<StoredResourceType>();

export const isPhotoProjectResource = guardOf('photoProjectResource');
export const isSimpleTextProjectResource = guardOf('simpleTextProjectResource');
export const isRichTextProjectResource = guardOf('richTextProjectResource');
export const isClipartProjectResource = guardOf('clipartProjectResource');
export const isBackgroundProjectResource = guardOf('backgroundProjectResource');
export const isColorPageBackgroundProjectResource = guardOf('colorPageBackgroundProjectResource');
export const isCalendariumProjectResource = guardOf('calendariumProjectResource');
export const isCalendariumV2ProjectResource = guardOf('calendariumV2ProjectResource');
/** @public */
export const isPlaceHolderProjectResource = guardOf('placeHolderProjectResource');
