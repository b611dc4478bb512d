import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, model } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { RouteNames } from '@/core/routes';
import { stripKnownPathPrefix } from '@/core/util/texts';
import { ProductCategoryRepository } from '@/products/catalogue/product-category-repository';
import { ProductCategorySelectionAction } from '@/products/selection/product-category-selection-action';
import {
  CATEGORY_ROUTE,
  type DashboardNavLink,
  findActiveLink,
  productLinks,
  projectLinks,
} from './dashboard-nav-links';

@Component({
  selector: 'lv-desktop-dashboard-side-navigation',
  imports: [NgTemplateOutlet, TranslatePipe],
  templateUrl: './desktop-dashboard-side-navigation.html',
  styleUrl: './desktop-dashboard-side-navigation.css',
})
export class DesktopDashboardSideNavigation {
  private readonly router = inject(Router);
  private readonly productCategorySelectionAction = inject(ProductCategorySelectionAction);

  readonly activeLink = model('PRODUCTS.TITLE');

  protected readonly appVersion = inject(VersionApi).appVersion.toString();
  protected readonly navLinks: readonly DashboardNavLink[] = [
    projectLinks(inject(PlatformInformationService).isWeb()),
    productLinks(inject(ProductCategoryRepository).getRootCategory()),
  ];

  constructor() {
    this.markLinkOf(this.router.url);
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(({ urlAfterRedirects }) => this.markLinkOf(urlAfterRedirects));
  }

  protected async open({ title, route, fragment, isProductHierarchyRoute }: DashboardNavLink) {
    this.activeLink.set(title);
    if (!isProductHierarchyRoute) {
      const part = fragment === undefined ? {} : { fragment };
      // A part of the same screen is shown again, though the address stays.
      await this.router.navigate([...route], { ...part, onSameUrlNavigation: 'reload' });
      return;
    }
    const path = stripKnownPathPrefix(route.map(encodeURIComponent).join('/'), [
      RouteNames.Category,
    ]);
    await this.productCategorySelectionAction.navigateToCategoryUrlPath(path, CATEGORY_ROUTE);
  }

  private markLinkOf(url: string): void {
    const link = findActiveLink(this.navLinks, this.router.parseUrl(url));
    if (link) this.activeLink.set(link.title);
  }
}
