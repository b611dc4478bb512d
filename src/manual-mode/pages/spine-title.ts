import type { NodeMap, SpineTextNode, TextNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import { pageOfNode } from '@/canvas/document/page-nodes';
import {
  isRichTextEmpty,
  parseRichText,
  richTextToHtml,
  wordsOf,
} from '@/canvas/rich-text/document/rich-text-schema';
import { withNodes } from '../document/node-changes';
import type { ManualModeDocument } from '../document/state';
import { withContent } from '../texts/rich-text-query';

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

/** The title that says the same as a text of the cover goes on to do so, in letters of its own. */
export function titleFollowing(title: string, text: string, newText: string): string {
  const [before, now] = [text, newText].map(wordsOf);
  return now && now !== before && before === wordsOf(title) ? withWords(title, now) : title;
}

export function spineFollowing(
  nodes: NodeMap,
  { id, custom }: TextNode,
  newContent: string,
): readonly SpineTextNode[] {
  const spine = spineTextOf(nodes);
  if (!spine || spine.id === id || pageOfNode(nodes, id) !== pageOfNode(nodes, spine.id)) return [];
  const title = titleFollowing(spine.custom.content, custom.content, newContent);
  return title === spine.custom.content ? [] : [withContent(spine, title)];
}

function withWords(content: string, text: string): string {
  const { content: [line, ...others] = [], ...document } = parseRichText(content);
  const [run] = [line, ...others].flatMap((each) => each?.content ?? []);
  return line && run
    ? richTextToHtml({ ...document, content: [{ ...line, content: [{ ...run, text }] }] })
    : content;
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
