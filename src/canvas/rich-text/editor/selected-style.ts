import type { Editor } from '@tiptap/core';
import type { Mark, Node } from '@tiptap/pm/model';
import { hasMinLength, mostCommonValue } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import type { DefaultTextSettings } from '../default-text-settings';
import { normalizeColorToHex } from '../document/rich-text-normalizers';
import { fontFamilyOfMark, fontSizeOfMark, type RichTextStyles } from '../document/rich-text-tree';

type Read<Value> = (styled: { readonly attrs?: RichTextStyles }) => Value | undefined;

/** What the selected text mostly has, or what is typed next at a cursor. */
function selectedValue<Value>({ state }: Editor, read: Read<Value>): Value | undefined {
  const { selection, doc, storedMarks } = state;
  const nodes: Node[] = [];
  doc.nodesBetween(selection.from, selection.to, (node) => void nodes.push(node));
  const marks = selection.empty
    ? (storedMarks ?? selection.$from.marks())
    : nodes.flatMap((node) => node.marks);
  const valuesOf = (styled: readonly (Mark | Node)[]) => styled.map(read).filter(isDefined);
  const fromMarks = valuesOf(marks);
  const values = fromMarks.length > 0 ? fromMarks : valuesOf(nodes);
  return hasMinLength(values) ? mostCommonValue(values).commonValue : undefined;
}

export const selectedFontFamily = (editor: Editor) => selectedValue(editor, fontFamilyOfMark);
export const selectedFontSize = (editor: Editor) => selectedValue(editor, fontSizeOfMark);
export const selectedColor = (editor: Editor) =>
  selectedValue(editor, ({ attrs }) => attrs?.color || undefined);
export const selectedLineHeight = (editor: Editor) =>
  selectedValue(editor, ({ attrs }) => attrs?.lineHeight || undefined);
export const selectedTextAlign = (editor: Editor) =>
  selectedValue(editor, ({ attrs }) => attrs?.textAlign || undefined);

const ALIGNMENTS = ['left', 'center', 'right', 'justify'] as const;

/** The look of the selected text, or of what is typed next. */
export function selectedLook(
  editor: Editor,
  { fontFamily, fontSize }: Pick<DefaultTextSettings, 'fontFamily' | 'fontSize'>,
): DefaultTextSettings {
  const textAlign = selectedTextAlign(editor);
  return {
    fontFamily: selectedFontFamily(editor) ?? fontFamily,
    fontSize: selectedFontSize(editor) ?? fontSize,
    textColor: normalizeColorToHex(selectedColor(editor) ?? '') ?? '#000000',
    textAlign: ALIGNMENTS.find((each) => each === textAlign) ?? 'left',
    bold: editor.isActive('bold'),
    italic: editor.isActive('italic'),
    underline: editor.isActive('underline'),
  };
}
