import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { AutomaticModeShoppingCartService } from '@/projects/contracts/automatic-mode-shopping-cart-service';
import { hasActiveProjectGuard, unsavedChangesGuard } from '@/projects/open-project/project-guards';
import { PrintPreviewProvider } from '@/rendering/print-preview/print-preview-provider';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { PhotobookShoppingCartService } from './checkout/photobook-shopping-cart-service';
import { PhotobookPrintPreview } from './print-preview/photobook-print-preview';
import { PhotobookRegistration } from './project/photobook-registration';

const enterPhotobook: CanActivateFn = () => {
  inject(PhotobookRegistration).setProjectStore();
  return true;
};

export const photobookRoutes: Routes = [
  {
    path: '',
    canActivate: [enterPhotobook, hasActiveProjectGuard],
    canDeactivate: [unsavedChangesGuard],
    providers: [
      { provide: AutomaticModeShoppingCartService, useExisting: PhotobookShoppingCartService },
    ],
    children: [
      {
        path: RouteNames.ImageDetail,
        loadChildren: async () =>
          (await import('./image-detail/photobook-image-detail-routes')).overviewImageDetailRoutes,
      },
      {
        path: RouteNames.StructureEditor,
        loadChildren: async () =>
          (await import('./structure-editor/structure-editor-routes')).structureEditorRoutes,
      },
      {
        path: RouteNames.DesignSettings,
        loadChildren: async () =>
          (await import('./design-settings/design-settings-routes')).designSettingsRoutes,
        data: { sidebarMode: SidebarMode.PHOTOBOOK_OVERVIEW },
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
        providers: [{ provide: PrintPreviewProvider, useExisting: PhotobookPrintPreview }],
        loadComponent: async () =>
          (await import('@/rendering/print-preview/print-preview')).PrintPreviewComponent,
      },
      {
        path: '',
        loadChildren: async () => (await import('./overview/overview-routes')).overviewRoutes,
      },
    ],
  },
];
