import { Editor, type JSONContent } from '@tiptap/core';
import { type DefaultTextSettings } from '../default-text-settings';
import { parseRichText, richTextExtensions, richTextToHtml } from '../document/rich-text-schema';
import type { RichTextNode } from '../document/rich-text-tree';
import { RICH_TEXT_LOOK } from '../rich-text-look';
import {
  blurSelection,
  defaultLook,
  lineBreaks,
  lookAtCursor,
  selectionOfAll,
  undoHistory,
} from './editor-extensions';
import { linesAsParagraphs, linesOf } from './pasted-lines';
import { inStyleOfCursor, sliceOfLines } from './pasted-text';

/**
 * An editor for one text. It may stay without an element, for changes that nobody types; what it
 * shows in one is laid out as on the canvas, in pixels of `RICH_TEXT_SCALE` for a millimetre.
 * Whoever makes it destroys it.
 */
export function createRichTextEditor(
  settings?: DefaultTextSettings,
  element: HTMLElement | null = null,
  isOfferedFont: (fontFamily: string) => boolean = () => true,
): Editor {
  let plainText = '';
  const readPlainText = (data: DataTransfer | null) => {
    plainText = data?.getData('text/plain') ?? '';
  };
  const editor: Editor = new Editor({
    element,
    editable: false,
    enableInputRules: false,
    enablePasteRules: false,
    injectCSS: false,
    extensions: [
      ...richTextExtensions,
      ...(settings ? [defaultLook(settings)] : []),
      undoHistory,
      lineBreaks,
      lookAtCursor,
      selectionOfAll,
      blurSelection,
    ],
    editorProps: {
      attributes: { class: 'lv-rich-text-editor', style: RICH_TEXT_LOOK },
      transformPastedHTML: (html) => linesAsParagraphs(html, plainText),
      clipboardTextParser: (text) => sliceOfLines(editor, linesOf(text)),
      transformPasted: (slice) => inStyleOfCursor(editor, slice, isOfferedFont),
      handleDOMEvents: {
        // The editor would swallow Escape, which belongs to the dialog around it.
        keydown: (_, { key }) => key === 'Escape',
        paste: (_, { clipboardData }) => readPlainText(clipboardData),
        drop: (_, { dataTransfer }) => readPlainText(dataTransfer),
      },
    },
  });
  return editor;
}

/** Replaces the whole text by one that may come from anywhere. Undoing never goes back behind it. */
export function loadRichText(editor: Editor, html: string, emitUpdate = false): void {
  editor
    .chain()
    .setMeta('addToHistory', false)
    .setContent(parseRichText(html) as JSONContent, { emitUpdate })
    .run();
}

export function richTextOf(editor: Editor): string {
  return richTextToHtml(editor.getJSON() as RichTextNode);
}
