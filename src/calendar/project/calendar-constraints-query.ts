import { computed, inject, Injectable } from '@angular/core';
import {
  calendarMaxRecommendedPhotos,
  maxImagesPerPageManual,
} from '@/products/catalogue/product-attributes';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';

/** How many photos the selected calendar has room for. */
@Injectable({ providedIn: 'root' })
export class CalendarConstraintsQuery {
  private readonly product = inject(SelectedProductQuery).requireSelectedProduct;

  /** With the one on the cover. */
  readonly maxImages = computed(() => calendarMaxRecommendedPhotos(this.product()));
  /** For each month, as long as the customer decides. */
  readonly maxImagesPerPage = computed(() => maxImagesPerPageManual(this.product()));
}
