import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode, isPlaceholderNode } from '@/canvas/document/node-kinds';
import { areaChildren, isAddressedPage, pageAndAreaOf } from '@/canvas/document/page-nodes';
import { Degree } from '@/core/geometry/units';
import { zip } from '@/core/util/arrays';
import { fullSizePhotoNode, placePhotoInNode } from '../../actions/photos/photo-nodes';
import { sortPlaceholdersForFilling } from '../../actions/photos/placeholder-order';
import { applyNodeChangesToArea } from '../../document/node-changes';
import type { ManualModeDocument } from '../../document/state';

interface Filling {
  /** In the order in which they are placed. Those that find no place are left for the gallery. */
  readonly photoIds: readonly string[];
  /** Pages that have no frames are covered by a photo each, unless an address belongs there. */
  readonly coversPages: boolean;
}

/** Puts photos into the empty frames of the pages, as far as they reach. */
export function withPhotosPlaced(
  { nodes, app }: ManualModeDocument,
  { photoIds, coversPages }: Filling,
): NodeMap {
  let remaining = photoIds;
  return app.pages.reduce((filled, pageId) => {
    const shown = pageAndAreaOf(filled, pageId);
    if (!shown) return filled;
    const { page, userEditableArea: area } = shown;
    const frames = areaChildren(filled, area.id).filter(isFramePhotoNode).filter(isPlaceholderNode);
    const placed =
      frames.length === 0 && coversPages && !isAddressedPage(page)
        ? remaining.slice(0, 1).map((id) => fullSizePhotoNode(id, area, Degree(0)))
        : zip(sortPlaceholdersForFilling(frames), remaining).map(([frame, id]) =>
            placePhotoInNode(id, frame),
          );
    remaining = remaining.slice(placed.length);
    return applyNodeChangesToArea(filled, area.id, { deleted: [], upsert: placed });
  }, nodes);
}
