import { partition, sortBy, sumBy, uniq } from 'es-toolkit';
import type { ManualModeNode, PhotoNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { boxAround, boxAroundAll } from '@/canvas/tools/transform/placement';
import type { CenterRect, Point, XywhRect } from '@/core/geometry/geometry';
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
  /** The same photos as they stand in their rows, where captions don't count. */
  readonly frames: readonly PhotoNode[];
  readonly others: readonly ManualModeNode[];
}

/** Around texts that stood beside it. */
const MARGIN = 6;
/** Around a collage that needs all the room there is. */
const WIDEST_MARGIN = 18;
/** In millimetres; print needs whole pixels, by which photos of a row may differ. */
const SAME_LINE = 1;
/** So much larger must photos be in all to be worth another arrangement. */
const MUCH_LARGER = 1.2;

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
 * narrow now, all of them become smaller, or photos in rows get new ones.
 */
export function collageOnTurnedPage(
  collage: Collage,
  room: XywhRect<MM>,
  turn: PageTurn,
): readonly ManualModeNode[] {
  const { photos, frames, others } = collage;
  const from = boxAroundAll(photos.map(({ common }) => common));
  const to = placeOnTurnedPage(from, room, turn);
  const move = { from, to, angle: turn.angle, factor: to.width / from.height };
  const together = photos.map((photo) => movedWithCollage(photo, move));
  const hasRows = move.factor < 1 && others.length === 0 && areInRows(frames);
  const inRows = hasRows ? inNewRows(collage, room, turn.angle) : [];
  return areMuchLarger(inRows, together)
    ? inRows
    : [...together, ...others.map((other) => movedWithCollage(other, move))];
}

export function areMuchLarger(photos: readonly PhotoNode[], than: readonly PhotoNode[]): boolean {
  return surfaceOf(photos) > MUCH_LARGER * surfaceOf(than);
}

/**
 * What stands beside the photos comes above or below them on an upright page, where it leaves them
 * more room. What stands on one side of them stays together.
 */
export function rowOnUprightPage(
  row: readonly ManualModeNode[],
  { photos }: Collage,
  { page, angle }: PageTurn,
): readonly ManualModeNode[] {
  const { centerX: middle } = boxAroundAll(photos.map(({ common }) => common));
  const sides = partition(row, ({ common }) => common.position.centerX < middle);
  return sides.flatMap((side) => {
    const from = boxAroundAll(side.map(({ common }) => common));
    const turned = { ...from, width: from.height, height: from.width };
    const room = xywhRectToCornerRect(insetRect(page, MARGIN));
    const { position: to } = movedInto(room, { position: turned, rotation: Degree(0) });
    return side.map((node) => movedWithCollage(node, { from, to, angle, factor: 1 }));
  });
}

/** Whether something stands on the left or the right of the photos of a wide page. */
export function isInRowOf({ photos }: Collage, { common }: ManualModeNode): boolean {
  const [row, box] = [boxAroundAll(photos.map((photo) => photo.common)), boxAround(common)];
  return 2 * Math.abs(row.centerY - box.centerY) < row.height + box.height;
}

function placeOnTurnedPage(
  collage: CenterRect<MM>,
  room: XywhRect<MM>,
  turn: PageTurn,
): CenterRect<MM> {
  const inner = insetRect(room, Math.min(marginOf([collage], turn.page), WIDEST_MARGIN));
  const factor = Math.min(1, inner.width / collage.height, inner.height / collage.width);
  const size = { width: MM(factor * collage.height), height: MM(factor * collage.width) };
  const position = { ...turnedCenter(collage, turn), ...size };
  return movedInto(xywhRectToCornerRect(inner), { position, rotation: Degree(0) }).position;
}

interface CollageMove {
  readonly from: CenterRect<MM>;
  readonly to: CenterRect<MM>;
  readonly angle: Degree;
  readonly factor: number;
}

/** Texts and stickers keep their size. */
function movedWithCollage<Node extends ManualModeNode>(
  node: Node,
  { from, to, angle, factor }: CollageMove,
): Node {
  const { centerX, centerY, width, height } = node.common.position;
  const fromMiddle = { x: centerX - from.centerX, y: centerY - from.centerY };
  const { x, y } = transformPoint(rotationMatrix(angle), fromMiddle);
  const scale = isPhotoNode(node) ? factor : 1;
  return turnedTo(node, angle, {
    centerX: MM(to.centerX + factor * x),
    centerY: MM(to.centerY + factor * y),
    width: MM(scale * width),
    height: MM(scale * height),
  });
}

export function turnedTo<Node extends ManualModeNode>(
  node: Node,
  angle: Degree,
  position: CenterRect<MM>,
): Node {
  const rotation = Degree(node.common.rotation + angle);
  return { ...node, common: { ...node.common, rotation, position } };
}

/** As photos lie that were added together; only the last row may have fewer. */
function areInRows(photos: readonly PhotoNode[]): boolean {
  const centers = photos.map(seenCenter);
  const [columns, rows] = [linesOf(centers.map(({ x }) => x)), linesOf(centers.map(({ y }) => y))];
  const rotations = uniq(photos.map(({ common }) => common.rotation));
  return columns.length * rows.length - photos.length < columns.length && rotations.length === 1;
}

function inNewRows({ photos, frames }: Collage, room: XywhRect<MM>, angle: Degree): PhotoNode[] {
  const rows = linesOf(frames.map((frame) => seenCenter(frame).y));
  const inOrder = sortBy(zip(photos, frames), [
    ([, frame]) => rows.findLastIndex((row) => row <= seenCenter(frame).y),
    ([, frame]) => seenCenter(frame).x,
  ]).map(([photo]) => photo);
  const shapes = inOrder.map(({ common }) => common.position);
  const rotation = Degree((inOrder[0]?.common.rotation ?? 0) + angle);
  return zip(inOrder, spreadPositions(shapes, room, rotation)).map(([photo, place]) => {
    const { width, height } = photo.common.position;
    return turnedTo(photo, angle, place.width < width ? place : { ...place, width, height });
  });
}

/** Where rows or columns begin. */
function linesOf(places: readonly number[]): readonly number[] {
  const sorted = places.toSorted((a, b) => a - b);
  return sorted.filter((place, index) => place - (sorted[index - 1] ?? -Infinity) > SAME_LINE);
}

/** From a corner of the page as customers see it. */
function seenCenter({ common: { position, rotation } }: PhotoNode): Point {
  const { centerX: x, centerY: y } = position;
  return transformPoint(rotationMatrix(Degree(0 - rotation)), { x, y });
}

function surfaceOf(photos: readonly PhotoNode[]): number {
  return sumBy(photos, ({ common: { position } }) => position.width * position.height);
}
