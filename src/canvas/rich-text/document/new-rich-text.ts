import type { DefaultTextSettings } from '../default-text-settings';
import { richTextToHtml } from './rich-text-schema';
import type { RichTextNode } from './rich-text-tree';

type TextSettings = Pick<
  DefaultTextSettings,
  'fontFamily' | 'fontSize' | 'textColor' | 'textAlign'
>;

/** An empty text that is written in as the settings say. */
export function defaultRichTextHtml(settings: TextSettings): string {
  return plainTextToRichTextHtml('', settings);
}

export function plainTextToRichTextHtml(text: string, settings: TextSettings): string {
  const { fontFamily, fontSize, textColor: color, textAlign } = settings;
  const attrs = { fontFamily, fontSize: `${fontSize}px`, color, textAlign };
  const run: RichTextNode = { type: 'text', text, marks: [{ type: 'textStyle', attrs }] };
  const paragraph = { type: 'paragraph', attrs, content: text === '' ? [] : [run] };
  return richTextToHtml({ type: 'doc', content: [paragraph] });
}
