import { inject, Injectable } from '@angular/core';
import type {
  ManualModeNode,
  RichTextNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isClipartNode, isRichTextNode } from '@/canvas/document/node-kinds';
import {
  composeNodeNormalizers,
  normalizeRichTextHtml,
  scaleFontSizes,
} from '@/canvas/rich-text/document/rich-text-normalizers';
import { parseRichText } from '@/canvas/rich-text/document/rich-text-schema';
import { collectFontsAndSizes } from '@/canvas/rich-text/document/rich-text-tree';
import { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { TextLayout } from '@/canvas/rich-text/layout/text-layout';
import { boxAround } from '@/canvas/tools/transform/placement';
import { type CornerRect, rotatedBoundingSize } from '@/core/geometry/geometry';
import { cornerRectToXywhRect } from '@/core/geometry/rectangles';
import { MM, Radian } from '@/core/geometry/units';
import { placedAt } from '../document/node-changes';
import { withContent } from '../texts/rich-text-query';
import { isCutOff, movedInto, roomOnPage } from '../texts/text-room';

/** Letters have whole sizes, which may be rounded up. */
const ROUNDING = 0.95;

/** Keeps texts and stickers whole that come to lie on a page in another way than before. */
@Injectable({ providedIn: 'root' })
export class WholeContent {
  private readonly growingBox = inject(GrowingBox);
  private readonly textLayout = inject(TextLayout);

  async onPage(node: ManualModeNode, area: UserEditableAreaNode): Promise<ManualModeNode> {
    const isKept = isRichTextNode(node) || isClipartNode(node);
    if (!isKept || !isCutOff(node, area)) return node;
    const room = roomOnPage(node, area);
    const fitting = isRichTextNode(node) ? await this.narrowed(node, room) : shrunk(node, room);
    return { ...fitting, common: { ...fitting.common, ...movedInto(room, fitting.common) } };
  }

  /** Stays where it is, and in one line as far as the smallest letters that can be printed allow. */
  async titleOnPage(
    title: RichTextNode,
    area: UserEditableAreaNode,
    smallestLetters = 0,
  ): Promise<RichTextNode> {
    const room = roomOnPage(title, area);
    const isKept = !isCutOff(title, area);
    const fitting = isKept ? title : await this.narrowedTitle(title, room, smallestLetters);
    const { position } = fitting.common;
    const { content } = fitting.custom;
    const height = await this.growingBox.wholeHeight({ ...position, content });
    if (isKept && height === position.height) return title;
    const whole = placedAt(fitting, { ...position, height });
    return { ...whole, common: { ...whole.common, ...movedInto(room, whole.common) } };
  }

  /** In a box that is no wider than its place on the page. */
  private async narrowedTitle(
    title: RichTextNode,
    room: CornerRect<MM>,
    smallestLetters: number,
  ): Promise<RichTextNode> {
    const { position } = title.common;
    const left = position.centerX - room.topLeft.x;
    const right = room.bottomRight.x - position.centerX;
    const width = MM(Math.min(position.width, 2 * left, 2 * right));
    const { width: line } = await this.textLayout.sizeOf(title.custom.content, 'max-content');
    const fitting = withLettersFor(width, title.custom.content, line, smallestLetters);
    return placedAt(withContent(title, fitting), { ...position, width });
  }

  /** Breaks lines that are too long. Only for a long word the letters become smaller. */
  private async narrowed(text: RichTextNode, room: CornerRect<MM>): Promise<RichTextNode> {
    const { position, rotation } = text.common;
    const { content } = text.custom;
    const { width } = rotatedBoundingSize(cornerRectToXywhRect(room), Radian.fromDegree(rotation));
    if (position.width <= width) return text;
    const { width: longestWord } = await this.textLayout.sizeOf(content, 'min-content');
    const fitting = withLettersFor(width, content, longestWord);
    const height = await this.growingBox.wholeHeight({ ...position, width, content: fitting });
    return placedAt(withContent(text, fitting), { ...position, width, height });
  }
}

/** Makes them smaller where what is to stand in one line is too long for it. */
function withLettersFor(width: MM, content: string, longest: MM, smallest = 0): string {
  if (longest <= width) return content;
  const { fontSizes } = collectFontsAndSizes(parseRichText(content));
  const least = Math.min(1, smallest / Math.min(...fontSizes));
  const smaller = scaleFontSizes(Math.max(least, (ROUNDING * width) / longest));
  return normalizeRichTextHtml(content, composeNodeNormalizers(smaller));
}

function shrunk(sticker: ManualModeNode, room: CornerRect<MM>): ManualModeNode {
  const { position } = sticker.common;
  const [box, free] = [boxAround(sticker.common), cornerRectToXywhRect(room)];
  const factor = Math.min(1, free.width / box.width, free.height / box.height);
  const [width, height] = [MM(factor * position.width), MM(factor * position.height)];
  return placedAt(sticker, { ...position, width, height });
}
