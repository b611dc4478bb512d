import { type Extensions, getSchema } from '@tiptap/core';
import { Bold } from '@tiptap/extension-bold';
import { Document } from '@tiptap/extension-document';
import { Italic } from '@tiptap/extension-italic';
import { Paragraph } from '@tiptap/extension-paragraph';
import { Text } from '@tiptap/extension-text';
import { TextAlign } from '@tiptap/extension-text-align';
import { Color, FontFamily, FontSize, LineHeight, TextStyle } from '@tiptap/extension-text-style';
import { Underline } from '@tiptap/extension-underline';
import {
  DOMParser as DocumentParser,
  DOMSerializer,
  Node,
  type ParseOptions,
} from '@tiptap/pm/model';
import { sanitizeRichText } from '@/core/util/html';
import { rememberRecent } from '@/core/util/remember';
import { plainTextOf, type RichTextNode } from './rich-text-tree';

const styled = { types: ['textStyle', 'paragraph'] };

/** Paragraphs of styled text runs, and nothing else: a line break starts a new paragraph. */
export const richTextExtensions: Extensions = [
  Document,
  Text,
  Paragraph.configure({ HTMLAttributes: { style: 'margin-block: 0; white-space: pre-wrap' } }),
  TextStyle,
  Italic,
  Bold,
  Underline,
  Color.configure(styled),
  FontFamily.configure(styled),
  FontSize.configure(styled),
  TextAlign.configure({ types: ['paragraph'], defaultAlignment: '' }),
  LineHeight.configure(styled),
];

export const LETTER_STYLES = ['bold', 'italic', 'underline'] as const;

const schema = getSchema(richTextExtensions);
const parser = DocumentParser.fromSchema(schema);
const serializer = DOMSerializer.fromSchema(schema);

/** Blanks at the ends and in a row belong to a text. */
const richTextParseOptions: ParseOptions = { preserveWhitespace: 'full' };

/** As many as a long book has. Each is asked for again and again. */
const MOST_KEPT_TEXTS = 200;

/** Leaves out whatever a stored text must not contain. */
export const parseRichText = rememberRecent(MOST_KEPT_TEXTS, (html): RichTextNode => {
  const { body } = new DOMParser().parseFromString(sanitizeRichText(html), 'text/html');
  removeSpaceBetweenParagraphs(body);
  return parser.parse(body, richTextParseOptions).toJSON() as RichTextNode;
});

export function isRichTextEmpty(html: string): boolean {
  return isDocumentEmpty(parseRichText(html));
}

/** What a text says, in one line. */
export function wordsOf(html: string): string {
  return plainTextOf(parseRichText(html)).trim().replace(/\s+/g, ' ');
}

export function isDocumentEmpty(document: RichTextNode): boolean {
  return plainTextOf(document).trim() === '';
}

export function richTextToHtml(document: RichTextNode): string {
  return richTextToElement(document).innerHTML;
}

/** Nothing is loaded or run there. */
const page = globalThis.document.implementation.createHTMLDocument();

/** Holds the paragraphs. */
export function richTextToElement(document: RichTextNode): HTMLElement {
  const element = page.createElement('div');
  const { content } = Node.fromJSON(schema, document);
  element.append(serializer.serializeFragment(content, { document: page }));
  return element;
}

/** It would become paragraphs of its own. */
function removeSpaceBetweenParagraphs(body: HTMLElement): void {
  for (const child of [...body.childNodes]) {
    const isBlank = child.nodeType === child.TEXT_NODE && child.textContent?.trim() === '';
    const isBesideParagraph = [child.previousSibling, child.nextSibling].some(
      (sibling) => sibling?.nodeName === 'P',
    );
    if (isBlank && isBesideParagraph) child.remove();
  }
}
