import { maxBy, sumBy, uniq } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import {
  type CenterRect,
  type Point,
  rotatedBoundingSize,
  type Size,
  type XywhRect,
} from '@/core/geometry/geometry';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { insetRect, xywhRectToCenterRect } from '@/core/geometry/rectangles';
import { type Degree, MM, Radian } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import { newNodeBox, nextAddPoint, type Positioning, stepsFromDrop } from '../view/add-positions';

/** A node with which customers may do everything. Its place in the drawing order comes later. */
export function newNodeAt<Data extends { readonly type: string }>(
  custom: Data,
  position: CenterRect<MM>,
  rotation: Degree,
): ManualModeNode<Data> {
  const modificationFlags = { movable: true, rotatable: true, scalable: true, deletable: true };
  return {
    id: newUuid(),
    common: { position, rotation, modificationFlags, zIndex: 0, selectable: true },
    custom,
  };
}

/** One beside the other, each in its own shape and at most a third of the page wide and high. */
export function newNodePositions(
  shapes: readonly Size[],
  shown: PageAndArea,
  { basePosition, nodeRotation }: Positioning,
  nextPoint = nextAddPoint,
): CenterRect<MM>[] {
  const box = rotatedBoundingSize(newNodeBox(shown), Radian.fromDegree(nodeRotation));
  let center = basePosition;
  return shapes.map((shape, index) => {
    if (index > 0) center = nextPoint(center, shown);
    return {
      centerX: center.x,
      centerY: center.y,
      ...new AspectRatio(shape).objectFitContain(box),
    };
  });
}

/** What is dropped together stays together: at an edge, the steps lead back onto the page. */
export function droppedNodePositions(
  shapes: readonly Size[],
  shown: PageAndArea,
  positioning: Positioning,
): CenterRect<MM>[] {
  const nextPoint = stepsFromDrop(positioning.basePosition, shapes.length, shown);
  return newNodePositions(shapes, shown, positioning, nextPoint);
}

/** Around photos that are spread. */
const MARGIN = MM(5);
/** How much of its place each of them takes. */
const SHARE = 0.92;

/** In rows as customers read them, also on a turned page, and as large as they can be. */
export function spreadPositions(
  shapes: readonly Size[],
  room: XywhRect<MM>,
  rotation: Degree,
): CenterRect<MM>[] {
  const { centerX, centerY, ...inner } = xywhRectToCenterRect(insetRect(room, MARGIN));
  const { width, height } = rotatedBoundingSize(inner, Radian.fromDegree(rotation));
  const turn = rotationMatrix(rotation);
  const ratios = shapes.map((shape) => new AspectRatio(shape));
  const rowsOf = (columns: number) => Math.ceil(shapes.length / columns);
  const boxIn = (columns: number) => ({
    width: MM((width / columns) * SHARE),
    height: MM((height / rowsOf(columns)) * SHARE),
  });
  const covered = (columns: number) => {
    const box = boxIn(columns);
    return sumBy(ratios, (ratio) => {
      const size = ratio.objectFitContain(box);
      return size.width * size.height;
    });
  };
  // More columns than a number of rows needs only make the photos smaller.
  const ways = uniq(shapes.map((_, index) => rowsOf(shapes.length - index)));
  const columns = maxBy(ways, covered) ?? 1;
  return ratios.map((ratio, index) => {
    const fromCenter = transformPoint(turn, {
      x: width * (((index % columns) + 0.5) / columns - 0.5),
      y: height * ((Math.floor(index / columns) + 0.5) / rowsOf(columns) - 0.5),
    });
    return {
      centerX: MM(centerX + fromCenter.x),
      centerY: MM(centerY + fromCenter.y),
      ...ratio.objectFitContain(boxIn(columns)),
    };
  });
}

export function centerOf({ common: { position } }: ManualModeNode): Point<MM> {
  return { x: position.centerX, y: position.centerY };
}
