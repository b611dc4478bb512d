import { inject, Injectable } from '@angular/core';
import { freeCanvas } from '@/core/dom/canvas';
import { fitFontSize } from '@/core/dom/text-measuring';
import {
  FontSizeLimitingError,
  RotationNotImplemented,
  UndefinedCanvasContextException,
} from '@/core/errors';
import type { Size } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import type { SimpleTextResource } from '@/model/project/resources';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';

export interface RenderedText extends Size {
  readonly dataURL: string;
}

/** Letters sit a little below the middle of their line. */
const BASELINE_SHIFT = 0.05;

/** Draws titles as large as their box allows. */
@Injectable({ providedIn: 'root' })
export class TextRendererFactory {
  private readonly fontLoadingService = inject(FontLoadingService);

  /** The size is that of the picture; a text along a spine is turned into it. */
  async renderFixedWidthPx(
    resource: SimpleTextResource,
    width: number | undefined,
    maxHeight: number | undefined,
  ): Promise<RenderedText> {
    const rotation = resource.rotation ?? 0;
    if (rotation % 90 !== 0) throw new RotationNotImplemented();
    const isTurned = rotation % 180 === 90;
    const box = isTurned ? sizeOf(maxHeight, width) : sizeOf(width, maxHeight);
    await this.fontLoadingService.load({ families: [resource.fontFamily] });
    return withCanvas(box, (text, context) => {
      drawText(context, resource, box);
      if (!isTurned) return toPicture(text);
      const turnedSize = { width: box.height, height: box.width };
      return withCanvas(turnedSize, (turned, turnedContext) => {
        drawTurned(turnedContext, text, Degree(rotation));
        return toPicture(turned);
      });
    });
  }
}

function sizeOf(width: number | undefined, height: number | undefined): Size {
  if (width !== undefined && height !== undefined) return { width, height };
  throw new FontSizeLimitingError(
    `Both width and height need to be specified to limit the font size. Got width=${width} and height=${height}.`,
  );
}

/** Gives the canvas's memory back at once. */
function withCanvas<Result>(
  { width, height }: Size,
  draw: (canvas: HTMLCanvasElement, context: CanvasRenderingContext2D) => Result,
): Result {
  const canvas = document.createElement('canvas');
  try {
    canvas.width = width;
    canvas.height = height;
    const context = canvas.getContext('2d');
    if (!context) throw new UndefinedCanvasContextException();
    return draw(canvas, context);
  } finally {
    freeCanvas(canvas);
  }
}

function drawText(
  context: CanvasRenderingContext2D,
  { text, fontFamily, fontColor }: SimpleTextResource,
  box: Size,
): void {
  const fontSize = fitFontSize(text, box, { fontFamily });
  context.font = `${fontSize}px ${fontFamily}`;
  context.fillStyle = fontColor;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillText(text, box.width / 2, box.height / 2 + BASELINE_SHIFT * fontSize);
}

function drawTurned(
  context: CanvasRenderingContext2D,
  picture: HTMLCanvasElement,
  rotation: Degree,
): void {
  const { canvas } = context;
  context.translate(canvas.width / 2, canvas.height / 2);
  context.rotate(Radian.fromDegree(rotation));
  context.drawImage(picture, -picture.width / 2, -picture.height / 2);
}

function toPicture(canvas: HTMLCanvasElement): RenderedText {
  const { width, height } = canvas;
  return { dataURL: canvas.toDataURL('image/png'), width, height };
}
