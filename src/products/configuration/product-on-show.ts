import { computed, inject, Injectable, signal } from '@angular/core';
import { isDefined } from '@/core/values';
import type { AddOnOption } from '@/model/project/project';
import { ProductAddOnOptionsQuery } from '../add-ons/add-on-option-store';
import { ProductSelectableAttributeRepository } from '../attributes/product-selectable-attribute-repository';
import type { AddOnGroup, ProductGroup, ProductMetadata } from '../catalogue/catalogue-model';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import { ComingProduct } from '../selection/coming-product';
import type { ProductSelection } from '../selection/product-selection';

/** A type of add-on that the product on show offers, with the customer's choice. */
export interface ProductAddOnEntry {
  readonly addOnGroup: AddOnGroup;
  readonly options: readonly AddOnOption[];
  readonly selectedAddOnOption: AddOnOption | undefined;
}

interface Place {
  readonly productGroupId: string;
  readonly productKey: string;
}

/** What the customer configures. It follows the catalogue, which may change under an open screen. */
@Injectable()
export class ProductOnShow {
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly selectableAttributes = inject(ProductSelectableAttributeRepository);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly comingProduct = inject(ComingProduct);
  private readonly place = signal<Place | undefined>(undefined);

  /** Absent once the catalogue has neither the product nor its group. */
  readonly selection = computed((): ProductSelection | undefined => {
    const place = this.place();
    const productGroup =
      place && this.productGroupRepository.getProductGroupOptional(place.productGroupId);
    if (!productGroup || productGroup.products.length === 0) return undefined;
    const product =
      this.productOfGroup(productGroup, place.productKey) ?? this.defaultProductOf(productGroup);
    const productAvailability = this.productMetadataRepository.getProductAvailability(product.key);
    return { productGroup, product, productAvailability };
  });

  /** Whether the product went while it was on show, so that another of its group stands there. */
  readonly isReplaced = computed(() => {
    const shown = this.selection()?.product.key;
    return shown !== undefined && shown !== this.place()?.productKey;
  });

  /** Unlike the selection it does not change when the same product is chosen again. */
  readonly product = computed(() => this.selection()?.product);

  readonly addOns = computed(() => {
    const product = this.product();
    return product ? this.addOnEntriesOf(product) : [];
  });

  showGroup(productGroup: ProductGroup): void {
    this.show({ productGroup, product: this.defaultProductOf(productGroup) });
  }

  /** Add-ons end with the product that they were chosen for. */
  show({ productGroup, product }: ShownProduct): void {
    const { productGroupId } = productGroup;
    const earlier = this.place()?.productKey;
    if (earlier && earlier !== product.key) {
      for (const key of [earlier, product.key]) this.comingProduct.configure(key, []);
    }
    this.place.set({ productGroupId, productKey: product.key });
  }

  chooseAddOnOption(addOnGroup: AddOnGroup, selectedAddOnOption: AddOnOption | undefined): void {
    const product = this.product();
    if (!product) return;
    const chosen = this.addOns().map((entry) =>
      entry.addOnGroup === addOnGroup ? selectedAddOnOption : entry.selectedAddOnOption,
    );
    this.comingProduct.configure(product.key, chosen.filter(isDefined));
  }

  private productOfGroup({ products }: ProductGroup, key: string): ProductMetadata | undefined {
    if (!products.includes(key)) return undefined;
    return this.productMetadataRepository.getProductMetadataOptional(key);
  }

  private defaultProductOf(group: ProductGroup): ProductMetadata {
    const defaults = this.selectableAttributes.selectedAttributesForProductGroup(group);
    return this.selectableAttributes.matchingProduct(group.productGroupId, defaults);
  }

  private addOnEntriesOf({ key, addOns }: ProductMetadata): ProductAddOnEntry[] {
    const chosen = new Set(this.comingProduct.addOnsFor(key).map(({ productKey }) => productKey));
    return addOns
      .map((addOnGroup) => {
        const options = this.addOnOptionsQuery.availableAddOnOptionsOfGroup(addOnGroup);
        const selectedAddOnOption = options.find((option) => chosen.has(option.productKey));
        return { addOnGroup, options, selectedAddOnOption };
      })
      .filter(({ options }) => options.length > 0);
  }
}

interface ShownProduct {
  readonly productGroup: ProductGroup;
  readonly product: Pick<ProductMetadata, 'key'>;
}
