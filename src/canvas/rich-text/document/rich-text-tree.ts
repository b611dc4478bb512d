import { PX } from '@/core/geometry/units';
import { isDefined } from '@/core/values';

/** The styles that a text run or a whole paragraph can have; an empty text counts as none. */
export interface RichTextStyles {
  readonly textAlign?: string | null;
  readonly fontSize?: string | null;
  readonly fontFamily?: string | null;
  readonly color?: string | null;
  readonly lineHeight?: string | null;
}

export interface RichTextMark {
  readonly type: string;
  /** Only the mark "textStyle" has any. */
  readonly attrs?: RichTextStyles;
}

/** A document, a paragraph or a text run. */
export interface RichTextNode {
  readonly type: string;
  readonly attrs?: RichTextStyles;
  readonly content?: readonly RichTextNode[];
  readonly text?: string;
  readonly marks?: readonly RichTextMark[];
}

interface Styled {
  readonly attrs?: RichTextStyles;
}

/** Browsers write double quotes, whatever they have read. */
const QUOTED_FONT_FAMILY = /(['"])(?<fontFamily>.*)\1/;

export function fontFamilyOfMark({ attrs }: Styled): string | undefined {
  const { fontFamily } = attrs ?? {};
  if (!fontFamily) return undefined;
  return QUOTED_FONT_FAMILY.exec(fontFamily)?.groups?.['fontFamily'] ?? fontFamily;
}

/** Points count as pixels. */
export function fontSizeOfMark({ attrs }: Styled): PX | undefined {
  const { fontSize } = attrs ?? {};
  if (!fontSize || !/p[xt]$/.test(fontSize)) return undefined;
  const size = Number.parseInt(fontSize, 10);
  return Number.isNaN(size) ? undefined : PX(size);
}

export interface FontsAndSizes {
  readonly fontFamilies: ReadonlySet<string>;
  readonly fontSizes: ReadonlySet<PX>;
}

/** Text runs tell theirs with their marks, paragraphs by themselves. */
export function collectFontsAndSizes(document: RichTextNode): FontsAndSizes {
  const styled = nodesOf(document).flatMap((node): readonly Styled[] =>
    node.type === 'text' ? (node.marks ?? []) : [node],
  );
  return {
    fontFamilies: new Set(styled.map(fontFamilyOfMark).filter(isDefined)),
    fontSizes: new Set(styled.map(fontSizeOfMark).filter(isDefined)),
  };
}

/** Those of paragraphs and text runs as they are written, each as often as it is there. */
export function fontSizesIn(document: RichTextNode): readonly PX[] {
  const styled = nodesOf(document).flatMap((node): Styled[] => [node, ...(node.marks ?? [])]);
  return styled.map(fontSizeOfMark).filter(isDefined);
}

/** As they are written: those of the letters, or of the paragraphs where there are none. */
export function colorsIn({ content: paragraphs = [] }: RichTextNode): ReadonlySet<string> {
  const letters = paragraphs.flatMap((paragraph) =>
    (paragraph.content ?? []).map(({ marks = [] }): Styled[] => [...marks, paragraph]),
  );
  const written = letters.length > 0 ? letters : paragraphs.map((paragraph) => [paragraph]);
  const colorOf = (styled: readonly Styled[]) =>
    styled.map(({ attrs }) => attrs?.color || undefined).find(isDefined);
  return new Set(written.map(colorOf).filter(isDefined));
}

export function hasMark(document: RichTextNode, type: string): boolean {
  return nodesOf(document).some(({ marks = [] }) => marks.some((mark) => mark.type === type));
}

/** The paragraphs as lines. */
export function plainTextOf(document: RichTextNode): string {
  const textOf = (paragraph: RichTextNode) =>
    nodesOf(paragraph)
      .map(({ text = '' }) => text)
      .join('');
  return (document.content ?? []).map(textOf).join('\n');
}

/** The node itself, then those inside it. */
function nodesOf(node: RichTextNode): readonly RichTextNode[] {
  return [node, ...(node.content ?? []).flatMap(nodesOf)];
}
