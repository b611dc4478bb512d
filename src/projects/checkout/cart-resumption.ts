import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProjectReentryHandler } from '../contracts/project-reentry-handler';
import { PriceCheck } from './price-check';
import { ShoppingCartProjectUploadService } from './shopping-cart-project-upload-service';
import { UnfinishedOrders } from './unfinished-orders';

/** Finishes an order whose upload was interrupted. Only its price may have changed since. */
@Injectable({ providedIn: 'root' })
export class CartResumption implements ProjectReentryHandler {
  private readonly uploadService = inject(ShoppingCartProjectUploadService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly priceCheck = inject(PriceCheck);

  async resume(project: ProjectModel): Promise<void> {
    const order = await this.unfinishedOrders.orderOf(project.id);
    const isAccepted = await this.priceCheck.isAccepted(project, order?.price);
    if (isAccepted) await this.uploadService.uploadProject(project, false);
    else await this.unfinishedOrders.rest(project.id);
  }
}
