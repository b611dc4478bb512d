import { get2dContext } from '@/core/dom/canvas';
import { clamp } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { uniqueByToMap } from '@/core/util/arrays';
import { HEX_COLOR } from '@/core/util/texts';
import { isDefined } from '@/core/values';
import { DEFAULT_LINE_HEIGHT } from '@/model/font-tables';
import { parseRichText, richTextToHtml } from './rich-text-schema';
import {
  fontFamilyOfMark,
  fontSizeOfMark,
  type RichTextNode,
  type RichTextStyles,
} from './rich-text-tree';

const logger = createNamedLogger('rich-text-normalizer');

export type RichTextNormalizer = (document: RichTextNode) => RichTextNode;

/** Answers nothing to drop the node. */
export type NodeNormalizer = (node: RichTextNode) => RichTextNode | undefined;

interface LineHeightOfFont {
  readonly id: string;
  readonly preferredLineHeight: string;
}

export function normalizeRichTextHtml(html: string, normalize: RichTextNormalizer): string {
  return richTextToHtml(normalize(parseRichText(html)));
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
function mapNodeAttributes(
  node: RichTextNode,
  change: (styles: RichTextStyles) => RichTextStyles,
): RichTextNode {
  const withChangedStyles = <Styled extends { readonly attrs?: RichTextStyles }>(
    styled: Styled,
  ): Styled => (styled.attrs ? { ...styled, attrs: change(styled.attrs) } : styled);
  const changed = withChangedStyles(node);
  return changed.marks ? { ...changed, marks: changed.marks.map(withChangedStyles) } : changed;
}

/** Texts without a line height get that of their font, which may be the one of their paragraph. */
export function fillLineHeights(fonts: Iterable<LineHeightOfFont>): NodeNormalizer {
  const fontsById = uniqueByToMap([...fonts], ({ id }) => id);
  const fillFrom = (paragraph?: RichTextStyles) => (styles: RichTextStyles) => {
    if (styles.lineHeight && styles.lineHeight !== 'normal') return styles;
    const family = fontFamilyOfMark({ attrs: styles });
    const ownHeight = fontsById.get(family ?? '')?.preferredLineHeight;
    const inherited = family === undefined ? paragraph?.lineHeight : undefined;
    return { ...styles, lineHeight: ownHeight ?? inherited ?? String(DEFAULT_LINE_HEIGHT) };
  };
  return (node) => {
    const filled = mapNodeAttributes(node, fillFrom());
    if (node.type !== 'paragraph' || !filled.content) return filled;
    const fillRun = fillFrom(filled.attrs);
    return { ...filled, content: filled.content.map((run) => mapNodeAttributes(run, fillRun)) };
  };
}

/** Says of letters without a line height that they have the one of their paragraph. */
export const inheritLineHeights: NodeNormalizer = (node) => {
  const { lineHeight } = node.attrs ?? {};
  if (node.type !== 'paragraph' || !lineHeight || !node.content) return node;
  const inherit = (styles: RichTextStyles) =>
    styles.lineHeight ? styles : { ...styles, lineHeight };
  return { ...node, content: node.content.map((run) => mapNodeAttributes(run, inherit)) };
};

export interface FontSizeRange {
  readonly min: PX;
  readonly max: PX;
}

/** Every paragraph gets a size; text runs without one keep that of their paragraph. */
export function clampFontSizes({ min, max }: FontSizeRange, defaultSize: PX): NodeNormalizer {
  return (node) =>
    mapNodeAttributes(node, (styles) => {
      const size = fontSizeOfMark({ attrs: styles });
      if (size === undefined && node.type !== 'paragraph') return styles;
      return { ...styles, fontSize: `${clamp(size ?? defaultSize, min, max)}px` };
    });
}

export function scaleFontSizes(factor: number): NodeNormalizer {
  return (node) =>
    mapNodeAttributes(node, (styles) => {
      const size = fontSizeOfMark({ attrs: styles });
      return size === undefined
        ? styles
        : { ...styles, fontSize: `${Math.round(size * factor)}px` };
    });
}

/** In the order of `fontSizesIn`. */
export function replaceFontSizes(sizes: readonly number[]): NodeNormalizer {
  const remaining = sizes.values();
  return (node) =>
    mapNodeAttributes(node, (styles) => {
      const isSized = fontSizeOfMark({ attrs: styles }) !== undefined;
      return isSized ? { ...styles, fontSize: `${remaining.next().value}px` } : styles;
    });
}

/** Every paragraph gets a font; text runs without one keep that of their paragraph. */
export function replaceUnsupportedFonts(
  supported: ReadonlySet<string>,
  fallback: string,
): NodeNormalizer {
  return (node) =>
    mapNodeAttributes(node, (styles) => {
      const family = fontFamilyOfMark({ attrs: styles });
      const isFine = family === undefined ? node.type !== 'paragraph' : supported.has(family);
      return isFine ? styles : { ...styles, fontFamily: fallback };
    });
}

/**
 * Takes bold or italic from the texts whose font has no such letters. Comes after the fonts were
 * replaced in the whole document, for a text run may have the font of its paragraph.
 */
export function stripStyleForUnsupportedFonts(
  style: 'bold' | 'italic',
  capable: ReadonlySet<string>,
): NodeNormalizer {
  return (node) => {
    const strip = (run: RichTextNode): RichTextNode => {
      const families = [...(run.marks ?? []), node].map(fontFamilyOfMark);
      const family = families.find(isDefined);
      if (!run.marks || family === undefined || capable.has(family)) return run;
      return { ...run, marks: run.marks.filter(({ type }) => type !== style) };
    };
    return node.type === 'paragraph' ? { ...node, content: node.content?.map(strip) ?? [] } : node;
  };
}

/** Colours become "#rrggbb"; those of a theme, which no text can keep, are dropped. */
export const normalizeColors: NodeNormalizer = (node) =>
  mapNodeAttributes(node, (styles) => {
    const { color } = styles;
    if (!color) return styles;
    const hex = normalizeColorToHex(color);
    if (hex !== undefined) return { ...styles, color: hex };
    if (color.startsWith('var(')) return { ...styles, color: null };
    logger.error(`Error during color-format conversion for ${color}`);
    return styles;
  });

const RGB_COLOR = /rgba?\(\s*(\d+)\s*,\s*(\d+)\s*,\s*(\d+)\s*(?:,\s*\d+\s*)?\)/i;

export function normalizeColorToHex(color: string): string | undefined {
  if (HEX_COLOR.test(color)) return color;
  if (/^[a-z]+$/i.test(color)) return namedColorToHex(color);
  const parts = RGB_COLOR.exec(color)?.slice(1).map(Number);
  if (!parts?.every((part) => part <= 255)) return undefined;
  return `#${parts.map((part) => part.toString(16).padStart(2, '0')).join('')}`;
}

/** The web view knows all names. One that it doesn't know leaves the colour that was there. */
function namedColorToHex(name: string): string | undefined {
  const context = get2dContext(document.createElement('canvas'));
  const [onBlack, onWhite] = ['#000000', '#ffffff'].map((before) => {
    context.fillStyle = before;
    context.fillStyle = name;
    return context.fillStyle;
  });
  return onBlack === onWhite && HEX_COLOR.test(String(onBlack)) ? String(onBlack) : undefined;
}
