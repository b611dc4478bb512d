import { computed, inject, Injectable, type Signal } from '@angular/core';
import { roundTo } from '@/core/geometry/geometry';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import {
  BorderThickness,
  borderThicknessToWidth,
  widthToBorderThickness,
} from '@/model/design-settings';
import { type Border, BorderType, DEFAULT_BORDER_COLOR } from '@/model/image-placement';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import type { OnDemandBorderBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';
import { combinedBorder, commonBorder } from './combined-borders';
import { DownloadedDesigns } from './downloaded-designs';
import { ManualModeUsageCountQuery } from './usage-counts';

/** What the gallery of borders offers. Widths are those of the product's pages. */
export type BorderTile =
  | { readonly type: BorderType.NONE }
  | { readonly type: BorderType.SIMPLE; readonly color: string; readonly width: number }
  | { readonly type: BorderType.COMPLEX; readonly borderBundle: OnDemandBorderBundle };

interface BordersGalleryState {
  readonly lastSelectedCustomBorderWidth: BorderThickness;
  readonly lastSelectedCustomBorderColor: string;
}

@Injectable({ providedIn: 'root' })
class ManualModeBordersGalleryStore extends Store<BordersGalleryState> {
  constructor() {
    super('manual-mode-borders-gallery', 'open-page-based', {
      lastSelectedCustomBorderWidth: BorderThickness.medium,
      lastSelectedCustomBorderColor: DEFAULT_BORDER_COLOR,
    });
  }
}

/** The borders that can be chosen, and those that the selected photos have. */
@Injectable({ providedIn: 'root' })
export class ManualModeBordersGalleryQuery extends Query<BordersGalleryState> {
  private readonly query = inject(ManualModeQuery);
  private readonly selectedPhotos = inject(ManualModeSelectionQuery).selectedPhotos;
  private readonly usageCounts = inject(ManualModeUsageCountQuery).usageCounts;
  private readonly hasDesignedBorders = inject(ManualModeFeatureAvailableQuery)
    .isComplexBorderFeatureActive;
  private readonly designs = new DownloadedDesigns({
    bundles: inject(OnDemandBundlesQuery).bordersSignal,
    isOffered: () => this.hasDesignedBorders(),
    usageCounts: () => this.usageCounts().complexBorderBundleIds,
  });

  constructor() {
    super(inject(ManualModeBordersGalleryStore));
  }

  /** The simple border that the customer saw last, which is offered again. */
  readonly lastSelectedCustomBorderWidth = computed(
    () => this.state().lastSelectedCustomBorderWidth,
  );
  readonly lastSelectedCustomBorderColor = computed(
    () => this.state().lastSelectedCustomBorderColor,
  );
  readonly availableCategories = this.designs.categories;

  private readonly selectedBorders = computed(() =>
    this.selectedPhotos().map(({ custom }) => custom.borderStyle),
  );
  /** Absent where the selected photos have nothing in common. */
  readonly combinedSelectedBorderStyle = computed(() => combinedBorder(this.selectedBorders()));
  readonly borderStyleToApply = computed(() => commonBorder(this.selectedBorders()));

  private readonly selectedSimpleBorder = computed(() => {
    const border = this.combinedSelectedBorderStyle();
    return border?.type === BorderType.SIMPLE ? border : undefined;
  });
  readonly borderColor = computed(
    () => this.selectedSimpleBorder()?.color ?? this.lastSelectedCustomBorderColor(),
  );
  readonly borderWidth = computed(() => {
    const border = this.selectedSimpleBorder();
    return border
      ? thicknessOf(border, layoutStyleResizeFactor(this.query.selectedProduct()))
      : this.lastSelectedCustomBorderWidth();
  });

  borderTilesOfCategory(category: Signal<ResourceCategoryFilter>): Signal<readonly BorderTile[]> {
    const bundles = this.designs.ofCategory(category);
    return computed(() => [
      ...(category() === 'USED' ? this.usedPlainBorders() : this.plainBorders()),
      ...bundles().map((borderBundle) => ({ type: BorderType.COMPLEX as const, borderBundle })),
    ]);
  }

  private plainBorders(): BorderTile[] {
    const factor = layoutStyleResizeFactor(this.query.selectedProduct());
    const width = borderThicknessToWidth(this.borderWidth()) * factor;
    return [
      { type: BorderType.NONE },
      { type: BorderType.SIMPLE, color: this.borderColor(), width },
    ];
  }

  private usedPlainBorders(): BorderTile[] {
    return this.usageCounts().simpleAndNoneBorders.map(({ border: { type, color, width } }) =>
      type === BorderType.SIMPLE ? { type, color, width } : { type: BorderType.NONE },
    );
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeBordersGalleryPersistor {
  private readonly store = inject(ManualModeBordersGalleryStore);
  private readonly query = inject(ManualModeQuery);

  /** Remembers no other borders. What is missing of it stays as it was. */
  rememberBorder(border: Border): void {
    if (border.type !== BorderType.SIMPLE) return;
    if (border.color.trim()) this.setLastSelectedCustomBorderColor(border.color);
    if (border.width === 0) return;
    const factor = layoutStyleResizeFactor(this.query.selectedProduct());
    this.setLastSelectedCustomBorderWidth(thicknessOf(border, factor));
  }

  setLastSelectedCustomBorderWidth(lastSelectedCustomBorderWidth: BorderThickness): void {
    this.store.update({ lastSelectedCustomBorderWidth });
  }

  setLastSelectedCustomBorderColor(lastSelectedCustomBorderColor: string): void {
    this.store.update({ lastSelectedCustomBorderColor });
  }
}

function thicknessOf({ width }: Border, resizeFactor: number): BorderThickness {
  return widthToBorderThickness(roundTo(width / resizeFactor, 2));
}
