import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { RouteNames } from '@/core/routes';
import { DialogOutcome, DialogResult } from '@/ui/dialogs/dialog-result';
import type { ProductData } from '../catalogue/product-data';
import { ProductConfigurationFinalizerService } from '../selection/product-configuration-finalizer-service';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '../selection/selected-product-store';
import {
  ApplyProjectTemplateToMMProjectAction,
  ManualModeInitializeEmptyProjectService,
  ProjectTemplateSelection,
} from './manual-mode-start';
import { ProductEditMode } from './product-edit-mode';

/** Leads from a configured product into its design. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProductModeRoutingService')
export class ProductModeRoutingService {
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly configurationFinalizer = inject(ProductConfigurationFinalizerService);

  enter(mode: ProductEditMode, product: ProductData): Promise<void> {
    switch (mode) {
      case ProductEditMode.AUTOMATIC:
        return this.enterAutomaticMode(product);
      case ProductEditMode.MANUAL:
        return this.enterManualMode(product);
      case ProductEditMode.TEMPLATE:
        return this.enterManualModeWithTemplate(product);
    }
  }

  async enterAutomaticMode({ key }: ProductData): Promise<void> {
    const addOns = this.selectedProductQuery.selectedAddOns();
    if (!(await this.configurationFinalizer.postProductConfiguration(key, addOns))) return;
    this.track(AnalyticsEvent.CREATE_PROJECT_AUTOMATIC_MODE, { product: key });
    await this.router.navigate([RouteNames.LoadImages]);
  }

  async enterManualMode({ key }: ProductData): Promise<void> {
    if ((await this.createEmptyProject(key)) === DialogOutcome.Cancel) return;
    this.track(AnalyticsEvent.CREATE_PROJECT_MANUAL_MODE, { product: key });
    await this.openManualMode();
  }

  async enterManualModeWithTemplate(product: ProductData): Promise<void> {
    const selection = this.injector.get(ProjectTemplateSelection);
    const { result, templateId } = await selection.openTemplateSelectionDialog(product);
    if (result !== DialogResult.Confirm || !templateId) return;
    if ((await this.createEmptyProject(product.key)) === DialogOutcome.Cancel) return;
    this.track(AnalyticsEvent.CREATE_PROJECT_MANUAL_MODE_WITH_TEMPLATE, {
      product: product.key,
      template: templateId,
    });
    const templates = this.injector.get(ApplyProjectTemplateToMMProjectAction);
    if ((await templates.applyProjectTemplate(templateId)) === DialogOutcome.Cancel) return;
    await this.openManualMode();
  }

  private createEmptyProject(productKey: string): Promise<DialogOutcome> {
    return this.injector
      .get(ManualModeInitializeEmptyProjectService)
      .createEmptyProject(productKey, this.selectedProductQuery.selectedAddOns());
  }

  private async openManualMode(): Promise<void> {
    this.selectedProductPersistor.setSelectedProduct(undefined);
    await this.router.navigate([RouteNames.ManualMode]);
  }

  private track(event: AnalyticsEvent, parameters: Readonly<Record<string, string>>): void {
    this.analyticsService.trackAndLogEvent(this, event, parameters);
  }
}
