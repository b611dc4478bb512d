import { inject, Injectable } from '@angular/core';
import { RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { raceWithTimeout } from '@/core/async/timing';
import { measureFittingFontSize } from '@/core/dom/text-measuring';
import type { Size } from '@/core/geometry/geometry';
import { isSimpleTextResource } from '@/core/resource-kinds';
import { type PlacedResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';
import type { PageLayout } from '@/model/project/layout';
import type { PlaceableResource } from '@/model/project/library';
import { AddOnType } from '@/products/add-ons/add-on-option-store';
import type { ProductData } from '@/products/catalogue/product-data';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';

interface Title {
  readonly text: string;
  readonly fontFamily: string;
  readonly box: Size;
}

/** In milliseconds. The font of a title that is on the screen is there already. */
const PATIENCE = 1000;

/** Long titles have small letters, which may close up in raised print. */
@Injectable({ providedIn: 'root' })
export class RaisedTitleSize {
  private readonly fontLoadingService = inject(FontLoadingService);

  async warningsOf(
    pages: readonly PageLayout[],
    library: readonly PlaceableResource[],
    product: ProductData,
  ): Promise<readonly PlacedResourceWarning[]> {
    const items = pages.flatMap(({ resources }) => resources);
    const warnings = library.map(async ({ id, resource }) => {
      if (!isSimpleTextResource(resource) || !resource.isRaisedPrint) return [];
      const box = items.find(({ placeableResourceId }) => placeableResourceId === id)?.placement;
      const isTooSmall = box && (await this.isTooSmall({ ...resource, box }, product));
      return isTooSmall ? [tooSmall(id)] : [];
    });
    return (await Promise.all(warnings)).flat();
  }

  async isTooSmall(
    { text, fontFamily, box }: Title,
    { addOns }: Pick<ProductData, 'addOns'>,
  ): Promise<boolean> {
    const raisedPrint = addOns.find(({ type }) => type === AddOnType.RaisedPrintAddOn);
    const smallest = raisedPrint?.options[0]?.minFontSize;
    if (!smallest || !text.trim() || !(await this.isLoaded(fontFamily))) return false;
    return RICH_TEXT_SCALE * measureFittingFontSize(text, box, { fontFamily }) < smallest;
  }

  /** In another font nobody knows how large it will be. */
  private isLoaded(fontFamily: string): Promise<boolean> {
    const loading = this.fontLoadingService.load({ families: [fontFamily] });
    return raceWithTimeout(PATIENCE, loading).then(
      () => true,
      () => false,
    );
  }
}

function tooSmall(placeableResourceId: string): PlacedResourceWarning {
  return {
    type: WarningKind.PlacedResource,
    warning: WarningType.RAISED_PRINT_UNSUPPORTED_FONT_SIZE,
    placeableResourceId,
    message: 'RAISED_PRINT.TITLE_TOO_SMALL',
  };
}
