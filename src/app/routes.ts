import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { informationRoutes } from '@/dashboard/information/information-routes';
import { ProjectType } from '@/model/project/project-kinds';
import { productInformationRoutes } from '@/products/product-routes';
import { designerRoutes } from '@/projects/saving/designer-routes';
import { NativeResourceDownloadComponent } from '@/resources/start-screen/native-resource-download';
import { requireStartedShop } from '@/resources/tenants/tenant-router-service';

export const routes: Routes = [
  {
    path: '',
    canActivateChild: [requireStartedShop],
    children: [
      { path: '', pathMatch: 'full', component: NativeResourceDownloadComponent },
      {
        path: RouteNames.TenantSelection,
        loadComponent: async () => {
          const { NativeTenantSelectionComponent } =
            await import('@/resources/tenants/native-tenant-selection');
          return NativeTenantSelectionComponent;
        },
      },
      {
        path: RouteNames.Dashboard,
        loadChildren: async () => (await import('@/dashboard/dashboard-routes')).dashboardRoutes,
      },
      {
        path: RouteNames.LoadImages,
        loadChildren: async () =>
          (await import('@/photos/choosing/new-project/load-images-routes')).loadImagesRoutes,
      },
      {
        path: RouteNames.ImageAnalysis,
        loadChildren: async () => (await import('./image-analysis-routes')).routes,
      },
      {
        path: RouteNames.Photobook,
        loadChildren: designerRoutes(
          { type: 'book', designerMode: 'AUTOMATIC', projectType: ProjectType.PHOTOBOOK },
          async () => (await import('@/photobook/photobook-routes')).photobookRoutes,
        ),
      },
      {
        path: RouteNames.Calendar,
        loadChildren: designerRoutes(
          { type: 'calendar', designerMode: 'AUTOMATIC', projectType: ProjectType.CALENDAR },
          async () => (await import('@/calendar/calendar-routes')).calendarRoutes,
        ),
      },
      {
        path: RouteNames.SinglePhotos,
        loadChildren: designerRoutes(
          { type: 'photos', designerMode: 'AUTOMATIC', projectType: ProjectType.SINGLEPHOTO },
          async () => (await import('@/single-photos/single-photos-routes')).singlePhotosRoutes,
        ),
      },
      {
        path: RouteNames.ManualMode,
        loadChildren: designerRoutes(
          { type: 'page-based', designerMode: 'MANUAL' },
          async () => (await import('@/manual-mode/lifecycle/manual-mode-routes')).manualModeRoutes,
        ),
      },
      ...informationRoutes,
      ...productInformationRoutes,
    ],
  },
];
