import { inject, Injectable } from '@angular/core';
import type { TextNode } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { isPlacementCheckedNode } from '@/canvas/document/node-placement';
import {
  areaChildren,
  type PageAndArea,
  pageAndAreaOf,
  pageOfNode,
} from '@/canvas/document/page-nodes';
import { isRichTextEmpty, parseRichText } from '@/canvas/rich-text/document/rich-text-schema';
import { GrowingBox, type Growth } from '@/canvas/rich-text/layout/growing-box';
import { type Side, stretchedBy } from '@/canvas/tools/transform/placement';
import type { CornerRect } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { ManualModeQuery } from '../document/query';
import { withContent } from './rich-text-query';
import { largestIn, movedInto, roomAround } from './text-room';

/** Lets the boxes of texts grow with what is written, where customers may resize them as well. */
@Injectable({ providedIn: 'root' })
export class TextBoxes {
  private readonly query = inject(ManualModeQuery);
  private readonly growingBox = inject(GrowingBox);

  /** The page has to be given for a text that is on none yet. */
  growthOf(text: TextNode, page = this.pageOf(text)): Growth | undefined {
    const { position, modificationFlags } = text.common;
    if (!page || !isRichTextNode(text) || !modificationFlags.scalable) return undefined;
    const { content } = text.custom;
    const largest = largestIn(this.roomFor(text, page), text.common);
    // An empty text on a page is a place in its layout, with photos beside it.
    const keepsWidth = isRichTextEmpty(content) && this.pageOf(text) !== undefined;
    return this.growingBox.growthOf({ ...position, content }, largest, keepsWidth);
  }

  /** The text with other content. Its upper edge stays where it is, unless the page ends below. */
  async withContent<Node extends TextNode>(
    before: Node,
    content: string,
    page = this.pageOf(before),
  ): Promise<Node> {
    const text = withContent(before, content);
    const size = await this.growthOf(before, page)?.(content);
    if (!size || !page) return text;
    const { position } = before.common;
    const factor = { x: size.width / position.width, y: size.height / position.height };
    const stretched = stretchedBy(before.common, growingSide(content), factor);
    const placement = movedInto(this.roomFor(before, page), stretched);
    return { ...text, common: { ...text.common, ...placement } };
  }

  /** A new text will go out of the way of others. */
  private roomFor(text: TextNode, page: PageAndArea): CornerRect<MM> {
    const contents = areaChildren(this.query.nodes(), page.userEditableArea.id);
    const isNew = !contents.some(({ id }) => id === text.id);
    return roomAround(text, page, isNew ? [] : contents.filter(isPlacementCheckedNode));
  }

  private pageOf({ id }: TextNode): PageAndArea | undefined {
    const nodes = this.query.nodes();
    return pageAndAreaOf(nodes, pageOfNode(nodes, id)?.id ?? '');
  }
}

/** The lines go on to begin, to end or to have their middle where they had. */
function growingSide(content: string): Side {
  const alignment = parseRichText(content).content?.[0]?.attrs?.textAlign;
  if (alignment === 'center') return { x: 0, y: 1 };
  return { x: alignment === 'right' ? -1 : 1, y: 1 };
}
