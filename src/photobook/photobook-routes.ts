import { inject } from '@angular/core';
import type { CanActivateFn } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { pagedProjectRoutes } from '@/projects/paged-projects/paged-project-routes';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { PhotobookShoppingCartService } from './checkout/photobook-shopping-cart-service';
import { PhotobookPrintPreview } from './print-preview/photobook-print-preview';
import { PhotobookRegistration } from './project/photobook-registration';

const enterPhotobook: CanActivateFn = () => {
  inject(PhotobookRegistration).setProjectStore();
  return true;
};

export const photobookRoutes = pagedProjectRoutes({
  enter: enterPhotobook,
  shoppingCartService: PhotobookShoppingCartService,
  printPreview: PhotobookPrintPreview,
  screens: [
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
      path: '',
      loadChildren: async () => (await import('./overview/overview-routes')).overviewRoutes,
    },
  ],
});
