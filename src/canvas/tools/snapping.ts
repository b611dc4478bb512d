import { type CenterRect, isAngleIn } from '@/core/geometry/geometry';
import { rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { Degree, MM } from '@/core/geometry/units';
import { minBy } from '@/core/util/collections';
import type { SnappingInfo, SnappingLine } from '@/products/catalogue/page-geometry';

export interface SnappingProps {
  /** Around all that is moved. */
  readonly box: CenterRect;
  /** The handle by which a node is resized, such as "top-left"; none while nodes are dragged. */
  readonly anchor?: string | undefined;
  /** How far that node is turned. */
  readonly rotation?: number;
  readonly snappingInfo: SnappingInfo;
  /** Around each of the other nodes. */
  readonly neighbours?: readonly CenterRect[];
}

export interface Snapped {
  /** Where the moved box belongs. */
  readonly box: CenterRect;
  /** What it was drawn to, the vertical line first. */
  readonly lines: readonly SnappingLine[];
  /** What the page has to say about that. */
  readonly messages: readonly string[];
}

/** An edge of the box, or its middle. */
interface Guide {
  readonly axis: 'x' | 'y';
  readonly side: -1 | 0 | 1;
}

interface Match extends Guide {
  readonly line: SnappingLine;
  readonly distance: number;
  readonly message: string | undefined;
}

const AXES = {
  x: { center: 'centerX', length: 'width', lines: 'Vertical' },
  y: { center: 'centerY', length: 'height', lines: 'Horizontal' },
} as const;
const SIDES = [-1, 0, 1] as const;
const ANCHORS = { '-1': 'start', '0': 'center', '1': 'end' } as const;

/** Draws a box that is moved or resized to the lines of the page, and to the other nodes. */
export function applySnapping(props: SnappingProps): Snapped {
  const { box, anchor, rotation = 0, snappingInfo, neighbours = [] } = props;
  const threshold = snappingInfo.defaultSnappingThreshold;
  const lines = [
    ...snappingInfo.lines,
    ...neighbours.flatMap((neighbour) => linesOf(neighbour, threshold)),
  ];
  return anchor === undefined
    ? snapMoved(box, lines)
    : snapResized(box, lines, edgesMovedBy(anchor, rotation));
}

function snapMoved(box: CenterRect, lines: readonly SnappingLine[]): Snapped {
  const matches = [nearest(box, lines, guidesOf('x')), nearest(box, lines, guidesOf('y'))].flat();
  return snappedTo(matches, matches.reduce(moveTo, box));
}

/** A corner keeps the ratio of the sides, so that only one of them can come to lie on a line. */
function snapResized(
  box: CenterRect,
  lines: readonly SnappingLine[],
  edges: readonly Guide[],
): Snapped {
  const [match] = nearest(box, lines, edges);
  const factor = match ? growthTo(box, match) : 0;
  if (!match || factor <= 0) return snappedTo([], box);
  const resized = edges.reduce((each, edge) => grow(each, edge, factor), box);
  return snappedTo([match], resized);
}

function snappedTo(matches: readonly Match[], box: CenterRect): Snapped {
  const messages = matches.flatMap(({ message }) => message ?? []);
  return { box, lines: matches.map(({ line }) => line), messages };
}

/** One match, or none. Of lines that are equally near, the last one counts. */
function nearest(
  box: CenterRect,
  lines: readonly SnappingLine[],
  guides: readonly Guide[],
): Match[] {
  const matches = lines.flatMap((line) =>
    guides.flatMap((guide) => matchOf(box, line, guide) ?? []),
  );
  const match = minBy(matches, ({ distance }) => distance);
  return match ? [match] : [];
}

function matchOf(box: CenterRect, line: SnappingLine, guide: Guide): Match | undefined {
  if (AXES[guide.axis].lines !== line.orientation) return undefined;
  const { threshold = 0, snapMessage: message } = line.snappingThreshold[ANCHORS[guide.side]] ?? {};
  const distance = Math.abs(line.position - positionOf(box, guide));
  return distance < threshold ? { ...guide, line, distance, message } : undefined;
}

function positionOf(box: CenterRect, { axis, side }: Guide): number {
  const { center, length } = AXES[axis];
  return box[center] + (side * box[length]) / 2;
}

function moveTo(box: CenterRect, match: Match): CenterRect {
  const { center } = AXES[match.axis];
  return { ...box, [center]: box[center] + match.line.position - positionOf(box, match) };
}

/** By which factor the box grows when its edge comes to the line and the opposite one stays. */
function growthTo(box: CenterRect, match: Match): number {
  const growth = match.side * (match.line.position - positionOf(box, match));
  return 1 + growth / box[AXES[match.axis].length];
}

function grow(box: CenterRect, { axis, side }: Guide, factor: number): CenterRect {
  const { center, length } = AXES[axis];
  const growth = (factor - 1) * box[length];
  return { ...box, [length]: box[length] + growth, [center]: box[center] + (side * growth) / 2 };
}

function guidesOf(axis: Guide['axis']): Guide[] {
  return SIDES.map((side) => ({ axis, side }));
}

/** None for the handle that turns, and none for a node that lies at an angle. */
function edgesMovedBy(anchor: string, rotation: number): Guide[] {
  if (!isAngleIn(rotation, [0, 90, 180, 270])) return [];
  const { x, y } = transformPoint(rotationMatrix(Degree(rotation)), {
    x: Number(anchor.includes('right')) - Number(anchor.includes('left')),
    y: Number(anchor.includes('bottom')) - Number(anchor.includes('top')),
  });
  const edges = [
    { axis: 'x', side: Math.sign(Math.round(x)) },
    { axis: 'y', side: Math.sign(Math.round(y)) },
  ] as Guide[];
  return edges.filter(({ side }) => side !== 0);
}

function linesOf({ centerX, centerY, width, height }: CenterRect, threshold: MM): SnappingLine[] {
  const snappingThreshold = { start: { threshold }, center: { threshold }, end: { threshold } };
  const line = (orientation: SnappingLine['orientation'], position: number): SnappingLine => ({
    orientation,
    position: MM(position),
    snappingThreshold,
  });
  return SIDES.flatMap((side) => [
    line('Horizontal', centerY + (side * height) / 2),
    line('Vertical', centerX + (side * width) / 2),
  ]);
}
