import { inject, Injectable } from '@angular/core';
import { ProjectService } from '@/backend/rest/project-service';
import { shareSuccess } from '@/core/async/share-success';
import { SavePurpose } from '@/core/enums';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ResourceUploadService } from '../contracts/resource-upload-service';
import { ResourcesToUploadService } from '../mapping/resources-to-upload-service';
import { ShoppingCartPreviewUpload } from '../upload/cart-preview/shopping-cart-preview-upload';
import { ShownUpload } from '../upload/shown-upload';
import { withoutDevicePaths } from '../upload/without-device-paths';
import { CartEvents } from './cart-events';
import { OrderedProjectMapper } from './ordered-project-mapper';

/** What happens in the shop until a project lies in the cart. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectCheckoutService')
export class ProjectCheckoutService {
  private readonly projectService = inject(ProjectService);
  private readonly orderedProjectMapper = inject(OrderedProjectMapper);
  private readonly resourcesToUploadService = inject(ResourcesToUploadService);
  private readonly resourceUploadService = inject(ResourceUploadService);
  private readonly shownUpload = inject(ShownUpload);
  private readonly shoppingCartPreviewUpload = inject(ShoppingCartPreviewUpload);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly cartEvents = inject(CartEvents);
  private readonly logger = inject(Logger);

  /** Answers a way into the cart that can be tried again: what has succeeded is not done twice. */
  prepareOrder(project: ProjectModel): () => Promise<void> {
    const toOrder = shareSuccess(() => this.orderedProjectMapper.toOrder(project));
    const createCopy = shareSuccess(async () =>
      this.projectService.createProjectForShoppingCart(withoutDevicePaths(await toOrder())),
    );
    const sendPreview = shareSuccess(async () =>
      this.sendPreview(await toOrder(), (await createCopy()).id),
    );
    return async () => {
      const ordered = await toOrder();
      const { id } = await createCopy();
      await sendPreview();
      await this.uploadResources(ordered, id);
      await this.projectService.addToShoppingCart(id, 1);
      this.cartEvents.trackAdded(ordered);
    };
  }

  /** The cart can do without a picture. */
  private async sendPreview(project: ProjectModel, cartProjectId: string): Promise<void> {
    try {
      await this.shoppingCartPreviewUpload.uploadPreview(project, cartProjectId);
    } catch (error) {
      this.logger.error(this, 'failed to upload shopping cart preview image', error);
    }
  }

  /** The shop's copy does not know where photos lie on this device. */
  private async uploadResources(project: ProjectModel, cartProjectId: string): Promise<void> {
    const product = await this.productDataRepository.getProduct(project.productKey);
    const resources = await this.resourcesToUploadService.getAllResources(project, product);
    await this.shownUpload.upload({
      images: await this.resourceUploadService.getMissingResources(cartProjectId, resources),
      uploadForProjectId: cartProjectId,
      resumeToProjectId: project.id,
      purpose: SavePurpose.SHOPPINGCART,
    });
  }
}
