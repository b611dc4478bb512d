import { computed, inject, Injectable } from '@angular/core';
import { BorderThickness, widthToBorderThickness } from '@/core/design-settings';
import { roundTo } from '@/core/geometry/geometry';
import { type Border, BorderType, DEFAULT_BORDER_COLOR } from '@/core/image-placement';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import { ManualModeQuery } from './manual-mode-query';

interface BordersGalleryState {
  readonly lastSelectedCustomBorderWidth: BorderThickness;
  readonly lastSelectedCustomBorderColor: string;
}

@Injectable({ providedIn: 'root' })
class ManualModeBordersGalleryStore extends Store<BordersGalleryState> {
  constructor() {
    super('manual-mode-borders-gallery', {
      lastSelectedCustomBorderWidth: BorderThickness.medium,
      lastSelectedCustomBorderColor: DEFAULT_BORDER_COLOR,
    });
  }
}

/** The simple border that the customer saw last, which is offered again. */
@Injectable({ providedIn: 'root' })
export class ManualModeBordersGalleryQuery extends Query<BordersGalleryState> {
  constructor() {
    super(inject(ManualModeBordersGalleryStore));
  }

  readonly lastSelectedCustomBorderWidth = computed(
    () => this.state().lastSelectedCustomBorderWidth,
  );
  readonly lastSelectedCustomBorderColor = computed(
    () => this.state().lastSelectedCustomBorderColor,
  );
}

@Injectable({ providedIn: 'root' })
export class ManualModeBordersGalleryPersistor {
  private readonly store = inject(ManualModeBordersGalleryStore);
  private readonly query = inject(ManualModeQuery);

  /** Remembers no other borders. What is missing of it stays as it was. */
  rememberBorder({ type, width, color }: Border): void {
    if (type !== BorderType.SIMPLE) return;
    if (color.trim()) this.setLastSelectedCustomBorderColor(color);
    if (width === 0) return;
    const factor = layoutStyleResizeFactor(this.query.selectedProduct());
    this.setLastSelectedCustomBorderWidth(widthToBorderThickness(roundTo(width / factor, 2)));
  }

  setLastSelectedCustomBorderWidth(lastSelectedCustomBorderWidth: BorderThickness): void {
    this.store.update({ lastSelectedCustomBorderWidth });
  }

  setLastSelectedCustomBorderColor(lastSelectedCustomBorderColor: string): void {
    this.store.update({ lastSelectedCustomBorderColor });
  }

  reset(): void {
    this.store.reset();
  }
}
