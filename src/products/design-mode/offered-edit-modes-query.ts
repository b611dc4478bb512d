import { computed, inject, Injectable, type Signal } from '@angular/core';
import { IsDisplayService } from '@/ui/display/is-display-service';
import type { ProductData } from '../catalogue/product-data';
import { ProjectCreators } from '../creation/project-creator';
import { MOBILE_MANUAL_MODE } from '../features/feature-names';
import { HasCreateModeQuery } from '../features/has-create-mode-query';
import { productDataOf } from '../presentation/product-data-of';
import {
  ApplyProjectTemplateToMMProjectAction,
  ManualModeInitializeEmptyProjectService,
  ProjectTemplateSelection,
} from './manual-mode-start';
import { ProductEditMode } from './product-edit-mode';

/** Offers no way that would end before the design begins. */
@Injectable({ providedIn: 'root' })
export class OfferedEditModesQuery {
  private readonly hasCreateModeQuery = inject(HasCreateModeQuery);
  private readonly creators = inject(ProjectCreators, { optional: true }) ?? [];
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  private readonly hasManualMode = isBound(ManualModeInitializeEmptyProjectService);
  private readonly hasTemplates =
    isBound(ApplyProjectTemplateToMMProjectAction) && isBound(ProjectTemplateSelection);

  /** Whether the shop can take the customer's photos for this product at all. */
  canBeDesigned(product: ProductData): boolean {
    return this.hasCreateModeQuery.hasCreateModeOption(product)
      ? this.editModesOf(product).length > 0
      : this.hasCreator(product);
  }

  editModesOf(product: ProductData): ProductEditMode[] {
    const hasAutomaticMode =
      this.hasCreateModeQuery.hasAutomaticMode(product) && this.hasCreator(product);
    const hasTemplateMode =
      this.hasManualMode &&
      this.hasTemplates &&
      this.hasCreateModeQuery.hasTemplateFeature(product);
    return [
      ...(hasAutomaticMode ? [ProductEditMode.AUTOMATIC] : []),
      ...(this.fitsManualMode(product) ? [ProductEditMode.MANUAL] : []),
      ...(hasTemplateMode ? [ProductEditMode.TEMPLATE] : []),
    ];
  }

  /** Present where nothing is left to choose. */
  onlyEditModeOf(product: ProductData): ProductEditMode | undefined {
    if (!this.hasCreateModeQuery.hasCreateModeOption(product)) return undefined;
    const [mode, ...others] = this.editModesOf(product);
    return others.length === 0 ? mode : undefined;
  }

  private fitsManualMode({ allowedFeatures }: ProductData): boolean {
    const hasRoom = this.isDesktop() || allowedFeatures.includes(MOBILE_MANUAL_MODE);
    return this.hasManualMode && hasRoom;
  }

  private hasCreator(product: ProductData): boolean {
    return this.creators.some((creator) => creator.supportsProduct(product));
  }
}

function isBound(service: abstract new () => unknown): boolean {
  return inject(service, { optional: true }) !== null;
}

/** Absent until the product's data is read. */
export function canBeDesigned(productKey: Signal<string | undefined>): Signal<boolean | undefined> {
  const offeredEditModesQuery = inject(OfferedEditModesQuery);
  const product = productDataOf(productKey);
  return computed(() => {
    const read = product();
    return read && offeredEditModesQuery.canBeDesigned(read);
  });
}
