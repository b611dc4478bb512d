import { AspectRatio } from '@/core/geometry/aspect-ratio';
import {
  clamp,
  type Point,
  rotatedBoundingSize,
  roundTo,
  type Size,
} from '@/core/geometry/geometry';
import {
  inverseOf,
  type Matrix,
  multiplyMatrices,
  rotationMatrix,
  scaleMatrix,
  toMatrix,
  transformPoint,
} from '@/core/geometry/matrix';
import { Degree, Radian } from '@/core/geometry/units';

/** Further in, a photo shows nothing but its pixels. */
export const MAX_ZOOM = 25;
const QUARTER_TURN_TOLERANCE = 0.01;

export interface Decomposition extends Point {
  readonly scaleX: number;
  /** Below 0 when the photo is mirrored. */
  readonly scaleY: number;
  /** Above -180, or exactly that for a photo that is mirrored from left to right. */
  readonly rotation: Degree;
}

/**
 * How a photo lies under a frame. Both are centred on one point, and `matrix` leads from the
 * pixels of the photo into the frame, which is as large as its shape allows inside the photo.
 *
 * Nothing here is changed in place: each step answers a new editor, whose photo covers the whole
 * frame again.
 */
export class TransformationEditor {
  readonly matrix: Matrix;

  constructor(
    matrix: Matrix,
    private readonly photo: Size,
  ) {
    this.matrix = toMatrix(matrix);
  }

  /** Zooms as little as is needed, then moves the photo over what is still empty. */
  correctTransformation(frame: Size): TransformationEditor {
    requireFinite(frame.width, frame.height);
    const covering = this.zoomedBy(Math.max(1, this.shortfallIn(frame)));
    const leastZoom = Math.max(MAX_ZOOM / covering.zoomIn(frame), covering.shortfallIn(frame));
    return covering.zoomedBy(Math.min(1, leastZoom)).movedOver(frame);
  }

  /** In a frame of another shape the photo stays as much larger than it has to be as it was. */
  refit(from: Size, to: Size): TransformationEditor {
    const zoom = this.shortfallIn(to) / this.shortfallIn(from);
    return this.zoomedBy(zoom).correctTransformation(to);
  }

  /** Zooms about the centre of the frame. */
  scale(factor: number, frame: Size): TransformationEditor {
    requireFinite(factor, frame.width, frame.height);
    return this.zoomedBy(factor).correctTransformation(frame);
  }

  /** The way is multiplied by the scales of the photo, with their signs. */
  move(dx: number, dy: number, frame: Size): TransformationEditor {
    requireFinite(dx, dy, frame.width, frame.height);
    return this.movedBy(dx, dy).correctTransformation(frame);
  }

  /** The way is multiplied by the scales that the photo has after the zoom. */
  scaleAndMove(factor: number, dx: number, dy: number, frame: Size): TransformationEditor {
    requireFinite(factor, dx, dy, frame.width, frame.height);
    return this.zoomedBy(factor).movedBy(dx, dy).correctTransformation(frame);
  }

  /** A quarter turn takes the frame along, unless it is kept: see `turnedFrame`. */
  rotate(angle: Degree, frame: Size, keepFrame = false): TransformationEditor {
    requireFinite(angle, frame.width, frame.height);
    const turned = this.transformedBy(rotationMatrix(angle));
    if (keepFrame || !isQuarterTurn(angle)) {
      const zoom = turned.shortfallIn(frame) / this.shortfallIn(frame);
      return turned.zoomedBy(zoom).correctTransformation(frame);
    }
    const turnedFrame = this.turnedFrame(angle, frame);
    const { width } = rotatedBoundingSize(frame, Radian.fromDegree(angle));
    return turned.zoomedBy(turnedFrame.width / width).correctTransformation(turnedFrame);
  }

  /** The frame after a quarter turn, again as large as the photo allows; others leave it alone. */
  turnedFrame(angle: Degree, frame: Size): Size {
    if (!isQuarterTurn(angle)) return frame;
    const turned = rotatedBoundingSize(frame, Radian.fromDegree(angle));
    return new AspectRatio(turned).objectFitContain(this.photo);
  }

  /** Top and bottom change places. */
  mirrorHorizontally(frame: Size): TransformationEditor {
    requireFinite(frame.width, frame.height);
    return this.transformedBy(scaleMatrix(1, -1)).correctTransformation(frame);
  }

  /** Left and right change places. */
  mirrorVertically(frame: Size): TransformationEditor {
    requireFinite(frame.width, frame.height);
    return this.transformedBy(scaleMatrix(-1, 1)).correctTransformation(frame);
  }

  transformPoint(point: Point): Point {
    return transformPoint(this.matrix, point);
  }

  decompose(): Decomposition {
    const { a, b, c, d, e, f } = this.matrix;
    const scaleX = Math.hypot(a, b);
    const rotation = Math.atan2(Math.abs(b), a) * (b > 0 ? 1 : -1);
    return {
      x: e,
      y: f,
      scaleX,
      scaleY: (a * d - b * c) / scaleX,
      rotation: Degree.fromRadian(Radian(rotation)),
    };
  }

  canZoomIn(frame: Size): boolean {
    requireFinite(frame.width, frame.height);
    return roundTo(this.zoomIn(frame), 2) < MAX_ZOOM;
  }

  canZoomOut(frame: Size): boolean {
    requireFinite(frame.width, frame.height);
    return roundTo(this.shortfallIn(frame), 2) < 1;
  }

  private transformedBy(change: Matrix): TransformationEditor {
    return new TransformationEditor(multiplyMatrices(change, this.matrix), this.photo);
  }

  private zoomedBy(factor: number): TransformationEditor {
    if (factor === 0) throw new Error('scale 0 must not be used, will corrupt matrix');
    return factor === 1 ? this : this.transformedBy(scaleMatrix(factor));
  }

  private movedBy(dx: number, dy: number): TransformationEditor {
    const { x, y, scaleX, scaleY } = this.decompose();
    return this.movedTo({ x: x + dx * scaleX, y: y + dy * scaleY });
  }

  private movedTo({ x, y }: Point): TransformationEditor {
    return new TransformationEditor({ ...this.matrix, e: x, f: y }, this.photo);
  }

  private movedOver(frame: Size): TransformationEditor {
    const needed = this.extentOf(frame);
    const frameCenter = transformPoint(inverseOf(this.matrix), { x: 0, y: 0 });
    const roomX = Math.max(0, (this.photo.width - needed.width) / 2);
    const roomY = Math.max(0, (this.photo.height - needed.height) / 2);
    const x = clamp(frameCenter.x, -roomX, roomX);
    const y = clamp(frameCenter.y, -roomY, roomY);
    if (x === frameCenter.x && y === frameCenter.y) return this;
    const { x: wayX, y: wayY } = transformPoint({ ...this.matrix, e: 0, f: 0 }, { x, y });
    return this.movedTo({ x: 0 - wayX, y: 0 - wayY });
  }

  /** The size of the part around the frame, in pixels of the photo. */
  private extentOf({ width, height }: Size): Size {
    const { a, b, c, d } = inverseOf(this.matrix);
    return {
      width: Math.abs(a) * width + Math.abs(c) * height,
      height: Math.abs(b) * width + Math.abs(d) * height,
    };
  }

  /** Above 1 the photo is too small for the frame. */
  private shortfallIn(frame: Size): number {
    const { width, height } = this.extentOf(frame);
    return Math.max(width / this.photo.width, height / this.photo.height);
  }

  private zoomIn(frame: Size): number {
    const { width, height } = this.extentOf(frame);
    const { scaleX, scaleY } = this.decompose();
    const shorterSide = Math.min(this.photo.width, this.photo.height);
    return Math.max(scaleX, scaleY, shorterSide / width, shorterSide / height);
  }
}

function isQuarterTurn(angle: Degree): boolean {
  return Math.abs(angle - 90 * Math.round(angle / 90)) <= QUARTER_TURN_TOLERANCE;
}

function requireFinite(...numbers: readonly number[]): void {
  const kind = numbers.some(Number.isNaN) ? 'NaN' : 'Infinite';
  if (numbers.every(Number.isFinite)) return;
  throw new Error(`${kind} numbers must not be passed to transformation editor ${numbers.join()}`);
}
