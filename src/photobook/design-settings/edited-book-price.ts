import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { hasRoomForSpineTitle } from '@/analysis/layout/covers';
import { TemporaryAddOnsQuery } from '@/products/add-ons/temporary-add-ons';
import { productInfoOf } from '@/products/project-price/product-info-of';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { sectionsInNewDesign } from '@/projects/paged-projects/project-design';
import { ApplyPhotobookProjectLayoutQuery } from '../project/photobook-layout';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import { toProjectLayoutSettings } from './book-design-settings';
import { PhotobookPersistedDesignSettingsQuery } from './persisted-design-settings';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';

/** The size that the open book would have in the chosen style, and what that would cost. */
@Injectable()
export class EditedBookPrice {
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly persistedQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly editedQuery = inject(ProjectDesignSettingsQuery);
  private readonly product = inject(SelectedProductQuery).selectedProduct;
  private readonly addOns = toSignal(inject(TemporaryAddOnsQuery).selectedAddOns$);

  /** A new title or cover leaves the pages as they are. */
  private readonly style = computed(() => this.editedQuery.settings().style);

  private readonly productVariant = computed(() => {
    const project = this.projectQuery.project();
    const product = this.product();
    const isStillAnalysed = this.editedQuery.state().analysisMode;
    if (!project || !product || isStillAnalysed) return undefined;
    const present = this.persistedQuery.layoutSettings();
    const design = { ...this.persistedQuery.settings(), style: this.style() };
    const layoutSettings = toProjectLayoutSettings(design, product);
    const sections = sectionsInNewDesign(project.sections, present.layoutSettings, layoutSettings);
    const book = { ...project, sections, layoutSettings: { ...present, layoutSettings } };
    const { productVariantKey } = this.layoutQuery.calculateLayout(book, product);
    return product.productVariants.find(({ key }) => key === productVariantKey);
  });

  readonly projectId = computed(() => this.projectQuery.project()?.id);

  /** While the size is unknown, the thinnest books may have none. */
  readonly hasSpineTitle = computed((): boolean | 'maybe' => {
    const [product, productVariant] = [this.product(), this.productVariant()];
    if (!product) return false;
    if (productVariant) return hasRoomForSpineTitle(product, productVariant);
    const sizes = product.productVariants.map((size) => hasRoomForSpineTitle(product, size));
    return sizes.includes(true) && (sizes.includes(false) ? 'maybe' : true);
  });

  readonly productInfo = productInfoOf(
    computed(() => {
      const [product, productVariant] = [this.product(), this.productVariant()];
      return product && productVariant && { product, productVariant, addOns: this.addOns() ?? [] };
    }),
  );
}
