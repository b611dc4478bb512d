import { type ElementPosition, rangeWithin } from './virtual-layout';

/** What the window shows first, so that it can be found again in the next list. */
export interface PlaceInList {
  readonly neighbours: readonly unknown[];
  readonly top: number;
}

const NEIGHBOURS = 3;

/** There is none to hold while the list's beginning is in view. */
export function placeInList(
  identities: readonly unknown[],
  positions: readonly ElementPosition[],
  visibleTop: number,
): PlaceInList | undefined {
  if (visibleTop <= 0) return undefined;
  const { start } = rangeWithin(positions, { top: visibleTop, bottom: visibleTop });
  const position = positions[start];
  return position && { neighbours: identities.slice(start, start + NEIGHBOURS), top: position.top };
}

/** How far the place has moved; 0 when its entries no longer stand together, as after sorting. */
export function shiftOf(
  place: PlaceInList | undefined,
  identities: readonly unknown[],
  positions: readonly ElementPosition[],
): number {
  if (!place) return 0;
  const start = identities.indexOf(place.neighbours[0]);
  const found = identities.slice(Math.max(start, 0), start + place.neighbours.length);
  const areTogether = place.neighbours.every((neighbour, index) => neighbour === found[index]);
  const position = positions[start];
  return areTogether && position ? position.top - place.top : 0;
}
