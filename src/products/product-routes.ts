import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { ToastService } from '@/ui/toast/toast-service';

/** A screen that reads the rest of its address itself, and stays while that changes. */
const anyDeeperPath: Routes = [{ path: '**', children: [] }];

/** The screens that stand inside the dashboard. */
export const productRoutes: Routes = [
  {
    path: RouteNames.Category,
    loadComponent: async () =>
      (await import('./categories/category-selection-page')).CategorySelectionPage,
    children: anyDeeperPath,
  },
  {
    path: RouteNames.ProductConfiguration,
    loadComponent: async () =>
      (await import('./configuration/product-configuration')).ProductConfigurationComponent,
    children: anyDeeperPath,
  },
  {
    path: RouteNames.CreateProductMode,
    loadComponent: async () =>
      (await import('./design-mode/product-edit-mode-selection')).ProductEditModeSelectionComponent,
    children: anyDeeperPath,
  },
];

/** The screens that stand on their own. */
export const productInformationRoutes: Routes = [
  {
    path: `${RouteNames.ProductInformation}/:id`,
    loadComponent: async () =>
      (await import('./information/product-information')).ProductInformation,
  },
  {
    path: RouteNames.NotFound,
    redirectTo: () => {
      inject(ToastService).translateAndDisplayMessage('PRODUCTS.PLACE_IS_GONE');
      return `/${RouteNames.Dashboard}/${RouteNames.Category}`;
    },
  },
];
