type ColorRow = readonly [red: number, green: number, blue: number, offset: number];

/** The red, green and blue output, each as weights of the input; colours run from 0 to 1. */
export type ColorMatrix = readonly [ColorRow, ColorRow, ColorRow];

/** The slider from which a matrix was built, so that an editor can show it again. */
export interface FilterOrigin {
  readonly filterId: 'BRIGHTNESS' | 'CONTRAST' | 'SATURATION';
  readonly filterStrength: number;
}

export interface ColorMatrixFilter {
  readonly type: 'ColorMatrix';
  readonly matrix: ColorMatrix;
  readonly frontendMetadata?: FilterOrigin | undefined;
}

export interface OpacityFilter {
  readonly type: 'Opacity';
  readonly opacity: number;
}

export type ImageFilter = ColorMatrixFilter | OpacityFilter;
