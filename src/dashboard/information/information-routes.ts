import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';

/** The screens that the menus lead to, beside the dashboard. */
export const informationRoutes: Routes = [
  {
    path: RouteNames.Settings,
    loadComponent: async () => (await import('./settings')).SettingsComponent,
  },
  {
    path: RouteNames.LegalInformation,
    loadComponent: async () => (await import('./legal-information')).LegalInformationComponent,
  },
  {
    path: RouteNames.UserStatistics,
    loadComponent: async () =>
      (await import('./user-statistics-screen')).UserStatisticsScreenComponent,
  },
  {
    path: RouteNames.LicenseInformation,
    loadChildren: async () => (await import('../licences/license-routes')).licenseRoutes,
  },
];
