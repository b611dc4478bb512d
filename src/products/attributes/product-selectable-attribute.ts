import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ScrollsSideways } from '@/ui/scroll/scrolls-sideways';
import { ToastService } from '@/ui/toast/toast-service';
import type { SelectableAttributeValue } from '../catalogue/catalogue-model';
import { ProductPictures } from '../catalogue/product-pictures';
import type { SelectedAttribute } from './product-selectable-attribute-repository';
import type { SelectableAttributeDisplayOptions } from './selectable-attribute-display-options';

/** One attribute as a row of choices. */
@Component({
  selector: 'lv-product-selectable-attribute',
  imports: [ScrollsSideways, TranslatePipe],
  templateUrl: './product-selectable-attribute.html',
  styleUrl: './product-selectable-attribute.css',
  host: { '[class.centered]': "displayOptions().alignment === 'center'" },
})
export class ProductSelectableAttributeComponent {
  private readonly toastService = inject(ToastService);
  protected readonly pictures = inject(ProductPictures);

  readonly selectedAttribute = input.required<SelectedAttribute>();
  readonly displayOptions = input<SelectableAttributeDisplayOptions>({});
  /** By value. */
  readonly prices = input<ReadonlyMap<string, string | undefined>>();
  readonly selectedAttributeValueChange = output<SelectableAttributeValue>();

  protected isSelected({ value }: SelectableAttributeValue): boolean {
    return value === this.selectedAttribute().selectedValue.value;
  }

  protected isAvailable({ isAvailable }: SelectableAttributeValue): boolean {
    return isAvailable !== false;
  }

  protected handleSelectableAttributeValueClick(value: SelectableAttributeValue): void {
    const { makeInactiveUnselectable } = this.displayOptions();
    if (makeInactiveUnselectable && !this.isAvailable(value)) {
      this.toastService.translateAndDisplayMessage('PRODUCTS.NOT_AVAILABLE');
    } else {
      this.selectedAttributeValueChange.emit(value);
    }
  }
}
