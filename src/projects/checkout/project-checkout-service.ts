import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import { hasStatus } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import { SavePurpose } from '@/core/enums';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { deepEqual } from '@/core/util/equality';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ResourceUploadService } from '../contracts/resource-upload-service';
import { ResourcesToUploadService } from '../mapping/resources-to-upload-service';
import { ShoppingCartPreviewUpload } from '../upload/cart-preview/shopping-cart-preview-upload';
import { ShownUpload } from '../upload/shown-upload';
import { withoutDevicePaths } from '../upload/without-device-paths';
import { CartEvents } from './cart-events';
import { OrderedProjectMapper } from './ordered-project-mapper';

interface Order {
  readonly project: ProjectModel;
  /** The shop's copy, which will be printed. */
  cartProjectId?: string | undefined;
}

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

  private unfinished: Order | undefined;

  /**
   * May be tried again, also later and by another tap on the cart: as long as the project is the
   * same, what has succeeded is not done twice.
   */
  async orderProject(project: ProjectModel): Promise<void> {
    const order = this.unfinishedOrderOf(project);
    const printed = await this.orderedProjectMapper.toOrder(project);
    try {
      order.cartProjectId ??= await this.createCopy(printed);
      await this.uploadResources(printed, order.cartProjectId);
      await this.projectService.addToShoppingCart(order.cartProjectId, 1);
    } catch (error) {
      // Another customer may have signed in, who does not have the copy.
      if (hasStatus(error, 404)) order.cartProjectId = undefined;
      throw error;
    }
    this.unfinished = undefined;
    this.cartEvents.trackAdded(printed);
  }

  private unfinishedOrderOf(project: ProjectModel): Order {
    const { unfinished } = this;
    if (unfinished && isSame(unfinished.project, project)) return unfinished;
    this.unfinished = { project };
    return this.unfinished;
  }

  private async createCopy(project: ProjectModel): Promise<string> {
    const copy = await this.projectService.createProjectForShoppingCart(
      withoutDevicePaths(project),
    );
    await this.sendPreview(project, copy.id);
    return copy.id;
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

function isSame(one: ProjectModel, other: ProjectModel): boolean {
  return deepEqual(omit(one, ['lastModifiedDate']), omit(other, ['lastModifiedDate']));
}
