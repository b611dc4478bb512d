/*
 * Decides whether one rectangle, possibly turned, overlaps another far enough, and how far it
 * falls short. Rectangles become corners, then polygons whose edges supply the axes to test. Both
 * shapes are projected onto each axis, and every axis with too little overlap yields a push
 * vector. No vectors means enough overlap, and the longest one tells how far to move. The
 * functions are pure and share just a rounding tolerance.
 */
import type { CenterRect, Point, XywhRect } from './geometry';
import { rotationMatrix, transformPoint } from './matrix';
import type { Degree } from './units';

/** The corners of a rectangle, which may be turned. */
export interface Corners {
  /**
   * The names describe the corner before turning: after half a turn topLeft lies at the bottom
   * right.
   */
  readonly topLeft: Point;
  readonly topRight: Point;
  readonly bottomLeft: Point;
  readonly bottomRight: Point;
}

export interface Polygon {
  readonly vertices: readonly Point[];
  /**
   * Differences between two corners, not positions; they serve to find the axes.
   */
  readonly edges: readonly Point[];
}

export interface OverlapRequirement {
  readonly node: Polygon;
  readonly placementArea: Polygon;
  /** The share of the node's own extent that must overlap along every axis. */
  readonly requiredOverlapRatio: number;
  /** Never more than this length must overlap. */
  readonly requiredOverlapAbsolute?: number;
}

/**
 * Keeps rounding errors in turned shapes from counting as a missing overlap.
 */
const TOLERANCE = 0.0001;

export function rectCorners({ x, y, width, height }: XywhRect): Corners {
  return {
    topLeft: { x, y },
    topRight: { x: x + width, y },
    bottomLeft: { x, y: y + height },
    bottomRight: { x: x + width, y: y + height },
  };
}

/** Of a rectangle that is turned about its centre. */
export function turnedCorners(
  { centerX, centerY, width, height }: CenterRect,
  rotation: Degree,
): Corners {
  // The rotation turns about the origin, so the corners are laid out around it and then moved to
  // the centre by e and f.
  const matrix = { ...rotationMatrix(rotation), e: centerX, f: centerY };
  const corner = (right: number, down: number) =>
    transformPoint(matrix, { x: (right * width) / 2, y: (down * height) / 2 });
  return {
    topLeft: corner(-1, -1),
    topRight: corner(1, -1),
    bottomLeft: corner(-1, 1),
    bottomRight: corner(1, 1),
  };
}

export function toPolygon({ topLeft, topRight, bottomLeft, bottomRight }: Corners): Polygon {
  // The vertices do not run around the outline, which is fine for projections and bounds but would
  // draw a crossed shape.
  return {
    vertices: [topLeft, topRight, bottomLeft, bottomRight],
    edges: [
      subtract(topLeft, topRight),
      subtract(topLeft, bottomLeft),
      subtract(bottomLeft, bottomRight),
      subtract(bottomRight, topRight),
    ],
  };
}

/** @public */
export function pointsExtent(corners: Corners): Point {
  const { min, max } = boundsOf(Object.values(corners));
  return subtract(max, min);
}

export function polygonsOverlap(requirement: OverlapRequirement): boolean {
  const node = boundsOf(requirement.node.vertices);
  const area = boundsOf(requirement.placementArea.vertices);
  // The comparisons are strict, so shapes that merely touch are not apart.
  const areApart =
    node.min.x > area.max.x ||
    area.min.x > node.max.x ||
    node.min.y > area.max.y ||
    area.min.y > node.max.y;
  return !areApart && pushVectors(requirement).length === 0;
}

/**
 * How far the node has to move so that it overlaps enough. Only the lengths of x and y count;
 * the caller knows the direction.
 */
export function minimalPushVector(requirement: OverlapRequirement): Point | undefined {
  const vectors = pushVectors(requirement);
  // The longest shortfall is taken, not the shortest. Without vectors Math.max gives -Infinity and
  // find returns undefined, meaning that no push is needed.
  const longest = Math.max(...vectors.map(lengthOf));
  return vectors.find((vector) => lengthOf(vector) === longest);
}

/** One for each axis along which the overlap falls short. */
function pushVectors(requirement: OverlapRequirement): Point[] {
  const { node, placementArea, requiredOverlapRatio, requiredOverlapAbsolute } = requirement;
  // Opposite edges are parallel and repeat an axis, so one shortfall can appear several times;
  // callers look just at the longest or at whether there is one.
  return [...node.edges, ...placementArea.edges].flatMap((edge) => {
    const axis = perpendicular(edge);
    const nodeSpan = project(node, axis);
    const areaSpan = project(placementArea, axis);
    // The smaller demand wins: a node 100 long with ratio 1 and an absolute 10 needs 10. Without
    // an absolute length the ratio decides alone.
    const required = Math.min(
      requiredOverlapAbsolute ?? Infinity,
      requiredOverlapRatio * (nodeSpan.max - nodeSpan.min),
    );
    // Measures the overlap from both ends. A node at 120 to 220 over an area of 0 to 200 gives 220
    // and 80; with 100 required, the second is 20 short.
    const missing = [nodeSpan.max - areaSpan.min, areaSpan.max - nodeSpan.min]
      .map((overlap) => required - overlap)
      .find((distance) => distance > TOLERANCE);
    // The axis has length 1, so the vector is exactly as long as the missing overlap.
    return missing === undefined ? [] : [{ x: axis.x * missing, y: axis.y * missing }];
  });
}

function project(
  { vertices }: Polygon,
  axis: Point,
): { readonly min: number; readonly max: number } {
  const distances = vertices.map(({ x, y }) => x * axis.x + y * axis.y);
  return { min: Math.min(...distances), max: Math.max(...distances) };
}

export function boundsOf(points: readonly Point[]): { readonly min: Point; readonly max: Point } {
  // Without points the minimum is Infinity and the maximum -Infinity.
  const xs = points.map(({ x }) => x);
  const ys = points.map(({ y }) => y);
  return {
    min: { x: Math.min(...xs), y: Math.min(...ys) },
    max: { x: Math.max(...xs), y: Math.max(...ys) },
  };
}

function perpendicular(edge: Point): Point {
  // Dividing by the length makes projections true distances. An edge of length 0 gives a NaN axis,
  // which passes no comparison and so adds no push vector.
  const length = lengthOf(edge);
  return { x: -edge.y / length, y: edge.x / length };
}

function subtract(a: Point, b: Point): Point {
  return { x: a.x - b.x, y: a.y - b.y };
}

function lengthOf({ x, y }: Point): number {
  return Math.hypot(x, y);
}
