import { sortBy } from 'es-toolkit';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import {
  isClipartNode,
  isFramePhotoNode,
  isRichTextNode,
  isUserEditableAreaNode,
} from '@/canvas/document/node-kinds';
import { areaChildren } from '@/canvas/document/page-nodes';
import { overlap } from '@/canvas/tools/transform/placement';
import { bringToFront } from '../actions/arrange/stacking';

/** Brings texts and stickers above the photos that would hide them in their new places. */
export function uncoveredThings(
  before: NodeMap,
  nodes: NodeMap,
  photos: readonly ManualModeNode[],
): ManualModeNode[] {
  const photoIds = new Set(photos.map(({ id }) => id));
  return [...nodes.values()]
    .filter(isUserEditableAreaNode)
    .filter(({ custom }) => custom.resources.some((id) => photoIds.has(id)))
    .flatMap((area) => {
      const children = areaChildren(nodes, area.id);
      const moved = children.filter(({ id }) => photoIds.has(id));
      const photosBefore = areaChildren(before, area.id).filter(isFramePhotoNode);
      const isHidden = (thing: ManualModeNode) =>
        isRichTextNode(thing)
          ? moved.some((photo) => covers(photo, thing))
          : isStickerHidden(thing, moved, photosBefore);
      return bringToFront(children, withThingsOnThem(children, isHidden));
    });
}

/** Customers lay photos on stickers, too: on large ones, and on those that a photo covers already. */
function isStickerHidden(
  sticker: ManualModeNode,
  moved: readonly ManualModeNode[],
  photosBefore: readonly ManualModeNode[],
): boolean {
  return (
    moved.some((photo) => covers(photo, sticker) && areaOf(sticker) < areaOf(photo)) &&
    !photosBefore.some((photo) => covers(photo, sticker))
  );
}

/** A text stays on the sticker on which it is written. */
function withThingsOnThem(
  children: readonly ManualModeNode[],
  isHidden: (thing: ManualModeNode) => boolean,
): readonly string[] {
  const things = children.filter((node) => isRichTextNode(node) || isClipartNode(node));
  const raised: ManualModeNode[] = [];
  for (const thing of sortBy(things, [({ common }) => common.zIndex])) {
    if (isHidden(thing) || raised.some((below) => covers(thing, below))) raised.push(thing);
  }
  return raised.map(({ id }) => id);
}

function covers(above: ManualModeNode, below: ManualModeNode): boolean {
  return above.common.zIndex >= below.common.zIndex && overlap(above.common, below.common);
}

function areaOf({ common: { position } }: ManualModeNode): number {
  return position.width * position.height;
}
