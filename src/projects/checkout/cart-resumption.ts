import { inject, Injectable } from '@angular/core';
import { isPhotosProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import { FailureNotice } from '@/ui/toast/failure-notice';
import type { ProjectReentryHandler } from '../contracts/project-reentry-handler';
import {
  type CheckoutSaveMode,
  saveModeWith,
} from '../contracts/should-save-project-before-checkout-service';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { CommonShoppingCartService } from './common-shopping-cart-service';
import { UnfinishedOrders } from './unfinished-orders';

/** Finishes an order that was interrupted, for the price to which its customer has agreed. */
@Injectable({ providedIn: 'root' })
export class CartResumption implements ProjectReentryHandler {
  private readonly commonShoppingCartService = inject(CommonShoppingCartService);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly failureNotice = inject(FailureNotice);

  async resume(project: ProjectModel): Promise<void> {
    const mode = this.saveModeFor(project);
    const renew = async () => (await this.openProjectHolder.current?.toStored()) ?? project;
    const findPrice = async () => (await this.unfinishedOrders.orderOf(project.id))?.price;
    await this.failureNotice.watch(() =>
      this.commonShoppingCartService.startUpload(project, mode, renew, findPrice),
    );
    await this.unfinishedOrders.rest(project.id);
  }

  /** Nobody has to keep prints. */
  private saveModeFor(project: ProjectModel): CheckoutSaveMode {
    if (isPhotosProjectModel(project)) return 'OPTIONAL';
    const product = this.productMetadataRepository.getProductMetadataOptional(project.productKey);
    return saveModeWith(product?.allowedFeatures ?? []);
  }
}
