const EARTH_RADIUS = 6378.388;

/** In degrees. */
export interface Position {
  readonly latitude: number;
  readonly longitude: number;
}

/**
 * A position as a vector of length 1 from the middle of the earth. Whoever compares one position
 * with thousands of others pays for the angles only once.
 */
export interface Direction {
  readonly x: number;
  readonly y: number;
  readonly z: number;
}

export function directionOf(position: Position): Direction {
  const latitude = (position.latitude * Math.PI) / 180;
  const longitude = (position.longitude * Math.PI) / 180;
  return {
    x: Math.cos(latitude) * Math.cos(longitude),
    y: Math.cos(latitude) * Math.sin(longitude),
    z: Math.sin(latitude),
  };
}

export function kilometresBetween(one: Direction, other: Direction): number {
  return kilometresAt(one.x * other.x + one.y * other.y + one.z * other.z);
}

/** The distance of two positions whose directions have this cosine. */
export function kilometresAt(cosine: number): number {
  return EARTH_RADIUS * Math.acos(Math.min(1, cosine));
}
