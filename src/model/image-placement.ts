import { isEqual } from 'es-toolkit';
import { immerable } from 'immer';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { roundTo, type Size } from '@/core/geometry/geometry';
import {
  IDENTITY_MATRIX,
  matricesApproxEqual,
  matrixOffset,
  matrixRotation,
  matrixScaleX,
  matrixScaleY,
  type Matrix,
} from '@/core/geometry/matrix';
import { Degree, type PX } from '@/core/geometry/units';

export enum BorderType {
  NONE = 'NONE',
  SIMPLE = 'SIMPLE',
  COMPLEX = 'COMPLEX',
}

interface BorderStyle<Type extends BorderType> {
  readonly type: Type;
  readonly width: number;
  readonly color: string;
}

export type SimpleBorder = BorderStyle<BorderType.SIMPLE>;

export interface ComplexBorder extends BorderStyle<BorderType.COMPLEX> {
  /** The design bundle that draws the frame. */
  readonly borderBundleId: string;
}

export type Border = BorderStyle<BorderType.NONE> | SimpleBorder | ComplexBorder;

export const DEFAULT_BORDER_COLOR = '#000000';

export const noBorder: Border = { type: BorderType.NONE, width: 0, color: '' };

export const defaultSimpleBorder: SimpleBorder = {
  type: BorderType.SIMPLE,
  width: 3,
  color: DEFAULT_BORDER_COLOR,
};

export function isBorderVisible(border: Border): boolean {
  return border.type === BorderType.COMPLEX || borderWidthOf(border) > 0;
}

/** The room a border takes from its picture; designed frames lie over it and take none. */
export function borderWidthOf(border: Border): number {
  return border.type === BorderType.SIMPLE ? border.width : 0;
}

/** @public */
export function borderWidthScaled(
  border: { readonly width?: number | undefined } | undefined,
  scale: number,
): number {
  return border?.width === undefined ? defaultSimpleBorder.width : border.width / scale;
}

/** The orientation tag of a photo's EXIF data. */
export enum ExifOrientation {
  TOP_LEFT = 1,
  TOP_RIGHT,
  BOTTOM_RIGHT,
  BOTTOM_LEFT,
  LEFT_TOP,
  RIGHT_TOP,
  RIGHT_BOTTOM,
  LEFT_BOTTOM,
}

/** How much room the automatic layout gives a photo. */
export enum ImageTag {
  DOUBLE_PAGE_IMAGE = 'DOUBLE_PAGE_IMAGE',
  SINGLE_PAGE_IMAGE = 'SINGLE_PAGE_IMAGE',
}

export interface ImagePlacementFields {
  /** Maps image coordinates into the frame. */
  readonly imageTransformation: Matrix;
  readonly frameAspectRatio: AspectRatio;
  readonly frameRotation: Degree;
  readonly border: Border;
}

/** How an image sits in its frame. */
export class ImagePlacement implements ImagePlacementFields {
  static readonly [immerable] = true;

  readonly imageTransformation: Matrix;
  readonly frameAspectRatio: AspectRatio;
  readonly frameRotation: Degree;
  readonly border: Border;

  constructor(fields: ImagePlacementFields) {
    this.imageTransformation = fields.imageTransformation;
    this.frameAspectRatio = fields.frameAspectRatio;
    this.frameRotation = fields.frameRotation;
    this.border = fields.border;
  }

  static forFullImage(image: Size): ImagePlacement {
    return new ImagePlacement({
      imageTransformation: IDENTITY_MATRIX,
      frameAspectRatio: new AspectRatio(image),
      frameRotation: Degree(0),
      border: noBorder,
    });
  }

  get imageRotation(): Degree {
    return matrixRotation(this.imageTransformation);
  }

  get scaleX(): number {
    return matrixScaleX(this.imageTransformation);
  }

  get scaleY(): number {
    return matrixScaleY(this.imageTransformation);
  }

  get offsetX(): PX {
    return matrixOffset(this.imageTransformation).x;
  }

  get offsetY(): PX {
    return matrixOffset(this.imageTransformation).y;
  }

  get mirroredX(): boolean {
    return this.scaleX < 0;
  }

  get mirroredY(): boolean {
    return this.scaleY < 0;
  }
}

export function placementForPhoto(photo: { readonly exif: Size }): ImagePlacement {
  return ImagePlacement.forFullImage(photo.exif);
}

export function imagePlacementsEqual(
  a: ImagePlacementFields | undefined,
  b: ImagePlacementFields | undefined,
  tolerance = 1,
): boolean {
  if (a === b) return true;
  if (!a || !b) return false;
  return (
    matricesApproxEqual(a.imageTransformation, b.imageTransformation, tolerance) &&
    a.frameRotation === b.frameRotation &&
    isEqual(a.border, b.border) &&
    roundTo(a.frameAspectRatio.value, 2) === roundTo(b.frameAspectRatio.value, 2)
  );
}
