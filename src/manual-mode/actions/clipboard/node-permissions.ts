import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { hasNonWhitePageBackground } from '../../document/page-backgrounds/page-backgrounds';

/** Backgrounds are fixed to their page, but customers can copy them to others. */
export function isCopyableNode(node: ManualModeNode): boolean {
  return node.common.modificationFlags.movable || hasNonWhitePageBackground(node);
}

/** A frame that has to stay at least loses its photo, a page its background. */
export function isRemovableNode(node: ManualModeNode): boolean {
  return (
    node.common.modificationFlags.deletable ||
    hasNonWhitePageBackground(node) ||
    isFilledPhotoNode(node)
  );
}

export function isCuttableNode(node: ManualModeNode): boolean {
  return isCopyableNode(node) && isRemovableNode(node);
}
