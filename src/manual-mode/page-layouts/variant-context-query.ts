import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import type { PredefinedLayout } from '@/projects/predefined-layouts/predefined-layout-service';
import { BackgroundSizesQuery } from '../document/page-backgrounds/background-sizes-query';
import { backgroundResourcesOfLayout } from '../document/page-backgrounds/page-backgrounds';
import type { VariantContext } from './adapt-to-variant';
import { ManualModePredefinedLayoutDataQuery } from './manual-mode-predefined-layout-data-query';

interface ComingToPages {
  readonly added?: readonly PredefinedLayout[];
  /** Those of a project that is not open yet. */
  readonly photos?: readonly StoredPhoto[];
}

/** Loads all that a change of whole pages needs, so that the change itself waits for nothing. */
@Injectable({ providedIn: 'root' })
export class VariantContextQuery {
  private readonly layoutDataQuery = inject(ManualModePredefinedLayoutDataQuery);
  private readonly backgroundSizesQuery = inject(BackgroundSizesQuery);

  async contextFor(
    nodes: NodeMap,
    product: ProductData,
    { added = [], photos }: ComingToPages = {},
  ): Promise<VariantContext> {
    const backgrounds = added.flatMap(backgroundResourcesOfLayout).map(({ custom }) => custom);
    const [layouts, backgroundSizes] = await Promise.all([
      this.layoutDataQuery.predefinedLayoutDataFor(product),
      this.backgroundSizesQuery.sizesFor(nodes, backgrounds, photos),
    ]);
    return { layouts, backgroundSizes };
  }
}
