import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { pagedProjectRoutes } from '@/projects/paged-projects/paged-project-routes';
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

export const calendarRoutes = pagedProjectRoutes({
  enter: enterCalendar,
  shoppingCartService: CalendarShoppingCartService,
  printPreview: CalendarPrintPreview,
  screens: [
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
      path: '',
      loadChildren: async () =>
        (await import('./overview/calendar-overview-routes')).calendarOverviewRoutes,
    },
  ],
});
