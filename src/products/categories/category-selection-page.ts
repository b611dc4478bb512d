import { Component, type ElementRef, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, switchMap } from 'rxjs';
import { DeviceBackService } from '@/core/dom/device-back';
import { DASHBOARD_TAB_LINKS, RouteNames } from '@/core/routes';
import { LogoWithName } from '@/ui/controls/labels/logo-with-name';
import { TabLinks } from '@/ui/controls/tabs/tab-links';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IsDisplay } from '@/ui/display/is-display';
import { IconBack } from '@/ui/icons/arrow-icons';
import { IconSidebar } from '@/ui/icons/design-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import type { ProductCategory, ProductGroup } from '../catalogue/catalogue-model';
import { ProductCategorySelectionAction } from '../selection/product-category-selection-action';
import { addressBelowRoute$ } from './address-below-route';
import { BackButton } from './back-button';
import { MoreProduct } from './more-product';
import { ProductCategoryList } from './product-category-list';

/** The shop window: one category at a time, down to the product groups. */
@Component({
  selector: 'lv-category-selection-page',
  imports: [
    BackButton,
    IconBack,
    IconSidebar,
    IsDisplay,
    LogoWithName,
    MoreProduct,
    NavbarActionV2,
    NavbarTitle,
    NavbarV2,
    ProductCategoryList,
    TabLinks,
    TakesLostFocus,
    TranslatePipe,
  ],
  templateUrl: './category-selection-page.html',
  styleUrl: './category-selection-page.css',
})
export class CategorySelectionPage {
  private readonly router = inject(Router);
  private readonly activeRoute = inject(ActivatedRoute);
  private readonly sidebarPersistor = inject(SidebarPersistor);
  private readonly categorySelection = inject(ProductCategorySelectionAction);
  private readonly content = viewChild<ElementRef<HTMLElement>>('content');

  protected readonly mobileTabLinks = DASHBOARD_TAB_LINKS;
  protected readonly selection = toSignal(
    addressBelowRoute$(this.router, RouteNames.Category).pipe(
      switchMap((path) => this.categoryAt$(path)),
    ),
  );

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.navigateBack());
  }

  protected onSidebarOpen(): void {
    this.sidebarPersistor.openSidebar();
  }

  protected async onCategoryClicked({ displayInfo }: ProductCategory): Promise<void> {
    this.beginAtTop();
    await this.categorySelection.handleCategorySelected(displayInfo.name, this.activeRoute);
  }

  protected async onProductGroupClicked(group: ProductGroup): Promise<void> {
    this.beginAtTop();
    await this.categorySelection.handleProductGroupSelected(group, [
      RouteNames.Dashboard,
      RouteNames.ProductConfiguration,
    ]);
  }

  protected async navigateBack(): Promise<void> {
    this.beginAtTop();
    if (this.categorySelection.getCategoryNameStack().length > 1) {
      await this.categorySelection.navigateBack(this.activeRoute);
    } else {
      this.categorySelection.popCategoryNameStack();
      await this.router.navigate([RouteNames.Dashboard]);
    }
  }

  private categoryAt$(path: string) {
    return this.categorySelection.initFromUrlPathIfNeeded$(path).pipe(
      catchError(() => {
        void this.router.navigate([RouteNames.NotFound], { replaceUrl: true });
        return EMPTY;
      }),
    );
  }

  /** The keyboard goes on from there, too: the card that had the focus is about to go. */
  private beginAtTop(): void {
    const content = this.content()?.nativeElement;
    content?.scrollTo({ top: 0 });
    content?.focus({ preventScroll: true });
  }
}
