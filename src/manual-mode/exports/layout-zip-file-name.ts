import { isPhotoNode, isRichTextNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf, pageChildren } from '@/canvas/document/page-nodes';
import { countWhere } from '@/core/util/collections';
import type { ManualModeDocument } from '../document/state';

/** Tells designers for which page a layout is, and how many photos and texts it has room for. */
export function layoutZipFileName(
  { nodes, app }: ManualModeDocument,
  pageId: string,
  withSpine: boolean,
): string {
  const region = pageAndAreaOf(nodes, pageId)?.userEditableArea.custom.designRegion.id ?? '';
  const content = pageChildren(nodes, pageId);
  const photos = countWhere(content, isPhotoNode);
  const texts = countWhere(content, isRichTextNode);
  // Covers have the width of their spine in their names, as in "cover-120".
  const page = region.replace(/^(\D*)-\d+/, '$1');
  const spine = withSpine ? region.replace(/^\D+/, '') : '';
  const name = `layout_${app.metadata.productKey}_${page}_${photos}P+${texts}T`;
  return `${name}${spine && `_spine${spine}`}.zip`;
}
