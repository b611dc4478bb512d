import { Injectable, type OnDestroy } from '@angular/core';
import { SharedResults } from '@/core/async/shared-results';
import { freeCanvas, get2dContext } from '@/core/dom/canvas';
import type { Size } from '@/core/geometry/geometry';
import { limitToCanvas } from './canvas-limit';
import { loadSvgPicture } from './svg-picture';

export interface RenderedSvg extends Size {
  readonly dataURL: string;
}

/** To read a drawing takes longer than to draw it, and many pages show the same ones. */
const MOST_KEPT_PICTURES = 20;

/** Draws SVG designs as pictures of a given size. */
@Injectable({ providedIn: 'root' })
export class SvgRenderingService implements OnDestroy {
  private readonly canvas = document.createElement('canvas');
  private readonly context = get2dContext(this.canvas);
  private readonly pictures = new SharedResults<HTMLImageElement>(MOST_KEPT_PICTURES);

  async createSVGDataUrl(
    address: string,
    wanted: Size,
    colors: readonly string[] = [],
  ): Promise<RenderedSvg> {
    const size = limitToCanvas(wanted);
    const picture = await this.pictureOf(address, size, colors);
    this.draw(picture, size);
    const dataURL = this.canvas.toDataURL('image/png');
    this.free();
    if (dataURL === 'data:,') throw new Error('failed to render SVG');
    return { dataURL, ...size };
  }

  /** For what is drawn on at once: spares the way into a PNG and back. Close it after use. */
  async createSVGBitmap(
    address: string,
    wanted: Size,
    colors: readonly string[] = [],
  ): Promise<ImageBitmap> {
    const size = limitToCanvas(wanted);
    const picture = await this.pictureOf(address, size, colors);
    this.draw(picture, size);
    const bitmap = createImageBitmap(this.canvas);
    this.free();
    return bitmap;
  }

  ngOnDestroy(): void {
    this.free();
  }

  private pictureOf(
    address: string,
    size: Size,
    colors: readonly string[],
  ): Promise<HTMLImageElement> {
    const key = JSON.stringify([address, size, colors]);
    return this.pictures.get(key, () => loadSvgPicture(address, size, colors));
  }

  /** One design may take as much memory as all that is seen of the application. */
  private free(): void {
    freeCanvas(this.canvas);
  }

  /** Setting the size also clears the canvas. */
  private draw(picture: HTMLImageElement, { width, height }: Size): void {
    this.canvas.width = width;
    this.canvas.height = height;
    this.context.drawImage(picture, 0, 0, width, height);
  }
}
