import { Location } from '@angular/common';
import { effect, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { ToastService } from '@/ui/toast/toast-service';
import { ProductDataRepository } from '../catalogue/product-data-repository';
import { ProductGroupRepository } from '../catalogue/product-group-repository';
import { addressBelowRoute$ } from '../categories/address-below-route';
import { OfferedEditModesQuery } from '../design-mode/offered-edit-modes-query';
import { ProductCategorySelectionAction } from '../selection/product-category-selection-action';
import { DesignNowAction } from './design-now-action';
import { ProductOnShow } from './product-on-show';

/** Shows what the address names, and lets the address name what is on show. */
@Injectable()
export class ConfigurationAddress {
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly failureNotice = inject(FailureNotice);
  private readonly toastService = inject(ToastService);
  private readonly onShow = inject(ProductOnShow);
  private readonly designNowAction = inject(DesignNowAction);
  private readonly categorySelection = inject(ProductCategorySelectionAction);
  private readonly offeredEditModesQuery = inject(OfferedEditModesQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);

  constructor() {
    addressBelowRoute$(this.router, RouteNames.ProductConfiguration)
      .pipe(takeUntilDestroyed())
      .subscribe((path) => this.open(path));
    effect(() => this.follow(this.onShow.product()?.key));
    effect(() => {
      if (!this.onShow.isReplaced()) return;
      this.toastService.translateAndDisplayMessage('PRODUCTS.IS_GONE');
    });
  }

  async leave(): Promise<void> {
    const categories = [RouteNames.Dashboard, RouteNames.Category];
    const hasLeft = await this.categorySelection.navigateBackWithRouteChange(categories);
    // An address from outside may name a product and no way to it.
    if (!hasLeft) await this.router.navigate(categories);
  }

  private open(path: string): void {
    // The photo selection leads back without a path, to the group that was left.
    if (path) this.categorySelection.initFromUrlPathIfNeeded$(path);
    const { queryParamMap } = this.router.parseUrl(this.router.url);
    const productId = queryParamMap.get('productId') ?? '';
    const productGroup = this.productGroupRepository.getProductGroupByProductOptional(productId);
    if (productGroup) this.onShow.show({ productGroup, product: { key: productId } });
    else this.openGroup();
    if (queryParamMap.has('toImageSelection')) {
      void this.failureNotice.watch(() => this.createProjectAtOnce());
    }
  }

  private openGroup(): void {
    const groupId = this.categorySelection.getCategoryNameStack().at(-1) ?? '';
    const group = this.productGroupRepository.getProductGroupOptional(groupId);
    if (group) this.onShow.showGroup(group);
  }

  private async createProjectAtOnce(): Promise<void> {
    const selection = this.onShow.selection();
    if (!selection) return;
    const product = await this.productDataRepository.getProduct(selection.product.key);
    if (!this.offeredEditModesQuery.canBeDesigned(product)) return;
    await this.designNowAction.createProject(product, this.onShow.addOns());
  }

  private follow(productKey: string | undefined): void {
    if (!productKey) {
      void this.router.navigate([RouteNames.NotFound], { replaceUrl: true });
      return;
    }
    const [path = ''] = this.location.path().split('?');
    this.location.replaceState(path, `productId=${encodeURIComponent(productKey)}`);
  }
}
