import { uniqBy } from 'es-toolkit';
import type { ManualModeNode, PhotoNode, RichTextNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import type { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import type { Placement } from '@/canvas/tools/transform/placement';
import { clamp, type Point, type Size } from '@/core/geometry/geometry';
import { inverseOf, rotationMatrix, transformPoint } from '@/core/geometry/matrix';
import { MM } from '@/core/geometry/units';
import { hasSingleElement } from '@/core/util/arrays';

/** In millimetres. What is farther below a photo, or so much wider, belongs to the page. */
const REACH = 10;
/** The box of a text may begin a little above the end of the photo. */
const TOUCHING = 1;
/** So much of its height a photo keeps, however many lines its caption comes to have. */
const LEAST_SHARE = 1 / 2;

/** What is written below one of several photos. */
export interface Caption {
  readonly photo: PhotoNode;
  readonly text: RichTextNode;
  /** From the middle of the photo, as both are read. */
  readonly way: Point;
}

export function captionsAmong(
  others: readonly ManualModeNode[],
  photos: readonly PhotoNode[],
): readonly Caption[] {
  if (photos.length < 2) return [];
  const captions = others.filter(isRichTextNode).flatMap((text) => {
    const above = photos
      .map((photo) => ({ photo, text, way: wayBetween(photo.common, text.common) }))
      .filter(isBelow);
    return hasSingleElement(above) ? above : [];
  });
  return uniqBy(captions, ({ photo }) => photo.id);
}

/** The photo as if it reached down to the end of its caption. */
export function withCaption({ photo, text, way }: Caption): PhotoNode {
  const size = sizeWithCaption({ photo, text, way });
  const y = (size.height - photo.common.position.height) / 2;
  return placedIn(photo.common, photo, { x: 0, y }, size);
}

/** Both in the place of the photo that reached so far. Letters keep their size. */
export async function withCaptionApart(
  { common: place }: ManualModeNode,
  caption: Caption,
  growingBox: Pick<GrowingBox, 'wholeHeight'>,
): Promise<readonly ManualModeNode[]> {
  const { photo, text, way } = caption;
  const [frame, box] = [photo.common.position, text.common.position];
  const { width, height } = place.position;
  const factor = width / sizeWithCaption(caption).width;
  const lines = { width: MM(factor * box.width), height: MM(factor * box.height) };
  const textHeight = await growingBox.wholeHeight({ ...lines, ...text.custom });
  const gap = factor * (way.y - (frame.height + box.height) / 2);
  const highest = factor * frame.height;
  const photoHeight = clamp(height - gap - textHeight, LEAST_SHARE * highest, highest);
  const photoWidth = (frame.width * photoHeight) / frame.height;
  const top = -height / 2;
  return [
    placedIn(
      place,
      photo,
      { x: 0, y: top + photoHeight / 2 },
      { width: photoWidth, height: photoHeight },
    ),
    placedIn(
      place,
      text,
      { x: factor * way.x, y: top + photoHeight + gap + textHeight / 2 },
      { width: lines.width, height: textHeight },
    ),
  ];
}

function isBelow({ photo, text, way }: Caption): boolean {
  const [frame, box] = [photo.common.position, text.common.position];
  const gap = way.y - (frame.height + box.height) / 2;
  return (
    photo.common.rotation === text.common.rotation &&
    Math.abs(way.x) < frame.width / 2 &&
    box.width < frame.width + REACH &&
    gap > -TOUCHING &&
    gap < REACH
  );
}

function sizeWithCaption({ photo, text, way }: Caption): Size {
  const [frame, box] = [photo.common.position, text.common.position];
  return {
    width: Math.max(frame.width, 2 * Math.abs(way.x) + box.width),
    height: way.y + (frame.height + box.height) / 2,
  };
}

function wayBetween({ position: from, rotation }: Placement, { position: to }: Placement): Point {
  const way = { x: to.centerX - from.centerX, y: to.centerY - from.centerY };
  return transformPoint(inverseOf(rotationMatrix(rotation)), way);
}

function placedIn<Node extends ManualModeNode>(
  { position, rotation }: Placement,
  node: Node,
  fromMiddle: Point,
  { width, height }: Size,
): Node {
  const { x, y } = transformPoint(rotationMatrix(rotation), fromMiddle);
  const place = {
    centerX: MM(position.centerX + x),
    centerY: MM(position.centerY + y),
    width: MM(width),
    height: MM(height),
  };
  return { ...node, common: { ...node.common, rotation, position: place } };
}
