import { PX } from '@/core/geometry/units';
import { DEFAULT_LINE_HEIGHT } from '@/model/font-tables';
import { richTextToHtml } from './document/rich-text-schema';
import type { RichTextStyles } from './document/rich-text-tree';

export const MIN_RICH_TEXT_FONT_SIZE = PX(8);
export const MAX_RICH_TEXT_FONT_SIZE = PX(600);

/** How a new text looks. */
export interface DefaultTextSettings {
  /** The id of a font. */
  readonly fontFamily: string;
  readonly fontSize: PX;
  readonly textColor: string;
  readonly textAlign: 'left' | 'right' | 'center' | 'justify';
  readonly bold: boolean;
  readonly italic: boolean;
  readonly underline: boolean;
}

/** What a new paragraph has; bold and the like belong to letters, and there are none yet. */
export function defaultParagraphStyles(settings: DefaultTextSettings): Required<RichTextStyles> {
  return {
    textAlign: settings.textAlign,
    fontSize: `${settings.fontSize}px`,
    fontFamily: settings.fontFamily,
    color: settings.textColor,
    lineHeight: String(DEFAULT_LINE_HEIGHT),
  };
}

/** The content of a new text. */
export function defaultRichTextHtml(settings: DefaultTextSettings): string {
  const paragraph = { type: 'paragraph', attrs: defaultParagraphStyles(settings) };
  return richTextToHtml({ type: 'doc', content: [paragraph] });
}
