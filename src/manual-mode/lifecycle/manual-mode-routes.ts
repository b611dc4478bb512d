import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import {
  hasActiveProjectGuard,
  unsavedChangesGuard,
} from '@/projects/current-project/project-guards';
import { ManualModeRegistration } from './manual-mode-registration';
import { ManualModeRoot } from './manual-mode-root';

const enterManualMode: CanActivateFn = () => {
  inject(ManualModeRegistration).enter();
  return true;
};

export const manualModeRoutes: Routes = [
  {
    path: '',
    canActivate: [enterManualMode, hasActiveProjectGuard],
    canDeactivate: [unsavedChangesGuard],
    children: [
      {
        path: RouteNames.BleedInfo,
        loadComponent: async () =>
          (await import('@/ui/user-support/bleed-info')).BleedInfoComponent,
      },
      {
        path: RouteNames.MobileEdit,
        loadComponent: async () =>
          (await import('../mobile/editor/manual-mode-edit')).ManualModeEdit,
      },
      {
        path: RouteNames.MobileProductSettings,
        loadComponent: async () =>
          (await import('../mobile/settings/product-settings-screen')).ProductSettingsScreen,
      },
      {
        path: RouteNames.MobileCalendarium,
        loadComponent: async () =>
          (await import('../mobile/settings/calendarium-screen')).CalendariumScreen,
      },
      {
        path: RouteNames.ChangeFormat,
        loadComponent: async () =>
          (await import('./product-change/manual-mode-change-product'))
            .ManualModeChangeProductComponent,
      },
      {
        path: RouteNames.ComponentGroupEditor,
        loadChildren: async () =>
          (await import('../grid-designer/calendarium-editor-routes')).calendariumEditorRoutes,
      },
      { path: '', component: ManualModeRoot },
    ],
  },
];
