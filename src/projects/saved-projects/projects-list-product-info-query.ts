import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { isBookProduct, isCalendarProduct, ProductAvailability } from '@/model/project/product';
import type { DesignerMode } from '@/model/project/project-kinds';
import type { ProductGroup, ProductMetadata } from '@/products/catalogue/catalogue-model';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { productDisplayName } from '@/products/catalogue/product-variants';
import { SKIP_DESKTOP_IMAGE_SELECTION } from '@/products/features/feature-names';
import type {
  SavedProjectPreview,
  SavedProjectProductInfo,
} from '../contracts/saved-project-preview';

/** A saved project with what the catalogue says about its product now. */
export interface SavedProjectItem {
  readonly preview: SavedProjectPreview;
  readonly productName: string;
  readonly availability: ProductAvailability;
  /** Only where a customer could have chosen another one. */
  readonly designerMode: DesignerMode | undefined;
  readonly showChangeFormat: boolean;
}

/** No file tells its product any more. */
const damagedItem = (preview: SavedProjectPreview): SavedProjectItem => ({
  preview,
  productName: '',
  availability: ProductAvailability.AVAILABLE,
  designerMode: undefined,
  showChangeFormat: false,
});

@Injectable({ providedIn: 'root' })
export class ProjectsListProductInfoQuery {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly translateService = inject(TranslateService);

  describe(preview: SavedProjectPreview): SavedProjectItem {
    const { productInfo, isDamaged } = preview;
    if (isDamaged) return damagedItem(preview);
    return {
      preview,
      productName: this.productNameOf(productInfo),
      availability: this.availabilityOf(productInfo),
      designerMode: this.designerModeOf(preview),
      showChangeFormat: this.shouldShowChangeFormatForProject(preview),
    };
  }

  productNameOf(productInfo: SavedProjectProductInfo): string {
    if ('productKey' in productInfo) {
      const product = this.productOf(productInfo);
      if (product) return productDisplayName(undefined, product);
      const group = this.groupOf(productInfo);
      return group?.displayInfo.name ?? this.textOf('PRODUCT_NOT_AVAILABLE');
    }
    const group = this.groupOf(productInfo);
    return group
      ? `${group.displayInfo.name} (${this.textOf('MULTIPLE_FORMATES')})`
      : this.textOf('PRODUCT_NOT_AVAILABLE');
  }

  shouldShowChangeFormatForProject({ designerMode, productInfo }: SavedProjectPreview): boolean {
    const product = this.productOf(productInfo);
    if (!product || designerMode === 'MANUAL') return false;
    return isBookProduct(product) || isCalendarProduct(product);
  }

  /** Of prints in several formats, the first. */
  private productOf(productInfo: SavedProjectProductInfo): ProductMetadata | undefined {
    const productKey =
      'productKey' in productInfo ? productInfo.productKey : this.groupOf(productInfo)?.products[0];
    return productKey === undefined
      ? undefined
      : this.productMetadataRepository.getProductMetadataOptional(productKey);
  }

  private availabilityOf(productInfo: SavedProjectProductInfo): ProductAvailability {
    if (!('productKey' in productInfo)) return ProductAvailability.AVAILABLE;
    const isReplaced = !this.productOf(productInfo) && this.groupOf(productInfo);
    return isReplaced
      ? ProductAvailability.AVAILABLE
      : this.productMetadataRepository.getProductAvailability(productInfo.productKey);
  }

  private groupOf({ productGroupKey = '' }: SavedProjectProductInfo): ProductGroup | undefined {
    return this.productGroupRepository.getProductGroupOptional(productGroupKey);
  }

  private designerModeOf({ designerMode, productInfo }: SavedProjectPreview) {
    const product = 'productKey' in productInfo && this.productOf(productInfo);
    const hasChoice = product && !product.allowedFeatures.includes(SKIP_DESKTOP_IMAGE_SELECTION);
    return hasChoice ? designerMode : undefined;
  }

  private textOf(key: string): string {
    return this.translateService.instant(`PROJECTS.PREVIEW.${key}`);
  }
}
