import { mapValues, partition } from 'es-toolkit';
import type { PageAndArea } from '@/canvas/document/page-nodes';
import { boxAroundAll, overlap } from '@/canvas/tools/transform/placement';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { CenterRect, Size } from '@/core/geometry/geometry';
import { centerRectToCornerRect } from '@/core/geometry/rectangles';
import { Degree, MM } from '@/core/geometry/units';
import { isPhotoFrame } from './layout-filters';
import { isNoBackground } from './layout-plan';
import type { LayoutSlot } from './page-design';

/** Up to here, photos rather fill their place. */
const MOST_STRETCHED = 1.3;

/**
 * Layouts are made for pages that lie as their product has them. On a page that the customer has
 * turned they would lie on their side, so their places are spread over its new shape.
 */
export function slotsForTurnedPage(
  slots: readonly LayoutSlot[],
  { userEditableArea }: PageAndArea,
  pageRotation: Degree,
): readonly LayoutSlot[] {
  const isMadeForIt = slots.some(
    ({ pageResource }) => (pageResource.frameRotation + pageRotation) % 360 === 0,
  );
  if (pageRotation !== 90 || isMadeForIt) return slots;
  const page = userEditableArea.common.position;
  const places = placesOnTurnedPage(slots, page);
  return slots.map((slot) => {
    const place = places.get(slot) ?? slot.pageResource.framePlacement;
    const framePlacement = {
      ...place,
      centerX: place.centerY,
      centerY: page.height - place.centerX,
    };
    const frameRotation = slot.pageResource.frameRotation - pageRotation;
    return { ...slot, pageResource: { ...slot.pageResource, framePlacement, frameRotation } };
  });
}

/**
 * As customers see them on the upright page. Rows of photos become columns there where they would be
 * strips otherwise.
 */
export function placesOnTurnedPage(
  slots: readonly LayoutSlot[],
  page: Size,
): ReadonlyMap<LayoutSlot, CenterRect> {
  const placed = slots.filter(isNoBackground);
  const change = { from: page, to: lying(page), margin: marginOf(placed.map(placeOf), page) };
  const [photos, others] = partition(placed, isPhotoFrame);
  const room = boxAroundAll(photos.map(uprightAt));
  const newRoom = spreadOver(room, change);
  const asRows = (slot: LayoutSlot) => spreadOver(placeOf(slot), change);
  const asColumns = (slot: LayoutSlot) => rowsAsColumns(placeOf(slot), room, newRoom);
  const slimmest = (newPlaceOf: typeof asRows) =>
    Math.max(...photos.map((photo) => slimness(newPlaceOf(photo))));
  const isAmongPhotos = (slot: LayoutSlot) => overlap(uprightAt(slot), upright(room));
  const areTurned = slimmest(asColumns) < slimmest(asRows) && !others.some(isAmongPhotos);
  return new Map(
    slots.map((slot) => {
      const place = areTurned && photos.includes(slot) ? asColumns(slot) : asRows(slot);
      return [slot, withoutStrip(slot, place)];
    }),
  );
}

/** A photo would lose most of its width in a place that is much slimmer than the one it was made for. */
function withoutStrip(slot: LayoutSlot, place: CenterRect): CenterRect {
  const isStrip = isPhotoFrame(slot) && slimness(place) > slimness(placeOf(slot)) * MOST_STRETCHED;
  if (!isStrip) return place;
  return { ...place, ...new AspectRatio(placeOf(slot)).objectFitContain(place) };
}

const slimness = ({ width, height }: Size): number => Math.max(width / height, height / width);

const placeOf = ({ pageResource }: LayoutSlot) => pageResource.framePlacement;

const upright = (position: CenterRect) => ({
  position: mapValues(position, MM),
  rotation: Degree(0),
});

const uprightAt = (slot: LayoutSlot) => upright(placeOf(slot));

function rowsAsColumns(place: CenterRect, from: CenterRect, to: CenterRect): CenterRect {
  const [wider, higher] = [to.width / from.height, to.height / from.width];
  return {
    centerX: to.centerX + (place.centerY - from.centerY) * wider,
    centerY: to.centerY + (place.centerX - from.centerX) * higher,
    width: place.height * wider,
    height: place.width * higher,
  };
}

/** What the places leave free on all sides. */
export function marginOf(places: readonly CenterRect[], { width, height }: Size): number {
  const distances = places.flatMap((place) => {
    const { topLeft, bottomRight } = centerRectToCornerRect(place);
    return [topLeft.x, topLeft.y, width - bottomRight.x, height - bottomRight.y];
  });
  return Math.max(0, Math.min(...distances));
}

export const lying = ({ width, height }: Size): Size => ({ width: height, height: width });

interface PageChange {
  readonly from: Size;
  readonly to: Size;
  readonly margin: number;
}

/** The same place on a page of another shape, whose margin stays as wide as it is. */
export function spreadOver(place: CenterRect, { from, to, margin }: PageChange): CenterRect {
  const wider = (to.width - 2 * margin) / (from.width - 2 * margin);
  const higher = (to.height - 2 * margin) / (from.height - 2 * margin);
  return {
    centerX: margin + (place.centerX - margin) * wider,
    centerY: margin + (place.centerY - margin) * higher,
    width: place.width * wider,
    height: place.height * higher,
  };
}
