import { Component, computed, inject, input, output } from '@angular/core';
import type {
  ProductGroup,
  ProductMetadata,
  SelectableAttributeValue,
} from '../catalogue/catalogue-model';
import { ProductMetadataRepository } from '../catalogue/product-metadata-repository';
import type { ProductSelection } from '../selection/product-selection';
import { ProductSelectableAttributeComponent } from './product-selectable-attribute';
import { ProductSelectableAttributeRepository } from './product-selectable-attribute-repository';
import type { SelectableAttributeDisplayOptions } from './selectable-attribute-display-options';

/** All choices that lead to one product of a group. The owner puts every new selection back in. */
@Component({
  selector: 'lv-product-selectable-attributes',
  imports: [ProductSelectableAttributeComponent],
  template: `
    @for (selected of selectedAttributes(); track selected.attribute.key; let index = $index) {
      <lv-product-selectable-attribute
        [selectedAttribute]="selected"
        [displayOptions]="displayOptions()"
        [prices]="prices()[index]"
        (selectedAttributeValueChange)="selectedAttributeValueChanged(index, $event)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }
  `,
})
export class ProductSelectableAttributesComponent {
  private readonly selectableAttributes = inject(ProductSelectableAttributeRepository);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);

  readonly productSelection = input<ProductSelection>();
  readonly displayOptions = input<SelectableAttributeDisplayOptions>({});
  /** What a project would cost as each product, where the choice changes one. */
  readonly priceByProduct = input<ReadonlyMap<string, string>>();
  readonly productSelectionChange = output<ProductSelection>();

  protected readonly selectedAttributes = computed(() => {
    const selection = this.productSelection();
    if (!selection) return [];
    const { product, productGroup } = selection;
    return this.selectableAttributes.selectedAttributesForProduct(product, productGroup);
  });

  /** For each attribute, what its values would cost. */
  protected readonly prices = computed(() => {
    const priceByProduct = this.priceByProduct();
    const productGroup = this.productSelection()?.productGroup;
    if (!priceByProduct || !productGroup) return [];
    return this.selectedAttributes().map(({ availableValues }, index) => {
      const priceOf = (value: SelectableAttributeValue) =>
        priceByProduct.get(this.productWith(productGroup, index, value).key);
      return new Map(availableValues.map((value) => [value.value, priceOf(value)]));
    });
  });

  protected selectedAttributeValueChanged(index: number, value: SelectableAttributeValue): void {
    const productGroup = this.productSelection()?.productGroup;
    if (!productGroup) return;
    const product = this.productWith(productGroup, index, value);
    const productAvailability = this.productMetadataRepository.getProductAvailability(product.key);
    this.productSelectionChange.emit({ productGroup, product, productAvailability });
  }

  private productWith(
    { productGroupId }: ProductGroup,
    index: number,
    selectedValue: SelectableAttributeValue,
  ): ProductMetadata {
    const changed = this.selectedAttributes().map((selected, position) =>
      position === index ? { ...selected, selectedValue } : selected,
    );
    const selections = this.selectableAttributes.getUpdatedSelectableAttributesStartingWith(
      productGroupId,
      changed,
      index + 1,
    );
    return this.selectableAttributes.matchingProduct(productGroupId, selections);
  }
}
