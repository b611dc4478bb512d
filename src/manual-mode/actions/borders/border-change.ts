import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { type Border, BorderType, DEFAULT_BORDER_COLOR } from '@/model/image-placement';
import {
  type BorderMetadata,
  borderVariantForAspectRatio,
} from '@/photos/design-pictures/designed-border-service';
import type { BorderTile } from '../../offered-designs/borders';
import { reshaped } from '../photos/photo-nodes';

/** The ids are those of nodes. */
export type BorderChange =
  | {
      readonly type: 'NODES';
      readonly photoResourceIds: readonly string[];
      readonly newBorderStyle: Border;
    }
  | { readonly type: 'ALL_ON_SELECTED_PAGE' | 'ALL'; readonly newBorderStyle: Border }
  | {
      readonly type: 'NODES_BASED_ON_TILE';
      readonly photoResourceIds: readonly string[];
      readonly referenceTile: BorderTile;
    }
  | {
      readonly type: 'CHANGE_BORDER_WIDTH';
      readonly photoResourceIds: readonly string[];
      /** As it is called in menus; larger products get wider ones. */
      readonly newBorderWidth: number;
    }
  | {
      readonly type: 'CHANGE_BORDER_COLOR';
      readonly photoResourceIds: readonly string[];
      readonly newBorderColor: string;
    };

/** A width of 0 and an empty colour leave both to the photo. */
const UNDECIDED = { width: 0, color: '' };
const THINNEST = 1;

export function borderStyleFromTile(tile: BorderTile): Border {
  if (tile.type !== BorderType.COMPLEX) return { ...UNDECIDED, ...tile };
  return { ...UNDECIDED, type: tile.type, borderBundleId: tile.borderBundle.bundleId };
}

export function newBorderOf(change: BorderChange, resizeFactor: number): Border {
  switch (change.type) {
    case 'NODES_BASED_ON_TILE':
      return borderStyleFromTile(change.referenceTile);
    case 'CHANGE_BORDER_WIDTH': {
      const width = change.newBorderWidth * resizeFactor;
      return { ...UNDECIDED, type: width === 0 ? BorderType.NONE : BorderType.SIMPLE, width };
    }
    case 'CHANGE_BORDER_COLOR':
      return { ...UNDECIDED, type: BorderType.SIMPLE, color: change.newBorderColor };
    default:
      return change.newBorderStyle;
  }
}

/** Without a border, width and colour are kept for the next one. */
export function withBorder(
  node: PhotoNode,
  border: Border,
  metadata: BorderMetadata | undefined,
): PhotoNode {
  const { borderStyle: present } = node.custom;
  const color = [border.color, present.color].find((each) => each.trim()) ?? DEFAULT_BORDER_COLOR;
  const width = border.width || present.width || THINNEST;
  const borderStyle = { ...border, color, width };
  const bordered = { ...node, custom: { ...node.custom, borderStyle } };
  if (!metadata?.applyAspectRatio) return bordered;
  const variant = borderVariantForAspectRatio(metadata, node.common.position);
  return reshaped(bordered, new AspectRatio(variant));
}
