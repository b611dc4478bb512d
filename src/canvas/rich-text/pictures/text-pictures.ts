import { inject, Injectable } from '@angular/core';
import { cropOrPadCanvas, freeCanvas, trimTransparentRows } from '@/core/dom/canvas';
import { roundSize, scaleSize, type Size, type XywhRect } from '@/core/geometry/geometry';
import { MM, PPI } from '@/core/geometry/units';
import type { TextPadding } from '@/model/project/resources';
import { outerSize, type RichTextLayout, RichTextRenderer } from './rich-text-renderer';
import { type BoxedText, TextOverflow, type TextRenderMode } from './text-overflow';

/** A text as a picture, and where that lies in millimetres, seen from the text's box. */
export interface TextPicture {
  readonly canvas: HTMLCanvasElement;
  readonly place: XywhRect;
}

/** Only print needs steps of whole pixels. */
const ANY_PPI = PPI(254);
/** So much higher than its box a spine text can be before its middle is lost. */
const SPINE_ROOM: TextPadding = { top: MM(40), right: MM(0), bottom: MM(40), left: MM(0) };

/** Some devices draw nothing on a larger canvas. */
const MOST_PIXELS = 16_000_000;

/** Draws texts for the screen as they are printed. */
@Injectable({ providedIn: 'root' })
export class TextPictures {
  private readonly renderer = inject(RichTextRenderer);
  private readonly overflow = inject(TextOverflow);

  async boxedText(
    text: BoxedText,
    pixelsPerMm: number,
    mode: TextRenderMode = 'normal',
  ): Promise<TextPicture> {
    const { padding } = await this.overflow.computeTextOverflowPadding(text, mode, ANY_PPI);
    return this.textInRoom({ ...text, room: padding }, pixelsPerMm);
  }

  /** For texts of which it is known how far they reach out of their box: it takes long to find out. */
  async textInRoom(text: RichTextLayout, pixelsPerMm: number): Promise<TextPicture> {
    const size = outerSize(text);
    const canvas = await this.renderer.render(text, Math.min(pixelsPerMm, sharpest(size)));
    return { canvas, place: { x: -text.room.left, y: -text.room.top, ...size } };
  }

  /** The letters themselves lie in the middle, not their lines. */
  async spineText(text: BoxedText, pixelsPerMm: number): Promise<TextPicture> {
    const scale = Math.min(pixelsPerMm, sharpest(text));
    const canvas = await this.spineCanvas(text, scale, roundSize(scaleSize(text, scale)));
    return { canvas, place: { x: 0, y: 0, width: text.width, height: text.height } };
  }

  async spineCanvas(text: BoxedText, pixelsPerMm: number, size: Size): Promise<HTMLCanvasElement> {
    const layout = { ...text, room: SPINE_ROOM, isCentered: true };
    const rendered = await this.renderer.render(layout, pixelsPerMm);
    const trimmed = trimTransparentRows(rendered);
    const canvas = cropOrPadCanvas(trimmed, size);
    freeCanvas(rendered);
    freeCanvas(trimmed);
    return canvas;
  }
}

/** In pixels for each millimetre. A customer may zoom in further than that. */
function sharpest({ width, height }: Size): number {
  return Math.sqrt(MOST_PIXELS / (width * height));
}
