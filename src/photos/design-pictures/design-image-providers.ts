import { inject, Injectable } from '@angular/core';
import { scaleSize } from '@/core/geometry/geometry';
import type { ImageResourceData } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import type { BackgroundResource, ClipartResource } from '@/model/project/resources';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { allExist, generatedImage, wholeImage } from '../images/generated-image';
import type { ImageLoader, ThumbnailRequest } from '../images/image-provider';
import { BackgroundResourceImageService } from './background-resource-image-service';
import { SvgRenderingService } from './svg-rendering-service';

/** Shows cliparts in their own colours. */
@Injectable({ providedIn: 'root' })
export class SvgStaticResourceImageProvider implements ImageLoader<ClipartResource> {
  private readonly onDemandBundlesQuery = inject(OnDemandBundlesQuery);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly svgRenderingService = inject(SvgRenderingService);

  readonly imagesExist = allExist;

  async loadThumbnail({
    image,
    dimensions,
  }: ThumbnailRequest<ClipartResource>): Promise<ImageResourceData> {
    const bundle = this.onDemandBundlesQuery.clipart.requireBundle(image.bundleId).value;
    assertDefined(bundle);
    const address = await this.staticResourceService.getResourceUrl(bundle.fileIds.clipartSvgId);
    const onScreen = scaleSize(dimensions, window.devicePixelRatio);
    const svg = await this.svgRenderingService.createSVGDataUrl(address, onScreen);
    return generatedImage(image, svg.dataURL, dimensions, svg);
  }
}

@Injectable({ providedIn: 'root' })
export class BackgroundResourceImageProvider implements ImageLoader<BackgroundResource> {
  private readonly backgroundResourceImageService = inject(BackgroundResourceImageService);

  readonly imagesExist = allExist;

  /** The picture holds the whole background, whatever part of it is seen. */
  async loadThumbnail({
    image,
    dimensions,
  }: ThumbnailRequest<BackgroundResource>): Promise<ImageResourceData> {
    const { url, size, originalSize } =
      await this.backgroundResourceImageService.getBackgroundResourceImage(
        dimensions,
        image.bundleId,
      );
    return {
      id: image.id,
      originalName: '',
      imageRes: url,
      originalDimensions: originalSize,
      cropRectangle: wholeImage(originalSize),
      thumbnailDimensions: size,
    };
  }
}
