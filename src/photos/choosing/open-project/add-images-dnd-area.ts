import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductData } from '@/products/catalogue/product-data';
import { IllustrationPhotoDrag } from '@/ui/illustrations/photo-drag';
import { ImageSelectorComponent } from './image-selector';
import type { TakeImages } from './image-selector-result';

/** A marked area that takes dropped photos, and leads to their choice when it is pressed. */
@Component({
  selector: 'lv-add-images-dnd-area',
  imports: [IllustrationPhotoDrag, ImageSelectorComponent, TranslatePipe],
  template: `
    <lv-image-selector
      [selectedProduct]="selectedProduct()"
      [initialPhotoSelection]="initialPhotoSelection()"
      [take]="take()"
      (isLoading)="isLoading.emit($event)"
      (imagesLoadedCounter)="imagesLoadedCounter.emit($event)"
    >
      <div class="area" [class.quadratic]="quadratic()">
        <lv-illustration-photo-drag />
        <p>{{ 'PRE_SELECTION.MANUAL.DND' | translate }}</p>
        <p>{{ 'PRE_SELECTION.MANUAL.OR' | translate }}</p>
        <ng-content />
      </div>
    </lv-image-selector>
  `,
  styles: `
    :host,
    lv-image-selector {
      display: block;
      height: 100%;
    }

    .area {
      display: flex;
      flex-direction: column;
      gap: var(--space-2);
      align-items: center;
      justify-content: center;
      height: 100%;
      padding: var(--space-5);
      border: 2px dashed var(--color-line-strong);
      border-radius: var(--radius-lg);
      color: var(--color-ink-soft);
      text-align: center;
    }

    .quadratic {
      padding-block: 20%;
    }
  `,
})
export class AddImagesDndAreaComponent {
  readonly quadratic = input(false, { transform: booleanAttribute });
  readonly selectedProduct = input<ProductData>();
  readonly initialPhotoSelection = input(false, { transform: booleanAttribute });
  readonly take = input.required<TakeImages>();
  readonly isLoading = output<boolean>();
  readonly imagesLoadedCounter = output<number>();
}
