import { imageAnalysisRoutes } from '@/analysis/screens/analysis-routes';
import { RouteNames } from '@/core/routes';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';

/** The analysis stands below the screens that it shows beside itself. */
export const routes = imageAnalysisRoutes({
  sidebar: DesktopWebSidebar,
  /** `path` is the main route of the product. */
  designSettings: [
    {
      path: RouteNames.Photobook,
      loadChildren: async () =>
        (await import('@/photobook/design-settings/design-settings-routes')).designSettingsRoutes,
      data: { isAnalysisMode: true, sidebarMode: SidebarMode.PHOTOBOOK_IMAGE_ANALYSIS },
    },
    {
      path: RouteNames.Calendar,
      loadChildren: async () =>
        (await import('@/calendar/design-settings/design-settings-routes')).designSettingsRoutes,
      data: { isAnalysisMode: true, sidebarMode: SidebarMode.CALENDAR_IMAGE_ANALYSIS },
    },
  ],
});
