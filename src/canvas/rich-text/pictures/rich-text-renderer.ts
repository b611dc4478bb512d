import { inject, Injectable } from '@angular/core';
import { get2dContext } from '@/core/dom/canvas';
import { loadImageElement } from '@/core/dom/images';
import { roundSize, scaleSize, type Size } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';
import { withoutUnprintable } from '@/core/util/texts';
import type { TextPadding } from '@/model/project/resources';
import { EmbeddedFonts } from '@/resources/fonts/embedded-fonts';
import type { NeededFonts } from '@/resources/fonts/font-files';
import { parseRichText, richTextToElement } from '../document/rich-text-schema';
import { collectFontsAndSizes, hasMark, type RichTextNode } from '../document/rich-text-tree';
import { RICH_TEXT_LOOK, RICH_TEXT_SCALE } from '../rich-text-look';

export interface RichTextLayout extends Size<MM> {
  /** As HTML. */
  readonly content: string;
  /** Is drawn around the box, for letters that reach out of it. */
  readonly room: TextPadding;
  /** From top to bottom; otherwise the text begins at the top. */
  readonly isCentered?: boolean;
}

/** Draws a text just as the web view lays it out in its editor. */
@Injectable({ providedIn: 'root' })
export class RichTextRenderer {
  private readonly embeddedFonts = inject(EmbeddedFonts);

  async loadFonts(content: string): Promise<void> {
    await this.embeddedFonts.rulesFor(fontsOf(parseRichText(content)));
  }

  /** Whoever takes the canvas gives its memory back with `freeCanvas`. */
  async render(layout: RichTextLayout, pixelsPerMm: number): Promise<HTMLCanvasElement> {
    const document = parseRichText(layout.content);
    const fonts = await this.embeddedFonts.rulesFor(fontsOf(document));
    const canvas = globalThis.document.createElement('canvas');
    Object.assign(canvas, roundSize(scaleSize(outerSize(layout), pixelsPerMm)));
    if (canvas.width === 0 || canvas.height === 0) return canvas;
    const text = richTextMarkup(document, layout);
    const picture = await loadImageElement(pictureAddress(text, fonts, canvas, pixelsPerMm));
    get2dContext(canvas, { willReadFrequently: true }).drawImage(picture, 0, 0);
    return canvas;
  }
}

export function outerSize({ width, height, room }: Omit<RichTextLayout, 'content'>): Size {
  return {
    width: width + room.left + room.right,
    height: height + room.top + room.bottom,
  };
}

/** Only a data address lets the canvas be read again. */
function pictureAddress(text: string, fonts: string, canvas: Size, pixelsPerMm: number): string {
  const view = scaleSize(canvas, RICH_TEXT_SCALE / pixelsPerMm);
  const svg = `
    <svg xmlns="http://www.w3.org/2000/svg" width="${canvas.width}" height="${canvas.height}"
      viewBox="0 0 ${view.width} ${view.height}" preserveAspectRatio="none">
      <style>${fonts}</style>
      <foreignObject width="${view.width}" height="${view.height}">${text}</foreignObject>
    </svg>`;
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(svg)}`;
}

/** What the picture of a text has to bring along. */
export function fontsOf(document: RichTextNode): NeededFonts {
  return {
    families: collectFontsAndSizes(document).fontFamilies,
    hasBold: hasMark(document, 'bold'),
    hasItalic: hasMark(document, 'italic'),
  };
}

/** The text as it is laid out everywhere, in lines of a width that a style can have. */
export function layoutElement(document: RichTextNode, width: string): HTMLElement {
  const text = richTextToElement(document);
  text.style.cssText = `${RICH_TEXT_LOOK}; width: ${width}`;
  // The editor shows an empty paragraph as a line too.
  for (const paragraph of text.querySelectorAll('p:empty')) paragraph.append('\u200B');
  return text;
}

/** For a `foreignObject` whose SVG has `RICH_TEXT_SCALE` units for each millimetre. */
export function richTextMarkup(
  document: RichTextNode,
  { width, height, room, isCentered }: Omit<RichTextLayout, 'content'>,
): string {
  const text = layoutElement(document, `${width * RICH_TEXT_SCALE}px`);
  const frame = text.ownerDocument.createElement('div');
  const sides = [room.top, room.right, room.bottom, room.left];
  frame.style.cssText = `
    display: grid; box-sizing: content-box; height: ${height * RICH_TEXT_SCALE}px;
    padding: ${sides.map((side) => `${side * RICH_TEXT_SCALE}px`).join(' ')};
    align-content: ${isCentered ? 'center' : 'start'}`;
  frame.append(text);
  const markup = new XMLSerializer().serializeToString(frame);
  // A single forbidden character, pasted from elsewhere, would spoil the whole picture.
  return withoutUnprintable(markup.toWellFormed());
}
