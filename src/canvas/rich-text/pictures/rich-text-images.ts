import { inject, Injectable } from '@angular/core';
import { isEqual } from 'es-toolkit';
import { freeCanvas, get2dContext, inkOf, isBlank } from '@/core/dom/canvas';
import { scaleSize, type Size, toPxSize } from '@/core/geometry/geometry';
import { MM, type PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type { RichTextResource } from '@/model/project/resources';
import { limitToCanvas } from '@/photos/design-pictures/canvas-limit';
import type { ImageContent, ImageDownscaler } from '@/projects/contracts/image-downscaler';
import { pngContentOf } from '@/rendering/png-content';
import { RICH_TEXT_SCALE } from '../rich-text-look';
import { RichTextRenderer } from './rich-text-renderer';
import { TextPictures } from './text-pictures';

/** Draws texts for the shop. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RichTextResourceImageDownscaler')
export class RichTextResourceImageDownscaler implements ImageDownscaler {
  private readonly renderer = inject(RichTextRenderer);
  private readonly textPictures = inject(TextPictures);
  private readonly logger = inject(Logger);

  async getImageContent(resource: RichTextResource, target: Size<PX>): Promise<ImageContent> {
    const size = limitToDrawable(target);
    const canvas = await this.draw(resource, size);
    await this.requireLetters(canvas, resource);
    const drawn = toPxSize(canvas);
    if (!isEqual(drawn, toPxSize(size))) {
      this.logger.wtf(
        this,
        'Rendered dimensions do not match requested dimensions, this will likely lead to backend rendering looking different than frontend',
        { drawn, target },
      );
    }
    const content = pngContentOf(resource, { ...drawn, dataURL: canvas.toDataURL('image/png') });
    freeCanvas(canvas);
    return content;
  }

  private draw(resource: RichTextResource, size: Size): Promise<HTMLCanvasElement> {
    const pixelsPerMm = Math.min(size.width / resource.width, size.height / resource.height);
    return resource.layoutObjectIdentifier === SPINE_TEXT_ID
      ? this.drawSpineText(resource, pixelsPerMm, size)
      : this.drawText(resource, pixelsPerMm);
  }

  /** A web view says nothing when it could not draw. Letters beyond the box are missing rightly. */
  private async requireLetters(
    canvas: HTMLCanvasElement,
    resource: RichTextResource,
  ): Promise<void> {
    if (!isBlank(canvas)) return;
    const small = await this.draw(resource, scaleSize(resource, RICH_TEXT_SCALE));
    const ink = inkOf(small);
    freeCanvas(small);
    if (ink && ink.height > 1) throw new Error(`The text ${resource.id} could not be drawn`);
  }

  /** The resource is as large as its picture, with the room around the text's box. */
  private async drawText(
    resource: RichTextResource,
    pixelsPerMm: number,
  ): Promise<HTMLCanvasElement> {
    const { content, padding: room } = resource;
    const width = MM(resource.width - room.left - room.right);
    const height = MM(resource.height - room.top - room.bottom);
    const canvas = await this.renderer.render({ content, width, height, room }, pixelsPerMm);
    // Letters that reach out there are cut off on the page too.
    const [right, bottom] = [room.right * pixelsPerMm, room.bottom * pixelsPerMm];
    const context = get2dContext(canvas);
    context.clearRect(canvas.width - right, 0, right, canvas.height);
    context.clearRect(0, canvas.height - bottom, canvas.width, bottom);
    return canvas;
  }

  private async drawSpineText(
    resource: RichTextResource,
    pixelsPerMm: number,
    target: Size,
  ): Promise<HTMLCanvasElement> {
    if (Object.values(resource.padding).some((side) => side !== 0)) {
      throw new Error('Spine text should not have padding');
    }
    return this.textPictures.spineCanvas(resource, pixelsPerMm, target);
  }
}

/** What a web view can draw depends on the area, whatever the shape. */
function limitToDrawable({ width, height }: Size<PX>): Size {
  const side = Math.sqrt(width * height);
  const scale = limitToCanvas({ width: side, height: side }).width / side;
  if (scale >= 1) return { width, height };
  return { width: Math.floor(width * scale), height: Math.floor(height * scale) };
}
