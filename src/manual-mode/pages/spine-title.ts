import type { NodeMap, SpineTextNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import { isRichTextEmpty } from '@/canvas/rich-text/document/rich-text-schema';
import { withNodes } from '../document/node-changes';
import type { ManualModeDocument } from '../document/state';

/**
 * A spine may be too narrow for a title, as that of a thin book is. The project keeps the title until
 * there is a place for it again.
 */
export function withSpineTitleKept(
  before: NodeMap,
  document: ManualModeDocument,
): ManualModeDocument {
  const { nodes, app } = document;
  const { spineTitle } = app.metadata.featureData;
  const spine = spineTextOf(nodes);
  if (!spine) {
    const title = titleOf(before);
    return title === undefined ? document : withSpineTitle(document, title);
  }
  if (spineTitle === undefined || titleOf(nodes) !== undefined) return document;
  const titled = { ...spine, custom: { ...spine.custom, content: spineTitle } };
  return withSpineTitle({ app, nodes: withNodes(nodes, [titled]) }, undefined);
}

export function losesSpineTitle(before: NodeMap, after: NodeMap): boolean {
  return titleOf(before) !== undefined && !spineTextOf(after);
}

/** Nothing where the customer has written none. */
function titleOf(nodes: NodeMap): string | undefined {
  const content = spineTextOf(nodes)?.custom.content;
  return content === undefined || isRichTextEmpty(content) ? undefined : content;
}

function spineTextOf(nodes: NodeMap): SpineTextNode | undefined {
  return [...nodes.values()].find(isSpineTextNode);
}

function withSpineTitle(
  { nodes, app }: ManualModeDocument,
  spineTitle: string | undefined,
): ManualModeDocument {
  const featureData = { ...app.metadata.featureData, spineTitle };
  return { nodes, app: { ...app, metadata: { ...app.metadata, featureData } } };
}
