import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { loadImageBitmap } from '@/core/dom/images';
import { AspectRatio, capToOriginalCover } from '@/core/geometry/aspect-ratio';
import { scaleSize, type Size, toPxSize } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import type { OnDemandBackgroundBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { StaticResourceService } from '@/resources/static-resource-service';
import { SvgRenderingService } from './svg-rendering-service';

export interface BackgroundResourceImage {
  readonly url: string;
  /** The size of the picture behind the address. */
  readonly size: Size<PX>;
  readonly originalSize: Size<PX>;
}

const backgroundSize = v.object({ width: v.number(), height: v.number() });

/** The pictures of the background designs, which are SVGs or PNGs. */
@Injectable({ providedIn: 'root' })
export class BackgroundResourceImageService {
  private readonly onDemandBundlesQuery = inject(OnDemandBundlesQuery);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly svgRenderingService = inject(SvgRenderingService);

  async getOriginalSize(bundleId: string): Promise<Size<PX>> {
    const { backgroundMetadataId } = this.fileIdsOf(bundleId);
    const metadata = await this.staticResourceService.getJsonResourceContent(backgroundMetadataId);
    return toPxSize(v.parse(backgroundSize, metadata));
  }

  async getBackgroundResourceImage(
    dimensions: Size,
    bundleId: string,
  ): Promise<BackgroundResourceImage> {
    const originalSize = await this.getOriginalSize(bundleId);
    const url = await this.addressOf(bundleId);
    if (!this.isSvg(bundleId)) return { url, size: originalSize, originalSize };
    const target = new AspectRatio(originalSize).objectFitCover(onScreen(dimensions));
    const { dataURL, ...size } = await this.svgRenderingService.createSVGDataUrl(url, target);
    return { url: dataURL, size: toPxSize(size), originalSize };
  }

  /** The same for what is drawn at once, a PNG never enlarged. Close it after use. */
  async getBackgroundBitmap(dimensions: Size, bundleId: string): Promise<ImageBitmap> {
    const originalSize = await this.getOriginalSize(bundleId);
    const address = await this.addressOf(bundleId);
    if (this.isSvg(bundleId)) {
      const target = new AspectRatio(originalSize).objectFitCover(onScreen(dimensions));
      return this.svgRenderingService.createSVGBitmap(address, target);
    }
    const { width, height } = capToOriginalCover(originalSize, onScreen(dimensions));
    const size = { resizeWidth: Math.round(width), resizeHeight: Math.round(height) };
    return loadImageBitmap(address, { ...size, resizeQuality: 'high' });
  }

  private isSvg(bundleId: string): boolean {
    return this.fileIdsOf(bundleId).svgBackgroundId !== undefined;
  }

  private addressOf(bundleId: string): Promise<string> {
    const { svgBackgroundId, pngBackgroundId } = this.fileIdsOf(bundleId);
    const fileId = svgBackgroundId ?? pngBackgroundId;
    assertDefined(fileId);
    return this.staticResourceService.getResourceUrl(fileId);
  }

  private fileIdsOf(bundleId: string): OnDemandBackgroundBundle['fileIds'] {
    const bundle = this.onDemandBundlesQuery.background.requireBundle(bundleId).value;
    assertDefined(bundle);
    return bundle.fileIds;
  }
}

function onScreen(dimensions: Size): Size<PX> {
  return scaleSize(dimensions, window.devicePixelRatio);
}
