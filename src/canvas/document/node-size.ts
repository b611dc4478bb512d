import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { clamp, type Size } from '@/core/geometry/geometry';
import { MM, type PPI, PX } from '@/core/geometry/units';
import { borderWidthOf } from '@/model/image-placement';
import type { ManualModeNode } from './manual-mode-node';
import { isPhotoNode, isRichTextNode } from './node-kinds';

const LONGEST_SIDE = PX(30000);
export const LEAST_TEXT_SIDE = MM(10);
const LEAST_PICTURE_SIDE = MM(1);
/** Lengths that were whole pixels before they were turned into millimetres still count as such. */
const PIXEL_TOLERANCE = 1e-6;

export function floorToPixels(length: MM, ppi: PPI): MM {
  return MM.fromPX(PX(Math.floor(PX.fromMM(length, ppi) + PIXEL_TOLERANCE)), ppi);
}

/** Changes no length that is right already, however often it is asked. */
function ceilToPixels(length: MM, ppi: PPI): MM {
  const pixels = PX.fromMM(length, ppi);
  if (Math.abs(pixels - Math.round(pixels)) < PIXEL_TOLERANCE) return length;
  return MM.fromPX(PX(Math.ceil(pixels)), ppi);
}

/** Both sides become whole pixels, neither shorter than the minimum nor too long to be printed. */
export function clampPlacementSelectorSize(size: Size<MM>, minimum: MM, ppi: PPI): Size<MM> {
  const side = MM.fromPX(LONGEST_SIDE, ppi);
  const largest = new AspectRatio(size).objectFitContain({ width: side, height: side });
  const clampSide = (length: MM, longest: MM) =>
    ceilToPixels(MM(clamp(length, minimum, longest)), ppi);
  return {
    width: clampSide(size.width, largest.width),
    height: clampSide(size.height, largest.height),
  };
}

/** Answers the node itself where its size is fine, or not to be changed. */
export function clampNodeSize<Node extends ManualModeNode>(node: Node, ppi: PPI): Node {
  const { position, modificationFlags } = node.common;
  if (!modificationFlags.scalable) return node;
  const { width, height } = clampPlacementSelectorSize(position, leastSideOf(node), ppi);
  if (width === position.width && height === position.height) return node;
  return { ...node, common: { ...node.common, position: { ...position, width, height } } };
}

/** A photo shows at least something inside its border. */
function leastSideOf(node: ManualModeNode): MM {
  if (isRichTextNode(node)) return LEAST_TEXT_SIDE;
  const border = isPhotoNode(node) ? borderWidthOf(node.custom.borderStyle) : 0;
  return MM(2 * border + LEAST_PICTURE_SIDE);
}
