import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { productRoutes } from '@/products/product-routes';
import { DashboardComponent } from './shell/dashboard';

export const dashboardRoutes: Routes = [
  {
    path: '',
    component: DashboardComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: RouteNames.Category },
      {
        path: RouteNames.SavedProjects,
        loadComponent: async () =>
          (await import('./saved-projects/saved-projects')).SavedProjectsComponent,
      },
      ...productRoutes,
    ],
  },
];
