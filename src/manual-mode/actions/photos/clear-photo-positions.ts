import { maxBy, partition } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import { frontCoverOf, type PageAndArea } from '@/canvas/document/page-nodes';
import { cornersAround, overlap } from '@/canvas/tools/transform/placement';
import {
  type CenterRect,
  isInRange,
  type Point,
  range,
  type Size,
  type XywhRect,
} from '@/core/geometry/geometry';
import { insetRect, rectContains, xywhRectToCornerRect } from '@/core/geometry/rectangles';
import { type Degree, MM } from '@/core/geometry/units';
import { hasSingleElement, splitEvenly, zip } from '@/core/util/arrays';
import { newNodePositions, spreadPositions } from '../../document/new-nodes';
import { pagesOf } from '../../view/add-positions';
import { freeRooms } from './free-rooms';

interface PhotosToPlace {
  readonly shapes: readonly Size[];
  /** Where they would lie on an empty page. */
  readonly positions: readonly CenterRect<MM>[];
  readonly rotation: Degree;
  /** Where the customer has dropped them. */
  readonly start: Point<MM> | undefined;
}

interface Room {
  readonly shown: PageAndArea;
  /** All shown pages, or the one on which photos were dropped. */
  readonly pages: readonly XywhRect<MM>[];
  readonly others: readonly ManualModeNode[];
}

/** Photos that found nothing free lie over each other in so many layers at most. */
const MOST_LAYERS = 6;
/** How far each layer lies beside the one below, of the room that they share. */
const LAYER_SHARE = 1 / 20;
/** So many places are tried for a photo that found nothing free, in each of these sizes. */
const MOST_STEPS = 200;
const SCALES = [1, 0.5, 0.25];

/** A single photo goes out of the way of what lies there; more are spread over what is free. */
export function clearPhotoPositions(
  { shapes, positions, rotation, start }: PhotosToPlace,
  shown: PageAndArea,
  contents: readonly ManualModeNode[],
): readonly CenterRect<MM>[] {
  const pages = pagesOf(shown);
  const others = besidesGround(pages, contents.filter(isPlacementCheckedNode));
  return hasSingleElement(positions)
    ? [clearPosition(positions[0], { shown, pages, others }, rotation)]
    : spreadOverPages(shapes, { shown, pages: pagesAt(shown, start), others }, rotation);
}

/** A photo that fills a page is the ground for others, unless another page has room for them. */
function besidesGround(
  pages: readonly XywhRect<MM>[],
  contents: readonly ManualModeNode[],
): readonly ManualModeNode[] {
  if (freeRooms(pages, contents).length > 0) return contents;
  const isGround = (node: ManualModeNode) =>
    isFramePhotoNode(node) && pages.some((page) => fillsPage(node, page));
  return contents.filter((node) => !isGround(node));
}

/** Pages and the photos that fill them differ by a little after each change of format. */
export function fillsPage({ common }: ManualModeNode, page: XywhRect<MM>): boolean {
  const inner = insetRect(page, MM(1));
  return rectContains(cornersAround(common), xywhRectToCornerRect(inner));
}

function clearPosition(position: CenterRect<MM>, room: Room, rotation: Degree): CenterRect<MM> {
  if (!room.others.some(({ common }) => overlap({ position, rotation }, common))) return position;
  const places = freeRooms(room.pages, room.others).flatMap((free) =>
    spreadPositions([position], free, rotation),
  );
  const spread = maxBy(places, ({ width }) => Math.min(width, position.width));
  if (!spread) return positionOverPhotos(position, room, rotation);
  const { centerX, centerY } = spread;
  return spread.width < position.width ? spread : { ...position, centerX, centerY };
}

/** On from the last photo, to where no text or sticker is covered; smaller if need be. */
function positionOverPhotos(
  position: CenterRect<MM>,
  { shown, pages, others }: Room,
  rotation: Degree,
): CenterRect<MM> {
  const readable = others.filter((other) => !isFramePhotoNode(other));
  const sides = pages.map(xywhRectToCornerRect);
  const isClear = (place: CenterRect<MM>) => {
    const placement = { position: place, rotation };
    const isOnPage = sides.some((side) => rectContains(side, cornersAround(placement)));
    return isOnPage && !readable.some(({ common }) => overlap(placement, common));
  };
  const basePosition = { x: position.centerX, y: position.centerY };
  const shapes = Array.from({ length: MOST_STEPS }, () => position);
  const steps = newNodePositions(shapes, shown, { basePosition, nodeRotation: rotation });
  const places = SCALES.flatMap((scale) => steps.map((step) => scaled(step, scale)));
  return places.find(isClear) ?? position;
}

function scaled(position: CenterRect<MM>, scale: number): CenterRect<MM> {
  const { width, height } = position;
  return { ...position, width: MM(width * scale), height: MM(height * scale) };
}

function pagesAt(shown: PageAndArea, point: Point<MM> | undefined): readonly XywhRect<MM>[] {
  const pages = pagesOf(shown);
  const page = pages.find(({ x, width }) => point && isInRange(point.x, range(x, x + width)));
  return page ? [page] : pages;
}

/** Photos that come onto a cover stay on one side of it. */
function spreadOverPages(
  shapes: readonly Size[],
  room: Room,
  rotation: Degree,
): readonly CenterRect<MM>[] {
  const free = freeRooms(room.pages, room.others);
  const rooms = free.length > 0 ? free : roomsOverPhotos(shapes.length, room);
  const used = frontCoverOf(room.shown) ? rooms.slice(0, 1) : rooms;
  return zip(used, splitEvenly(shapes, used.length)).flatMap(([each, part]) =>
    spreadPositions(part, each, rotation),
  );
}

/** Each layer is a little smaller, so that something is seen of the photos below. */
function roomsOverPhotos(count: number, { pages, others }: Room): readonly XywhRect<MM>[] {
  const [photos, readable] = partition(others, isFramePhotoNode);
  const rooms = freeRooms(pages, readable);
  const offset = (Math.floor(photos.length / count) % MOST_LAYERS) * LAYER_SHARE;
  return (rooms.length > 0 ? rooms : pages).map(({ x, y, width, height }) => ({
    x: MM(x + offset * width),
    y: MM(y + offset * height),
    width: MM(width * (1 - offset)),
    height: MM(height * (1 - offset)),
  }));
}
