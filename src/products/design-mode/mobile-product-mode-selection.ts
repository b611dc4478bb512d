import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { InputRadio, RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import { productDataOf } from '../presentation/product-data-of';
import { categoryFinder, modeCardsOf } from './mode-cards';
import { OfferedEditModesQuery } from './offered-edit-modes-query';
import { OptionalLabel } from './optional-label';
import { ProductEditMode } from './product-edit-mode';

/** The ways to design, one at a time, where there is no room for all of them. */
@Component({
  selector: 'lv-mobile-product-mode-selection',
  imports: [InputRadio, OptionalLabel, RadioButton, RadioButtonGroup],
  templateUrl: './mobile-product-mode-selection.html',
  styleUrl: './mobile-product-mode-selection.css',
})
export class MobileProductModeSelection {
  private readonly offeredEditModesQuery = inject(OfferedEditModesQuery);
  private readonly categoryOf = categoryFinder();

  readonly productKey = input<string>();
  readonly enterEditMode = output<ProductEditMode>();

  private readonly product = productDataOf(this.productKey);
  private readonly cards = modeCardsOf(
    computed(() => {
      const key = this.productKey();
      return key ? this.categoryOf(key) : undefined;
    }),
  );
  private readonly modes = computed(() => {
    const product = this.product();
    const modes = product ? this.offeredEditModesQuery.editModesOf(product) : [];
    return modes.filter((mode) => mode !== ProductEditMode.TEMPLATE);
  });

  protected readonly selectedMode = linkedSignal(() => this.modes()[0]);
  protected readonly options = computed(() =>
    this.modes().map((mode) => ({ mode, card: this.cards[mode]() })),
  );
  /** Waits until every option can be read. */
  protected readonly displayedCard = computed(() => {
    const isComplete = this.options().every(({ card }) => card);
    const mode = this.selectedMode();
    return isComplete && mode ? this.cards[mode]() : undefined;
  });
  protected readonly isAutomatic = computed(
    () => this.selectedMode() === ProductEditMode.AUTOMATIC,
  );

  protected start(): void {
    const mode = this.selectedMode();
    if (mode) this.enterEditMode.emit(mode);
  }
}
