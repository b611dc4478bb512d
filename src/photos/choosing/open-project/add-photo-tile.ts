import { booleanAttribute, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ProductData } from '@/products/catalogue/product-data';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { IconPlus } from '@/ui/icons/common-icons';
import type { gridSizeEnum } from '../../tiles/grid-sizes';
import { AddImagesDndAreaComponent } from './add-images-dnd-area';
import type { TakeImages } from './image-selector-result';

type GridSize = (typeof gridSizeEnum)[keyof typeof gridSizeEnum];

/** Stands among the photos of a grid and takes more of them. */
@Component({
  selector: 'lv-add-photo-tile',
  imports: [AddImagesDndAreaComponent, ButtonPrimary, IconPlus, TranslatePipe],
  template: `
    <lv-add-images-dnd-area
      [selectedProduct]="selectedProduct()"
      [initialPhotoSelection]="initialPhotoSelection()"
      [take]="take()"
      (isLoading)="isLoading.emit($event)"
      (imagesLoadedCounter)="imagesLoadedCounter.emit($event)"
    >
      <span lv-button-primary>
        <icon-plus />
        {{ 'SINGLE_PHOTOS_OVERVIEW.TOP_BAR.ADD_PHOTOS' | translate }}
      </span>
    </lv-add-images-dnd-area>
  `,
  host: { '[class]': 'gridSize().class' },
  styles: `
    :host {
      display: block;
      width: 100%;
    }

    span {
      text-transform: uppercase;
    }

    @media (width >= 1024px) {
      :host(.grid-size-small) {
        width: 464px;
        height: 496px;
      }

      :host(.grid-size-middle) {
        width: 296px;
        height: 308px;
      }

      :host(.grid-size-big) {
        width: 228px;
        height: 254px;
      }
    }
  `,
})
export class AddPhotoTileComponent {
  readonly gridSize = input.required<GridSize>();
  readonly selectedProduct = input<ProductData>();
  readonly initialPhotoSelection = input(false, { transform: booleanAttribute });
  readonly take = input.required<TakeImages>();
  readonly isLoading = output<boolean>();
  readonly imagesLoadedCounter = output<number>();
}
