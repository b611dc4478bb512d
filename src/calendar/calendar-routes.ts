import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { AutomaticModeShoppingCartService } from '@/projects/contracts/automatic-mode-shopping-cart-service';
import { hasActiveProjectGuard, unsavedChangesGuard } from '@/projects/open-project/project-guards';
import { PrintPreviewProvider } from '@/rendering/print-preview/print-preview-provider';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { CalendarShoppingCartService } from './checkout/calendar-shopping-cart-service';
import { CalendarPredefinedDesignSettingsActions } from './predefined-designs/calendar-predefined-design-settings-actions';
import { CalendarPrintPreview } from './print-preview/calendar-print-preview';
import { CalendarRegistration } from './project/calendar-registration';

const enterCalendar: CanActivateFn = () => {
  inject(CalendarRegistration).setProjectStore();
  // An opened calendar comes without them.
  void inject(CalendarPredefinedDesignSettingsActions).loadResources();
  return true;
};

export const calendarRoutes: Routes = [
  {
    path: '',
    canActivate: [enterCalendar, hasActiveProjectGuard],
    canDeactivate: [unsavedChangesGuard],
    providers: [
      { provide: AutomaticModeShoppingCartService, useExisting: CalendarShoppingCartService },
    ],
    children: [
      {
        path: RouteNames.StructureEditor,
        loadChildren: async () =>
          (await import('./structure-editor/calendar-structure-editor-routes'))
            .calendarStructureEditorRoutes,
      },
      {
        path: RouteNames.ImageDetail,
        loadChildren: async () =>
          (await import('./image-detail/calendar-image-detail-routes')).overviewImageDetailRoutes,
      },
      {
        path: RouteNames.DesignSettings,
        loadChildren: async () =>
          (await import('./design-settings/design-settings-routes')).designSettingsRoutes,
        data: { sidebarMode: SidebarMode.CALENDAR_OVERVIEW },
      },
      {
        path: RouteNames.ChangeFormat,
        loadComponent: async () =>
          (await import('@/projects/change-format/automatic-mode-change-product'))
            .AutomaticModeChangeProductComponent,
      },
      {
        path: RouteNames.BleedInfo,
        loadComponent: async () =>
          (await import('@/ui/user-support/bleed-info')).BleedInfoComponent,
      },
      {
        path: RouteNames.PrintPreview,
        providers: [{ provide: PrintPreviewProvider, useExisting: CalendarPrintPreview }],
        loadComponent: async () =>
          (await import('@/rendering/print-preview/print-preview')).PrintPreviewComponent,
      },
      {
        path: '',
        loadChildren: async () =>
          (await import('./overview/calendar-overview-routes')).calendarOverviewRoutes,
      },
    ],
  },
];
