import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { RouteNames } from '@/core/routes';
import { assertDefined } from '@/core/util/assertions';
import type { ProjectModel } from '@/model/project/stored-project';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { PortalService } from '@/ui/portal/portal-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { SKIP_SAVE } from '../current-project/open-project-session';
import { ProjectAutosaver } from '../current-project/project-autosaver';
import { markAsSaved } from '../saving/saved-content';
import { CheckoutFailures } from './checkout-failures';
import { PriceCheck } from './price-check';
import { isPrintedAlike } from './printed-content';
import { ProjectCheckoutService } from './project-checkout-service';
import { UnfinishedOrders } from './unfinished-orders';

/** Takes the open project into the shop's cart, and closes it where the cart takes its place. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ShoppingCartProjectUploadService')
export class ShoppingCartProjectUploadService {
  private readonly projectCheckoutService = inject(ProjectCheckoutService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly priceCheck = inject(PriceCheck);
  private readonly checkoutFailures = inject(CheckoutFailures);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly autosaver = inject(ProjectAutosaver);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly navigationService = inject(NavigationService);
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);
  private readonly logger = inject(Logger);

  /**
   * `ordered` may lack what the open project keeps, which is why that one is saved. A tap on the cart
   * joins an order that goes on after a reload, or the project would lie in the cart twice.
   */
  readonly uploadProject = singleFlight((ordered: ProjectModel, savesFirst: boolean) =>
    this.takeToCart(ordered, savesFirst),
  );

  private async takeToCart(ordered: ProjectModel, savesFirst: boolean): Promise<void> {
    const { current: project } = this.openProjectHolder;
    assertDefined(project, 'There is no open project to order');
    const before = await project.toStored();
    let isInCart = false;
    let isCartShown = false;
    try {
      isInCart = await waitCovered(this.portalService, () =>
        this.order(project, ordered, savesFirst),
      );
      if (isInCart) isCartShown = await this.showCart();
    } finally {
      const projectId = project.projectId();
      // Whoever has not seen the cart may tap on it again.
      if (projectId && isCartShown) await this.unfinishedOrders.forget(projectId);
      else if (projectId) await this.unfinishedOrders.rest(projectId, isInCart);
      const staysOpen = !isInCart || this.platformInformationService.isWeb();
      // A leave guard may wait for the very action that has called us, so we answer first.
      void (staysOpen ? this.goOnWith(project) : this.close(project, before));
    }
  }

  private async order(
    project: OpenProject,
    ordered: ProjectModel,
    savesFirst: boolean,
  ): Promise<boolean> {
    await this.unfinishedOrders.begin(ordered, await this.priceCheck.priceOf(ordered));
    const identity = savesFirst ? await saveWhole(project) : ordered;
    if (!identity) return false;
    this.autosaver.stop();
    await this.keepForResumption(project);
    const { id, name, contentVersion } = identity;
    return untilDone(
      () => this.projectCheckoutService.orderProject({ ...ordered, id, name, contentVersion }),
      (failure) => this.checkoutFailures.askForRetry(failure),
    );
  }

  /** After a reload the upload goes on with what is stored. */
  private async keepForResumption(project: OpenProject): Promise<void> {
    try {
      const stored = await project.toStored();
      const autosave = project.isDirty() ? stored : markAsSaved(stored);
      await this.autosavePersistenceApi.createAutosave(autosave);
    } catch (error) {
      this.logger.warn(this, 'failed to autosave before the upload', error);
    }
  }

  private showCart(): Promise<boolean> {
    return untilDone(
      async () => {
        const isShown = await this.navigationService.redirectToCheckoutWithLoginDialog();
        if (!isShown) throw new Error('The page of the cart has not opened');
      },
      (failure) => this.checkoutFailures.askToShowCartAgain(failure),
    );
  }

  private async goOnWith(project: OpenProject): Promise<void> {
    const projectId = project.projectId();
    // The next start would offer work that has been saved.
    const isSaved = !project.isDirty();
    if (projectId && isSaved) await this.autosavePersistenceApi.deleteAutosave(projectId);
    this.autosaver.start();
  }

  /** Photos can still come in during the upload, and are neither ordered nor saved then. */
  private async close(project: OpenProject, before: ProjectModel): Promise<void> {
    const projectId = project.projectId();
    const queryParams = { [SKIP_SAVE]: true };
    try {
      const hasGrown = project.isDirty() && !isPrintedAlike(before, await project.toStored());
      if (hasGrown) return await this.goOnWith(project);
      const hasLeft = await this.router.navigate([RouteNames.Dashboard], { queryParams });
      if (hasLeft && projectId) return await this.autosavePersistenceApi.deleteAutosave(projectId);
    } catch (error) {
      this.logger.error(this, 'failed to close the ordered project', error);
    }
    this.autosaver.start();
  }
}

async function saveWhole(project: OpenProject): Promise<ProjectModel | undefined> {
  const result = await project.save();
  const isSaved = result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
  return isSaved ? result.value.savedProject : undefined;
}

/** Answers false when the customer does not want another try. */
async function untilDone(
  work: () => Promise<void>,
  askForRetry: (failure: unknown) => Promise<boolean>,
): Promise<boolean> {
  for (;;) {
    try {
      await work();
      return true;
    } catch (failure) {
      if (!(await askForRetry(failure))) return false;
    }
  }
}
