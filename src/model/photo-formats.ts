import { assertDefined } from '@/core/util/assertions';

export enum PhotoFormatType {
  IDEAL = 'ideal',
  CLASSIC = 'classic',
}

export interface PhotoFormat {
  readonly type: PhotoFormatType;
  /** A translation key. */
  readonly title: string;
  readonly isRecommended: boolean;
}

export const IDEAL_PHOTO_FORMAT: PhotoFormat = {
  type: PhotoFormatType.IDEAL,
  title: 'PHOTO_FORMAT_SELECTION.IDEAL_FORMAT.TITLE',
  isRecommended: true,
};

/** @public */
export const CLASSIC_PHOTO_FORMAT: PhotoFormat = {
  type: PhotoFormatType.CLASSIC,
  title: 'PHOTO_FORMAT_SELECTION.CLASSIC_FORMAT.TITLE',
  isRecommended: false,
};

export const PHOTO_FORMATS: readonly PhotoFormat[] = [IDEAL_PHOTO_FORMAT, CLASSIC_PHOTO_FORMAT];

export function photoFormatOf(type: PhotoFormatType): PhotoFormat {
  const format = PHOTO_FORMATS.find((candidate) => candidate.type === type);
  assertDefined(format);
  return format;
}
