import { inject, Injectable } from '@angular/core';
import { isEqual } from 'es-toolkit';
import { freeCanvas } from '@/core/dom/canvas';
import { type Size, toPxSize } from '@/core/geometry/geometry';
import { MM, type PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { SPINE_TEXT_ID } from '@/core/project-model/library';
import type { RichTextResource } from '@/core/project-model/resources';
import type { ImageContent, ImageDownscaler } from '@/projects/contracts/image-downscaler';
import { pngContentOf } from '@/rendering/png-content';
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
    const pixelsPerMm = Math.min(target.width / resource.width, target.height / resource.height);
    const canvas =
      resource.layoutObjectIdentifier === SPINE_TEXT_ID
        ? await this.drawSpineText(resource, pixelsPerMm, target)
        : await this.drawText(resource, pixelsPerMm);
    const drawn = toPxSize(canvas);
    if (!isEqual(drawn, toPxSize(target))) {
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

  /** The resource is as large as its picture, with the room around the text's box. */
  private drawText(resource: RichTextResource, pixelsPerMm: number): Promise<HTMLCanvasElement> {
    const { content, padding: room } = resource;
    const width = MM(resource.width - room.left - room.right);
    const height = MM(resource.height - room.top - room.bottom);
    return this.renderer.render({ content, width, height, room }, pixelsPerMm);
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
