import { DEFAULT_LINE_HEIGHT } from '@/core/font-tables';
import { uniqueByToMap } from '@/core/util/arrays';
import { isDefined } from '@/core/values';
import { fontFamilyOfMark, type RichTextNode, type RichTextStyles } from './rich-text-tree';

export type RichTextNormalizer = (document: RichTextNode) => RichTextNode;

/** Answers nothing to drop the node. */
export type NodeNormalizer = (node: RichTextNode) => RichTextNode | undefined;

interface LineHeightOfFont {
  readonly id: string;
  readonly preferredLineHeight: string;
}

/** Passes each node through the steps in turn, before the nodes inside it. */
export function composeNodeNormalizers(...steps: readonly NodeNormalizer[]): RichTextNormalizer {
  const normalize = (node: RichTextNode): RichTextNode | undefined => {
    const normalized = steps.reduce<RichTextNode | undefined>(
      (current, step) => current && step(current),
      node,
    );
    if (!normalized?.content) return normalized;
    return { ...normalized, content: normalized.content.map(normalize).filter(isDefined) };
  };
  return (document) => normalize(document) ?? { ...document, content: [] };
}

/** Changes the styles of the node, and those of a text run's marks. */
export function mapNodeAttributes(
  node: RichTextNode,
  change: (styles: RichTextStyles) => RichTextStyles,
): RichTextNode {
  const withChangedStyles = <Styled extends { readonly attrs?: RichTextStyles }>(
    styled: Styled,
  ): Styled => (styled.attrs ? { ...styled, attrs: change(styled.attrs) } : styled);
  const changed = withChangedStyles(node);
  return changed.marks ? { ...changed, marks: changed.marks.map(withChangedStyles) } : changed;
}

/** Texts without a line height get that of their font. */
export function fillLineHeights(fonts: Iterable<LineHeightOfFont>): NodeNormalizer {
  const fontsById = uniqueByToMap([...fonts], ({ id }) => id);
  const fill = (styles: RichTextStyles): RichTextStyles => {
    if (styles.lineHeight && styles.lineHeight !== 'normal') return styles;
    const font = fontsById.get(fontFamilyOfMark({ attrs: styles }) ?? '');
    return { ...styles, lineHeight: font?.preferredLineHeight ?? String(DEFAULT_LINE_HEIGHT) };
  };
  return (node) => mapNodeAttributes(node, fill);
}
