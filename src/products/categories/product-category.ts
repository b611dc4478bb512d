import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PRODUCT_IMAGE_ASPECT_RATIO } from '@/model/project/product';
import { IsDisplay } from '@/ui/display/is-display';
import type { ProductDisplayInfo } from '../catalogue/catalogue-model';
import { ProductPictures } from '../catalogue/product-pictures';
import { ElementAspectRatio } from '../presentation/element-aspect-ratio';
import { NotAvailableFlag } from '../presentation/not-available-flag';

/** The card of a category or product group. Its button covers it whole; whoever shows it listens. */
@Component({
  selector: 'lv-product-category',
  imports: [ElementAspectRatio, IsDisplay, NotAvailableFlag, TranslatePipe],
  templateUrl: './product-category.html',
  styleUrl: './product-category.css',
})
export class ProductCategoryComponent {
  private readonly pictures = inject(ProductPictures);

  readonly displayInfo = input.required<ProductDisplayInfo>();
  readonly hasAvailableProducts = input(true);
  readonly titleAtTop = input(false);

  protected readonly aspectRatio = PRODUCT_IMAGE_ASPECT_RATIO;
  protected readonly bulletPoints = computed(() => this.displayInfo().displayBulletPoints ?? []);
  protected readonly picture = computed(() => {
    const [first] = this.displayInfo().previewImages ?? [];
    return first && this.pictures.addressOf(first);
  });
}
