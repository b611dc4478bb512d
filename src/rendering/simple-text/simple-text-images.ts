import { inject, Injectable } from '@angular/core';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import type { SimpleTextResource } from '@/model/project/resources';
import { allExist, generatedImage } from '@/photos/images/generated-image';
import type { ImageLoader, ThumbnailRequest } from '@/photos/images/image-provider';
import type { ImageContent, ImageDownscaler } from '@/projects/contracts/image-downscaler';
import { pngContentOf } from '../png-content';
import { TextRendererFactory } from './text-renderer';

/** Shows titles on screen. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SimpleTextImageProviderService')
export class SimpleTextImageProviderService implements ImageLoader<SimpleTextResource> {
  private readonly textRendererFactory = inject(TextRendererFactory);
  private readonly logger = inject(Logger);

  readonly imagesExist = allExist;

  async loadThumbnail({
    image,
    dimensions,
  }: ThumbnailRequest<SimpleTextResource>): Promise<ImageResourceData> {
    this.logger.debug(this, 'creating text image', image.id);
    const { width, height } = scaleSize(dimensions, window.devicePixelRatio);
    const picture = await this.textRendererFactory.renderFixedWidthPx(image, width, height);
    return generatedImage(image, picture.dataURL, dimensions, picture);
  }
}

/** Draws titles for the shop. */
@Injectable({ providedIn: 'root' })
export class SimpleTextResourceContentProvider implements ImageDownscaler {
  private readonly textRendererFactory = inject(TextRendererFactory);

  async getImageContent(
    resource: SimpleTextResource,
    { width, height }: Size<PX>,
  ): Promise<ImageContent> {
    const picture = await this.textRendererFactory.renderFixedWidthPx(resource, width, height);
    return pngContentOf(resource, picture);
  }
}
