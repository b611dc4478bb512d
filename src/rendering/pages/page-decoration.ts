import { loadImageElement } from '@/core/dom/images';
import type { XywhRect } from '@/core/geometry/geometry';
import { Degree } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import type { PageElement } from '@/products/catalogue/page-geometry';
import type { StaticResourceService } from '@/resources/static-resource-service';
import { boundsOfTurned, drawTurned, type PagePart } from './page-part';

const logger = createNamedLogger('PageDecoration');

/** What a product itself brings to its pages, such as the lines for an address. */
export class PageDecoration implements PagePart {
  readonly bounds: XywhRect;

  private picture: HTMLImageElement | undefined;

  constructor(
    private readonly element: PageElement,
    private readonly staticResourceService: StaticResourceService,
  ) {
    this.bounds = boundsOfTurned(element.position, Degree(element.position.rotation));
  }

  async sharpen(): Promise<void> {
    const { resource } = this.element;
    try {
      const address = await this.staticResourceService.getResourceUrl(resource);
      this.picture ??= await loadImageElement(address);
    } catch (error) {
      logger.warn('render image error', resource, error);
    }
  }

  draw(context: CanvasRenderingContext2D): void {
    const { picture } = this;
    const { position } = this.element;
    const { width, height } = position;
    if (!picture) return;
    drawTurned(context, position, Degree(position.rotation), () =>
      context.drawImage(picture, -width / 2, -height / 2, width, height),
    );
  }

  free(): void {
    this.picture = undefined;
  }
}
