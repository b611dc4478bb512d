import type { Type } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { PrintPreviewProvider } from '@/rendering/print-preview/print-preview-provider';
import { AutomaticModeShoppingCartService } from '../contracts/automatic-mode-shopping-cart-service';
import { hasActiveProjectGuard, unsavedChangesGuard } from '../current-project/project-guards';

interface PagedProjectScreens {
  /** Registers the project as the open one. */
  readonly enter: CanActivateFn;
  readonly shoppingCartService: Type<AutomaticModeShoppingCartService>;
  readonly printPreview: Type<PrintPreviewProvider>;
  /** Beside those that all have. */
  readonly screens: Routes;
}

/** All that is shown of an open book or calendar. */
export function pagedProjectRoutes(project: PagedProjectScreens): Routes {
  const { enter, shoppingCartService, printPreview, screens } = project;
  return [
    {
      path: '',
      canActivate: [enter, hasActiveProjectGuard],
      canDeactivate: [unsavedChangesGuard],
      providers: [{ provide: AutomaticModeShoppingCartService, useExisting: shoppingCartService }],
      children: [
        {
          path: RouteNames.ChangeFormat,
          loadComponent: async () =>
            (await import('../change-format/automatic-mode-change-product'))
              .AutomaticModeChangeProductComponent,
        },
        {
          path: RouteNames.BleedInfo,
          loadComponent: async () =>
            (await import('@/ui/user-support/bleed-info')).BleedInfoComponent,
        },
        {
          path: RouteNames.PrintPreview,
          providers: [{ provide: PrintPreviewProvider, useExisting: printPreview }],
          loadComponent: async () =>
            (await import('@/rendering/print-preview/print-preview')).PrintPreviewComponent,
        },
        ...screens,
      ],
    },
  ];
}
