import { sortBy, sumBy, uniq } from 'es-toolkit';
import type { ManualModeNode, PhotoNode } from '@/canvas/document/manual-mode-node';
import { boxAroundAll, overlap } from '@/canvas/tools/transform/placement';
import type { CenterRect, XywhRect } from '@/core/geometry/geometry';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { insetRect, xywhRectToCornerRect } from '@/core/geometry/rectangles';
import { Degree, MM } from '@/core/geometry/units';
import { zip } from '@/core/util/arrays';
import { spreadPositions } from '../document/new-nodes';
import { marginOf } from '../page-layouts/turned-layout';
import { movedInto } from '../texts/text-room';

export interface PageTurn {
  readonly page: XywhRect<MM>;
  /** By how much content turns to be upright again. */
  readonly angle: Degree;
}

/** Photos, with the texts and stickers that lie on them or between them. */
export interface Collage {
  readonly photos: readonly PhotoNode[];
  readonly others: readonly ManualModeNode[];
}

/** Around a collage that needs all the room there is. */
const WIDEST_MARGIN = 18;
/** The largest photo of some that are alike, compared with the smallest. */
const MOST_UNLIKE = 1.5;

/** What was seen at the top of the page is seen there again. */
export function turnedWithPage<Node extends ManualModeNode>(node: Node, turn: PageTurn): Node {
  const { position } = node.common;
  return turnedTo(node, turn.angle, { ...position, ...turnedCenter(position, turn) });
}

function turnedCenter({ centerX, centerY }: CenterRect, { page, angle }: PageTurn) {
  const { x, y } = transformPoint(rotationMatrix(angle), {
    x: centerX / page.width - 0.5,
    y: centerY / page.height - 0.5,
  });
  return { centerX: MM((x + 0.5) * page.width), centerY: MM((y + 0.5) * page.height) };
}

/**
 * Frames keep their shapes, for they were chosen for the photos in them. Where the page is too
 * narrow now, all of them become smaller, or rows of photos that are alike are made anew.
 */
export function collageOnTurnedPage(
  { photos, others }: Collage,
  room: XywhRect<MM>,
  turn: PageTurn,
): readonly ManualModeNode[] {
  const box = boxAroundAll(photos.map(({ common }) => common));
  const inner = insetRect(room, Math.min(marginOf([box], turn.page), WIDEST_MARGIN));
  const factor = Math.min(1, inner.width / box.height, inner.height / box.width);
  const size = { width: MM(factor * box.height), height: MM(factor * box.width) };
  const { position: place } = movedInto(xywhRectToCornerRect(inner), {
    position: { ...turnedCenter(box, turn), ...size },
    rotation: Degree(0),
  });
  const moved = <Node extends ManualModeNode>(node: Node, scale: number): Node => {
    const { centerX, centerY, width, height } = node.common.position;
    const fromMiddle = { x: centerX - box.centerX, y: centerY - box.centerY };
    const { x, y } = transformPoint(rotationMatrix(turn.angle), fromMiddle);
    return turnedTo(node, turn.angle, {
      centerX: MM(place.centerX + factor * x),
      centerY: MM(place.centerY + factor * y),
      width: MM(scale * width),
      height: MM(scale * height),
    });
  };
  const together = photos.map((photo) => moved(photo, factor));
  const hasRows = factor < 1 && others.length === 0 && areInRows(photos);
  const inRows = hasRows ? inNewRows(photos, room, turn.angle) : [];
  if (surfaceOf(inRows) > surfaceOf(together)) return inRows;
  return [...together, ...others.map((other) => moved(other, 1))];
}

export function turnedTo<Node extends ManualModeNode>(
  node: Node,
  angle: Degree,
  position: CenterRect<MM>,
): Node {
  const rotation = Degree(node.common.rotation + angle);
  return { ...node, common: { ...node.common, rotation, position } };
}

/** As photos lie that were added together. */
function areInRows(photos: readonly PhotoNode[]): boolean {
  const surfaces = photos.map((photo) => surfaceOf([photo]));
  const areAlike = Math.max(...surfaces) < MOST_UNLIKE * Math.min(...surfaces);
  const isOverNext = (photo: PhotoNode, index: number) =>
    photos.slice(index + 1).some(({ common }) => overlap(photo.common, common));
  const rotations = uniq(photos.map(({ common }) => common.rotation));
  return areAlike && rotations.length === 1 && !photos.some(isOverNext);
}

function inNewRows(photos: readonly PhotoNode[], room: XywhRect<MM>, angle: Degree): PhotoNode[] {
  const inOrder = sortBy(photos, [
    (photo) => Math.round(seenCenter(photo).y),
    (photo) => seenCenter(photo).x,
  ]);
  const shapes = inOrder.map(({ common }) => common.position);
  const rotation = Degree((inOrder[0]?.common.rotation ?? 0) + angle);
  return zip(inOrder, spreadPositions(shapes, room, rotation)).map(([photo, place]) => {
    const { width, height } = photo.common.position;
    return turnedTo(photo, angle, place.width < width ? place : { ...place, width, height });
  });
}

/** From a corner of the page as customers see it. */
function seenCenter({ common: { position, rotation } }: PhotoNode) {
  const { centerX: x, centerY: y } = position;
  return transformPoint(rotationMatrix(Degree(0 - rotation)), { x, y });
}

function surfaceOf(photos: readonly PhotoNode[]): number {
  return sumBy(photos, ({ common: { position } }) => position.width * position.height);
}
