import { inject, Injectable } from '@angular/core';
import { hasErrorCode, hasStatus } from '@/backend/http/backend-failure';
import { ProjectService } from '@/backend/rest/project-service';
import { isCancellation } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import type { ProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { ResourcesToUploadService } from '../mapping/resources-to-upload-service';
import { ShoppingCartPreviewUpload } from '../upload/cart-preview/shopping-cart-preview-upload';
import { MobileUploadService } from '../upload/device/mobile-upload-service';
import { ShownUpload } from '../upload/shown-upload';
import { DrawingMarks } from '../upload/drawing-marks';
import { withoutDevicePaths } from '../upload/without-device-paths';
import { CartEvents } from './cart-events';
import { CheckoutFailures, PROJECT_ORDERED } from './checkout-failures';
import { OrderedProjectMapper } from './ordered-project-mapper';
import { PriceCheck } from './price-check';
import { isPrintedAlike } from './printed-content';
import { type Order, UnfinishedOrders } from './unfinished-orders';

/** What happens in the shop until a project lies in the cart. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectCheckoutService')
export class ProjectCheckoutService {
  private readonly projectService = inject(ProjectService);
  private readonly orderedProjectMapper = inject(OrderedProjectMapper);
  private readonly resourcesToUploadService = inject(ResourcesToUploadService);
  private readonly resourceUploadService = inject(MobileUploadService);
  private readonly shownUpload = inject(ShownUpload);
  private readonly shoppingCartPreviewUpload = inject(ShoppingCartPreviewUpload);
  private readonly drawingMarks = inject(DrawingMarks);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly cartEvents = inject(CartEvents);
  private readonly checkoutFailures = inject(CheckoutFailures);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly priceCheck = inject(PriceCheck);
  private readonly logger = inject(Logger);
  /** The last one whose picture the shop has. */
  private picturedCopy: string | undefined;

  /**
   * May be tried again, also later, by another tap on the cart or after a reload: as long as the
   * project is the same, what has succeeded is not done twice.
   */
  async orderProject(project: ProjectModel): Promise<void> {
    const printed = await this.orderedProjectMapper.toOrder(project);
    // The shop keeps no copy for ever, and whoever had to sign in may be another customer.
    await this.putIntoCart(printed).catch((error: unknown) => {
      if (!hasStatus(error, 404)) throw error;
      return this.putIntoCart(printed);
    });
  }

  private async putIntoCart(printed: ProjectModel): Promise<void> {
    const known = await this.findOrder(printed);
    const cartProjectId = known?.cartProjectId ?? (await this.createCopy(printed));
    try {
      await this.orderCopy(printed, cartProjectId);
    } catch (error) {
      const isOver = hasStatus(error, 404) || hasErrorCode(error, PROJECT_ORDERED);
      if (isOver) await this.unfinishedOrders.forgetCopy(printed.id, cartProjectId);
      throw error;
    }
    if (!known?.isInCart) this.cartEvents.trackAdded(printed);
  }

  /** Answers nothing when the shop has no copy of the project as it is now. */
  private async findOrder(printed: ProjectModel): Promise<Order | undefined> {
    const order = await this.unfinishedOrders.orderOf(printed.id);
    if (!order) return undefined;
    if (await this.isSamePiece(order.project, printed)) return order;
    const { cartProjectId, isSent, isInCart } = order;
    if (cartProjectId && isSent && !isInCart) await this.takeOutOfCart(cartProjectId);
    return undefined;
  }

  /** Earlier builds have noted a project as it was saved. */
  private async isSamePiece(noted: ProjectModel, printed: ProjectModel): Promise<boolean> {
    if (noted.productKey !== printed.productKey) return false;
    return isPrintedAlike(await this.orderedProjectMapper.toOrder(noted), printed);
  }

  /** The shop's copy is what will be printed. */
  private async createCopy(printed: ProjectModel): Promise<string> {
    const copy = await this.drawingMarks.mark(withoutDevicePaths(printed));
    const { id } = await this.projectService.createProjectForShoppingCart(copy);
    return id;
  }

  private async orderCopy(printed: ProjectModel, cartProjectId: string): Promise<void> {
    const price = await this.priceCheck.priceOf(printed);
    await this.unfinishedOrders.keep(printed, cartProjectId, price);
    await this.sendPicture(printed, cartProjectId);
    await this.uploadResources(printed, cartProjectId);
    // Where the line has broken before, it may have lost the picture alone.
    await this.sendPicture(printed, cartProjectId);
    await this.unfinishedOrders.noteSent(printed.id);
    await this.projectService.addToShoppingCart(cartProjectId, 1);
  }

  /** It may have come there without an answer, and the customer would pay for both. */
  private async takeOutOfCart(cartProjectId: string): Promise<void> {
    try {
      await this.projectService.deleteProject(cartProjectId);
    } catch (error) {
      if (hasStatus(error, 404)) return;
      const triesAgain = await this.checkoutFailures.askAboutEarlierVersion(error);
      if (triesAgain) await this.takeOutOfCart(cartProjectId);
    }
  }

  /** The cart can do without a picture. */
  private async sendPicture(project: ProjectModel, cartProjectId: string): Promise<void> {
    if (this.picturedCopy === cartProjectId) return;
    try {
      await this.shoppingCartPreviewUpload.uploadPreview(project, cartProjectId);
      this.picturedCopy = cartProjectId;
    } catch (error) {
      if (isCancellation(error)) throw error;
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
