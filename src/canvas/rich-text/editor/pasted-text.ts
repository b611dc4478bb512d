import type { Editor } from '@tiptap/core';
import { Fragment, type Mark, type Node, Slice } from '@tiptap/pm/model';
import { isDefined } from '@/core/values';
import { LETTER_STYLES } from '../document/rich-text-schema';
import { fontFamilyOfMark, fontSizeOfMark, type RichTextStyles } from '../document/rich-text-tree';
import {
  selectedColor,
  selectedFontFamily,
  selectedFontSize,
  selectedLineHeight,
  selectedTextAlign,
} from './selected-style';
import { largestSizeOf } from './set-font-size';

/** What a pasted text leaves open about its look it takes from the text around it. */
export function inStyleOfCursor(
  editor: Editor,
  slice: Slice,
  isOffered: (fontFamily: string) => boolean,
): Slice {
  const { textStyle } = editor.schema.marks;
  const size = selectedFontSize(editor);
  const around: RichTextStyles = {
    color: selectedColor(editor) ?? null,
    fontFamily: selectedFontFamily(editor) ?? null,
    fontSize: size === undefined ? null : `${size}px`,
    lineHeight: selectedLineHeight(editor) ?? null,
  };
  const textAlign = selectedTextAlign(editor) ?? null;
  const active = LETTER_STYLES.filter((style) => editor.isActive(style)).flatMap(
    (style) => editor.schema.marks[style]?.create() ?? [],
  );
  const added = isFormatted(slice.content) ? [] : active;

  const ownStyles = (marks: readonly Mark[]): RichTextStyles => {
    const { fontFamily, ...styles } = stylesOf(marks);
    return { ...styles, ...(fontFamily && isOffered(fontFamily) && { fontFamily }) };
  };
  const restyle = (node: Node): Node => {
    if (!node.isText) {
      const letters = restyleAll(node.content);
      const largest = largestSizeOf(letters.content);
      const fontSize = largest === undefined ? around.fontSize : `${largest}px`;
      return node.type.create(
        { ...around, fontSize, textAlign: ownAlign(node) ?? textAlign },
        letters,
      );
    }
    const own = ownStyles(node.marks);
    // Another font has a line height of its own, which comes with saving.
    const styles = { ...around, ...(own.fontFamily && { lineHeight: null }), ...own };
    const marks = [...added, ...(textStyle ? [textStyle.create(styles)] : [])];
    return node.mark(marks.reduce((set: readonly Mark[], mark) => mark.addToSet(set), node.marks));
  };
  const restyleAll = (content: Fragment) => Fragment.from(content.content.map(restyle));
  return new Slice(restyleAll(slice.content), slice.openStart, slice.openEnd);
}

/** Each line is a paragraph, blank ones too. */
export function sliceOfLines({ schema }: Editor, lines: readonly string[]): Slice {
  const { paragraph } = schema.nodes;
  const paragraphs = lines.map((line) => paragraph?.create(null, line ? schema.text(line) : null));
  return new Slice(Fragment.from(paragraphs.filter(isDefined)), 1, 1);
}

function isFormatted(content: Fragment): boolean {
  return content.content.some(
    (node) =>
      node.marks.some(({ type }) => LETTER_STYLES.some((style) => style === type.name)) ||
      (node.isText && Object.keys(stylesOf(node.marks)).length > 0) ||
      isFormatted(node.content),
  );
}

/** What any new paragraph has it did not bring along. */
function ownAlign({ type, attrs }: Node): string | undefined {
  const { textAlign } = attrs as RichTextStyles;
  return textAlign && textAlign !== type.create().attrs['textAlign'] ? textAlign : undefined;
}

/** Only those that are set. */
function stylesOf(styled: readonly Mark[]): RichTextStyles {
  const color = styled.map(({ attrs }) => (attrs as RichTextStyles).color).find(Boolean);
  const fontFamily = styled.map(fontFamilyOfMark).find(isDefined);
  const fontSize = styled.map(fontSizeOfMark).find(isDefined);
  return {
    ...(color && { color }),
    ...(fontFamily && { fontFamily }),
    ...(fontSize !== undefined && { fontSize: `${fontSize}px` }),
  };
}
