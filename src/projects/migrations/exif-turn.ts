import type { Size } from '@/core/geometry/geometry';
import { ExifOrientation } from '@/model/image-placement';

type Pair = readonly [x: number, y: number];

/** A photo as it lies in its frame. */
export interface PhotoInFrame {
  readonly frameRotation: number;
  readonly imageTransform: {
    readonly scaleX: number;
    readonly scaleY: number;
    readonly offsetX: number;
    readonly offsetY: number;
  };
}

/** What has to change once a photo counts as it is seen, and not as the camera held it. */
export interface ExifTurn {
  /** Taken from the rotation of the frame, in degrees. */
  readonly angle: number;
  readonly scale: (scale: Pair) => Pair;
  readonly offset: (offset: Pair) => Pair;
  /** Width and height change places. */
  readonly isQuarter: boolean;
}

const keep = (pair: Pair): Pair => pair;
const swap = ([x, y]: Pair): Pair => [y, x];
const mirrorX = ([x, y]: Pair): Pair => [-x, y];
const mirrorY = ([x, y]: Pair): Pair => [x, -y];
const turnOver = ([x, y]: Pair): Pair => [-x, -y];
const turnLeft = ([x, y]: Pair): Pair => [-y, x];
const turnRight = ([x, y]: Pair): Pair => [y, -x];

const NO_TURN: ExifTurn = { angle: 0, scale: keep, offset: keep, isQuarter: false };
const LEFT: ExifTurn = { angle: 90, scale: swap, offset: turnLeft, isQuarter: true };
const RIGHT: ExifTurn = { angle: 270, scale: swap, offset: turnRight, isQuarter: true };

const TURNS = new Map<ExifOrientation | undefined, ExifTurn>([
  [ExifOrientation.TOP_RIGHT, { ...NO_TURN, scale: mirrorX }],
  [ExifOrientation.BOTTOM_RIGHT, { ...NO_TURN, angle: 180, offset: turnOver }],
  [ExifOrientation.BOTTOM_LEFT, { ...NO_TURN, angle: 360, scale: mirrorY }],
  [ExifOrientation.LEFT_TOP, { ...LEFT, scale: turnLeft }],
  [ExifOrientation.RIGHT_TOP, LEFT],
  [ExifOrientation.RIGHT_BOTTOM, { ...RIGHT, scale: turnLeft }],
  [ExifOrientation.LEFT_BOTTOM, RIGHT],
]);

/** Old Androids showed mirrored photos without regard to that; their gallery now tells. */
const GALLERY_TURNS = new Map<ExifOrientation | undefined, ExifTurn>([
  [ExifOrientation.TOP_RIGHT, { ...NO_TURN, scale: mirrorX }],
  [ExifOrientation.BOTTOM_LEFT, { ...NO_TURN, scale: mirrorY }],
  [ExifOrientation.LEFT_TOP, { angle: -270, scale: mirrorX, offset: turnLeft, isQuarter: true }],
  [
    ExifOrientation.RIGHT_BOTTOM,
    { angle: -270, scale: mirrorY, offset: turnLeft, isQuarter: true },
  ],
]);

export function exifTurnOf(
  stored: ExifOrientation | undefined,
  inGallery: ExifOrientation | undefined,
): ExifTurn {
  const first = TURNS.get(stored) ?? NO_TURN;
  const second = GALLERY_TURNS.get(inGallery) ?? NO_TURN;
  return {
    angle: first.angle + second.angle,
    scale: (scale) => second.scale(first.scale(scale)),
    offset: (offset) => second.offset(first.offset(offset)),
    isQuarter: first.isQuarter !== second.isQuarter,
  };
}

export function swapsDimensions(orientation: ExifOrientation): boolean {
  return orientation >= ExifOrientation.LEFT_TOP && orientation <= ExifOrientation.LEFT_BOTTOM;
}

export function turnPhoto<Photo extends PhotoInFrame>(photo: Photo, turn: ExifTurn): Photo {
  const { scaleX, scaleY, offsetX, offsetY } = photo.imageTransform;
  const [newScaleX, newScaleY] = turn.scale([scaleX, scaleY]);
  const [newOffsetX, newOffsetY] = turn.offset([offsetX, offsetY]);
  return {
    ...photo,
    frameRotation: photo.frameRotation - turn.angle,
    imageTransform: {
      ...photo.imageTransform,
      scaleX: newScaleX,
      scaleY: newScaleY,
      offsetX: newOffsetX,
      offsetY: newOffsetY,
    },
  };
}

export function turnSize<Frame extends Size>(frame: Frame, { isQuarter }: ExifTurn): Frame {
  return isQuarter ? { ...frame, width: frame.height, height: frame.width } : frame;
}
