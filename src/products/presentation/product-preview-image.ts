import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Swipe } from '@/ui/controls/carousel/swipe';
import { RadioButton, RadioButtonGroup } from '@/ui/controls/choices/radio-button';
import type { ProductMetadata } from '../catalogue/catalogue-model';
import { ProductPictures } from '../catalogue/product-pictures';

/** A product's pictures where there is room for one. What it is given stands on the picture. */
@Component({
  selector: 'lv-product-preview-image',
  imports: [RadioButton, RadioButtonGroup, TranslatePipe],
  hostDirectives: [Swipe],
  template: `
    <div class="frame">
      @if (picture(); as address) {
        <img alt="" [src]="address" />
      }
      <ng-content />
    </div>
    @if (pictures().length > 1) {
      <lv-radio-button-group [value]="selected()" (valueChange)="selected.set($event)">
        @for (picture of pictures(); track $index) {
          <lv-radio-button
            [value]="$index"
            [attr.aria-label]="'PRODUCTS.PICTURE' | translate: { number: $index + 1 }"
          />
        }
      </lv-radio-button-group>
    }
  `,
  styleUrl: './product-preview-image.css',
})
export class ProductPreviewImage {
  private readonly productPictures = inject(ProductPictures);

  readonly product = input.required<Pick<ProductMetadata, 'displayInfo'>>();

  protected readonly pictures = computed(() => this.product().displayInfo.previewImages ?? []);
  protected readonly selected = linkedSignal({ source: this.product, computation: () => 0 });
  protected readonly picture = computed(() => {
    const id = this.pictures()[this.selected()];
    return id && this.productPictures.addressOf(id);
  });

  constructor() {
    const swipe = inject(Swipe);
    swipe.swipeLeft.subscribe(() => this.turn(1));
    swipe.swipeRight.subscribe(() => this.turn(-1));
  }

  private turn(step: number): void {
    const count = this.pictures().length;
    if (count > 0) this.selected.update((index) => (index + step + count) % count);
  }
}
