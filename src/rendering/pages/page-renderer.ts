import { inject, Injectable } from '@angular/core';
import type { CenterRect, Point, XywhRect } from '@/core/geometry/geometry';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { ImageService } from '@/photos/images/image-service';
import type { LayoutRegion, PageElement } from '@/products/catalogue/page-geometry';
import { StaticResourceService } from '@/resources/static-resource-service';
import { DrawnPage } from './drawn-page';
import { foldShadesOf } from './fold-shading';
import type { FilledDesignRegion, OverviewPageLayout } from './overview-page-layout';
import { PageDecoration } from './page-decoration';
import { PagePicture } from './page-picture';
import { pageRegionsOf } from './page-regions';

/** Makes pages that can be drawn on a canvas. Nothing is loaded before it is wanted. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PageRenderer')
export class PageRenderer {
  private readonly imageService = inject(ImageService);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);

  open(page: OverviewPageLayout, layoutRegions: readonly LayoutRegion[]): DrawnPage {
    const [left, ...others] = pageRegionsOf(page, layoutRegions);
    const right = others.at(-1);
    const colored = [
      { area: left, color: page.background.left },
      { area: right, color: page.background.right },
    ];
    return new DrawnPage({
      bounds: page.bounds,
      under: this.decorationsOf(page.backgroundPageElements),
      backgrounds: colored.flatMap(({ area, color }) => (area && color ? [{ area, color }] : [])),
      pictures: page.designRegions.flatMap((region) => this.picturesOf(region)),
      over: this.decorationsOf(page.foregroundPageElements),
      folds: page.designRegions.slice(0, 1).flatMap(foldShadesOf),
      raisedPrint: hasRaisedPrint(page) ? topRightOf(right ?? left) : undefined,
    });
  }

  private decorationsOf(elements: readonly PageElement[]): PageDecoration[] {
    return elements.map((element) => new PageDecoration(element, this.staticResourceService));
  }

  private picturesOf({ region, images, resources }: FilledDesignRegion): PagePicture[] {
    return images.flatMap(({ placeableResourceId, placement }) => {
      const entry = resources.get(placeableResourceId);
      if (!entry) this.logger.warn(this, 'image not found', placeableResourceId);
      const frame: CenterRect = {
        ...placement,
        centerX: region.x + placement.centerX,
        centerY: region.y + placement.centerY,
      };
      return entry ? [new PagePicture(entry, frame, this.imageService)] : [];
    });
  }
}

function hasRaisedPrint({ designRegions: [first] }: OverviewPageLayout): boolean {
  return [...(first?.resources.values() ?? [])].some(
    ({ resource }) => isSimpleTextResource(resource) && resource.isRaisedPrint,
  );
}

function topRightOf(area: XywhRect | undefined): Point | undefined {
  return area && { x: area.x + area.width, y: area.y };
}
