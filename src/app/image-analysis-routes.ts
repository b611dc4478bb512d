import { imageAnalysisRoutes } from '@/analysis/screens/analysis-routes';
import { DesktopWebSidebar } from '@/dashboard/web-sidebar/desktop-web-sidebar';

/** The analysis stands below the screens that it shows beside itself. */
export const routes = imageAnalysisRoutes({
  sidebar: DesktopWebSidebar,
  /** Books and calendars add theirs here: `path` is their main route. */
  designSettings: [],
});
