import { inject, Injectable } from '@angular/core';
import { shareSuccess } from '@/core/async/share-success';
import { uniqueByToMap } from '@/core/util/arrays';
import { rememberByObject } from '@/core/util/remember';
import { isDefined } from '@/core/values';
import type { PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';
import type { ProductData } from '@/products/catalogue/product-data';
import { StaticResourceService } from '@/resources/static-resource-service';

/** What a page carries before a customer has placed anything on it. */
export interface PredefinedLayout {
  readonly id: string;
  readonly resources: readonly StoredResource[];
  readonly pageResources: readonly PageResource[];
}

type PredefinedLayouts = ReadonlyMap<string, PredefinedLayout>;
type Product = Pick<ProductData, 'contentLayouts'>;

/** Reads the first layouts of a product's pages, once for each product. */
@Injectable({ providedIn: 'root' })
export class PredefinedLayoutService {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly loaderOf = rememberByObject((product: Product) =>
    shareSuccess(() => this.load(product)),
  );

  /** By the ids that the product's content layouts name. */
  getDefaultPredefinedLayoutsFor(product: Product): Promise<PredefinedLayouts> {
    return this.loaderOf(product)();
  }

  private async load({ contentLayouts }: Product): Promise<PredefinedLayouts> {
    const ids = contentLayouts.map((layout) => layout.defaultPredefinedLayout).filter(isDefined);
    const contents = ids.map((id) => this.staticResourceService.getJsonResourceContent(id));
    const layouts = (await Promise.all(contents)) as PredefinedLayout[];
    return uniqueByToMap(layouts, ({ id }) => id);
  }
}
