import { inject, Injectable } from '@angular/core';
import { canvasToBlob, freeCanvas, get2dContext } from '@/core/dom/canvas';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { roundSize, scaleSize, type Size } from '@/core/geometry/geometry';
import { MimeType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import type { ProjectLayout } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import type { PreviewImage } from '@/projects/contracts/shopping-cart-preview-handler';
import { assignPageResourcesToDesignRegions } from './overview-page-layout';
import { PageRenderer } from './page-renderer';

/** All that the pages of a project are drawn from. */
export interface ProjectPages {
  readonly layout: ProjectLayout;
  readonly library: readonly PlaceableResource[];
  readonly productKey: string;
  readonly productVariantKey?: string | undefined;
}

/** Draws single pages without showing them. */
@Injectable({ providedIn: 'root' })
export class PageScreenshotFactory {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly pageRenderer = inject(PageRenderer);

  async createScreenshot(pageIndex: number, project: ProjectPages): Promise<PreviewImage> {
    const canvas = document.createElement('canvas');
    const mimeType = MimeType.JPEG.identifier;
    try {
      await this.renderPageToCanvas(pageIndex, project, canvas);
      const picture = await canvasToBlob(canvas, mimeType);
      if (!picture) throw new Error('failed to generate screenshot');
      return { data: new Uint8Array(await picture.arrayBuffer()), mimeType };
    } finally {
      freeCanvas(canvas);
    }
  }

  /** Makes the canvas as large as the page fits into the size, or one pixel for each millimetre. */
  async renderPageToCanvas(
    pageIndex: number,
    project: ProjectPages,
    canvas: HTMLCanvasElement,
    size?: Size,
  ): Promise<void> {
    const { page, layoutRegions } = await this.pageOf(pageIndex, project);
    const drawn = this.pageRenderer.open(page, layoutRegions);
    const shown = roundSize<number>(
      size ? new AspectRatio(page.bounds).objectFitContain(size) : page.bounds,
    );
    const { width, height } = size ? roundSize(scaleSize(shown, devicePixelRatio)) : shown;
    const zoom = width / page.bounds.width;
    try {
      // Pictures come with as many pixels as the screen has for the size at which they are shown.
      await drawn.sharpen(zoom / devicePixelRatio);
      Object.assign(canvas, { width, height });
      Object.assign(canvas.style, { width: `${shown.width}px`, height: `${shown.height}px` });
      const context = get2dContext(canvas);
      context.scale(zoom, zoom);
      drawn.draw(context);
    } finally {
      drawn.free();
    }
  }

  private async pageOf(pageIndex: number, project: ProjectPages) {
    const { productKey, productVariantKey, layout, library } = project;
    const loaded = await this.productDataRepository.getProductData(productKey);
    assertDefined(loaded);
    const { product, variants } = loaded;
    const areas = variants.get(productVariantKey ?? '')?.contentAreas ?? product.contentAreas;
    const images = new Map(library.map((entry) => [entry.id, entry]));
    const page = assignPageResourcesToDesignRegions(layout, product, areas, images)[pageIndex];
    assertDefined(page);
    return { page, layoutRegions: product.layoutRegions };
  }
}
