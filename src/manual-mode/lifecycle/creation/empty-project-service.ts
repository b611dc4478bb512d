import { inject, Injectable } from '@angular/core';
import { isPageBasedProduct, isPagedProduct } from '@/model/project/product';
import type { AddOnOption } from '@/model/project/project';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import type { ManualModeInitializeEmptyProjectService } from '@/products/design-mode/manual-mode-start';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ManualModeQuery } from '../../document/query';
import { ManualModeWarningPersistor } from '../../view/warning-settings';
import { AutomaticModeToManualModeActionsImpl } from '../conversion/automatic-mode-to-manual-mode-actions-impl';
import { EmptyAutomaticProject } from './empty-automatic-project';

/** Begins a design without photos, on the pages that the product has. */
@Injectable({ providedIn: 'root' })
export class EmptyProjectService implements ManualModeInitializeEmptyProjectService {
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly projectCreatorService = inject(ProjectCreatorService);
  private readonly emptyAutomaticProject = inject(EmptyAutomaticProject);
  private readonly conversionActions = inject(AutomaticModeToManualModeActionsImpl);
  private readonly query = inject(ManualModeQuery);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);

  async createEmptyProject(
    productKey: string,
    addOns: readonly AddOnOption[],
  ): Promise<DialogOutcome> {
    const product = await this.productDataRepository.getProduct(productKey);
    if (!isPagedProduct(product)) throw new Error(`${productKey} has no pages to design`);
    if (isPageBasedProduct(product)) {
      const request = { product, addons: addOns, resources: [], withAi: false };
      await this.projectCreatorService.createProject(request);
      return DialogOutcome.Success;
    }
    return this.createConverted(product, addOns);
  }

  private async createConverted(
    product: ProductData,
    addOns: readonly AddOnOption[],
  ): Promise<DialogOutcome> {
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const project = await this.emptyAutomaticProject.create(product, addOns);
    if (!project) return DialogOutcome.Cancel;
    const result = await this.conversionActions.initializeFromAutomaticMode(
      project,
      product,
      false,
    );
    const outcome = result.unwrap();
    if (outcome === DialogOutcome.Success) {
      this.warningPersistor.addEmptyPageIdsToIgnore(this.query.persistedData().app.pages);
      this.query.markSaved();
    }
    return outcome;
  }
}
