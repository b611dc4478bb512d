import type { Editor } from '@tiptap/core';
import type { Mark, Node } from '@tiptap/pm/model';
import type { Transaction } from '@tiptap/pm/state';
import { isDefined } from '@/core/values';
import type { FontMetadata } from '@/resources/fonts/font-metadata-store';
import type { DefaultTextSettings } from '../default-text-settings';
import { LETTER_STYLES } from '../document/rich-text-schema';
import { fontFamilyOfMark, type RichTextStyles } from '../document/rich-text-tree';
import { createRichTextEditor, loadRichText, richTextOf } from './rich-text-editor';
import { selectedLook } from './selected-style';
import { setFontSize } from './set-font-size';

/** What is to look different. */
export type LookChange = Partial<DefaultTextSettings>;

/** Changes the look of the selected text, or of what is typed next. Takes the fonts to choose from. */
export function restyle(editor: Editor, change: LookChange, fonts: readonly FontMetadata[]): void {
  if (change.fontSize !== undefined) setFontSize(editor, change.fontSize);
  if (change.textAlign) align(editor, change.textAlign);
  const styles = runStylesOf(change, fonts);
  const chain = editor.chain();
  if (Object.keys(styles).length > 0) {
    chain.command(({ tr }) => styleEmptyParagraphs(tr, styles)).setMark('textStyle', styles);
  }
  for (const style of LETTER_STYLES) {
    if (change[style] === true) chain.setMark(style);
    if (change[style] === false) chain.unsetMark(style);
  }
  chain.command(({ tr }) => dropMissingStyles(tr, fonts)).run();
}

function runStylesOf(
  { fontFamily, textColor }: LookChange,
  fonts: readonly FontMetadata[],
): RichTextStyles {
  const font = fonts.find(({ id }) => id === fontFamily);
  return {
    ...(textColor && { color: textColor }),
    ...(font && { fontFamily: font.id, lineHeight: font.preferredLineHeight }),
  };
}

/** Changing a paragraph would otherwise forget how the next letters are to look. */
function align(editor: Editor, textAlign: string): void {
  const { storedMarks } = editor.state;
  editor
    .chain()
    .setTextAlign(textAlign)
    .command(({ tr }) => !!tr.setStoredMarks(storedMarks))
    .run();
}

/** They have no letters that could keep it. What is typed next keeps the rest of its look. */
function styleEmptyParagraphs(tr: Transaction, styles: RichTextStyles): boolean {
  const { storedMarks, selection } = tr;
  const { from, to } = selection;
  tr.doc.nodesBetween(from, to, (node, position) => {
    if (node.type.name !== 'paragraph' || node.childCount > 0) return;
    for (const [name, value] of Object.entries(styles)) tr.setNodeAttribute(position, name, value);
  });
  return !!tr.setStoredMarks(storedMarks);
}

/** Not every font has bold and italic letters, and what looks so here would not be printed so. */
function dropMissingStyles(tr: Transaction, fonts: readonly FontMetadata[]): boolean {
  const { from, to, empty, $from } = tr.selection;
  if (empty) {
    const typedNext = tr.storedMarks ?? $from.marks();
    const missing = stylesMissingIn(fonts, [...typedNext, $from.parent]);
    tr.setStoredMarks(typedNext.filter(({ type }) => !missing.includes(type.name)));
    return true;
  }
  tr.doc.nodesBetween(from, to, (run, position, paragraph) => {
    const missing = stylesMissingIn(fonts, [...run.marks, paragraph ?? run]);
    for (const mark of run.marks) {
      if (missing.includes(mark.type.name)) tr.removeMark(position, position + run.nodeSize, mark);
    }
  });
  return true;
}

function stylesMissingIn(fonts: readonly FontMetadata[], styled: readonly (Mark | Node)[]) {
  const family = styled.map(fontFamilyOfMark).find(isDefined);
  const font = fonts.find(({ id }) => id === family);
  if (!font) return [];
  return [...(font.boldEnabled ? [] : ['bold']), ...(font.italicEnabled ? [] : ['italic'])];
}

interface TextRestyling {
  readonly change: LookChange;
  readonly fonts: readonly FontMetadata[];
  /** Where the text leaves something open. */
  readonly settings: DefaultTextSettings;
}

/** Changes the look of a whole text that is in no editor, and answers how it looks then. */
export function restyleWholeText(
  html: string,
  { change, fonts, settings }: TextRestyling,
): { readonly content: string; readonly look: DefaultTextSettings } {
  const editor = createRichTextEditor();
  try {
    loadRichText(editor, html);
    editor.commands.selectAll();
    restyle(editor, change, fonts);
    const look = selectedLook(editor, settings);
    // Without letters nothing can be bold but what will be typed.
    const { bold, italic, underline } = { ...settings, ...change };
    return {
      content: richTextOf(editor),
      look: editor.isEmpty ? { ...look, bold, italic, underline } : look,
    };
  } finally {
    editor.destroy();
  }
}
