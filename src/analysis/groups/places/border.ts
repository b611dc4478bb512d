import { type Direction, directionOf, kilometresAt, type Position } from './sphere';

/** One closed line around a country or one of its islands. */
export class Border {
  /** The vertices as directions, one coordinate after the other. */
  private directions: Float64Array | undefined;
  private readonly latitudes: Bounds;
  private readonly longitudes: Bounds;

  constructor(private readonly vertices: readonly Position[]) {
    if (vertices.length < 3) throw new Error('Polygon must have at least 3 points');
    this.latitudes = boundsOf(vertices.map(({ latitude }) => latitude));
    this.longitudes = boundsOf(vertices.map(({ longitude }) => longitude));
  }

  /** Counts the sides between the position and the North Pole. */
  contains({ latitude, longitude }: Position): boolean {
    if (!holds(this.latitudes, latitude) || !holds(this.longitudes, longitude)) return false;
    let isInside = false;
    let from = this.vertices.at(-1) as Position;
    for (const to of this.vertices) {
      if (from.longitude > longitude !== to.longitude > longitude) {
        const share = (longitude - from.longitude) / (to.longitude - from.longitude);
        const crossing = from.latitude + share * (to.latitude - from.latitude);
        if (crossing > latitude) isInside = !isInside;
      }
      from = to;
    }
    return isInside;
  }

  /** To the nearest vertex, in kilometres. */
  distanceTo(direction: Direction): number {
    this.directions ??= coordinatesOf(this.vertices);
    return kilometresAt(largestCosine(this.directions, direction));
  }
}

function coordinatesOf(vertices: readonly Position[]): Float64Array {
  const coordinates = new Float64Array(vertices.length * 3);
  vertices.forEach((vertex, index) => {
    const { x, y, z } = directionOf(vertex);
    coordinates[index * 3] = x;
    coordinates[index * 3 + 1] = y;
    coordinates[index * 3 + 2] = z;
  });
  return coordinates;
}

/** Runs over thousands of vertices for each place at sea. */
function largestCosine(coordinates: Float64Array, { x, y, z }: Direction): number {
  let largest = -1;
  for (let index = 0; index + 2 < coordinates.length; index += 3) {
    const cosine =
      x * (coordinates[index] as number) +
      y * (coordinates[index + 1] as number) +
      z * (coordinates[index + 2] as number);
    if (cosine > largest) largest = cosine;
  }
  return largest;
}

interface Bounds {
  readonly smallest: number;
  readonly largest: number;
}

function boundsOf(values: readonly number[]): Bounds {
  return { smallest: Math.min(...values), largest: Math.max(...values) };
}

function holds({ smallest, largest }: Bounds, value: number): boolean {
  return value >= smallest && value <= largest;
}
