import { AddOnType } from '@/products/add-ons/add-on-option-store';
import type {
  CalendariumNode,
  CalendariumV2Node,
  ManualModeNode,
  NodeData,
  NodeKind,
  PhotoNode,
  RichTextNode,
  TextNode,
} from './manual-mode-node';

type Kinded = Pick<ManualModeNode<{ readonly type: string }>, 'custom'>;
type NodeOfKind<Kind extends NodeKind> = ManualModeNode<Extract<NodeData, { type: Kind }>>;

const guardFor =
  <Kind extends NodeKind>(kind: Kind) =>
  (node: Kinded): node is NodeOfKind<Kind> =>
    node.custom.type === kind;

export const isPageNode = guardFor('page');
export const isUserEditableAreaNode = guardFor('user-editable-area');
export const isPhotoNode = guardFor('photo-resource');
export const isRichTextNode = guardFor('rich-text-resource');
export const isSpineTextNode = guardFor('spine-text');
export const isClipartNode = guardFor('clipart-resource');
export const isBackgroundColorNode = guardFor('background-color-resource');
export const isBackgroundImageNode = guardFor('background-image-resource');
export const isCalendariumResourceNode = guardFor('calendarium-resource');
export const isCalendariumV2Node = guardFor('calendarium-v2');
export const isStaticResourceNode = guardFor('static-resource');

export function isAnyCalendariumNode(node: Kinded): node is CalendariumNode | CalendariumV2Node {
  return isCalendariumResourceNode(node) || isCalendariumV2Node(node);
}

export function isTextNode(node: Kinded): node is TextNode {
  return isRichTextNode(node) || isSpineTextNode(node);
}

/** One that is printed raised. */
export function isRaisedTextNode(node: Kinded): node is RichTextNode {
  return isRichTextNode(node) && node.custom.addons.includes(AddOnType.RaisedPrintAddOn);
}

/** A photo or an empty frame on a page, not one behind it. */
export function isFramePhotoNode(node: Kinded): node is PhotoNode {
  return isPhotoNode(node) && node.custom.position === undefined;
}

/** What customers put where they like: photos, cliparts and texts. */
export function isFreelyPlacedNode(node: Kinded): boolean {
  return isFramePhotoNode(node) || isClipartNode(node) || isRichTextNode(node);
}

export function isBackgroundPhotoNode(node: Kinded): node is PhotoNode {
  return isPhotoNode(node) && node.custom.position !== undefined;
}

export function isFilledPhotoNode(node: Kinded): node is PhotoNode {
  return isPhotoNode(node) && node.custom.projectPageResource.resourceId !== undefined;
}

export function isPlaceholderNode(node: Kinded): node is PhotoNode {
  return isPhotoNode(node) && node.custom.projectPageResource.resourceId === undefined;
}

export function isPageBackgroundNode(node: Kinded): boolean {
  return isBackgroundColorNode(node) || isBackgroundImageNode(node) || isBackgroundPhotoNode(node);
}
