import type { Provider } from '@angular/core';
import { AppEntryPointService } from '@/backend/navigation/app-entry-point-service';
import { CartVisits } from '@/backend/navigation/cart-visits';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { NotedCartVisits } from './checkout/noted-cart-visits';
import { AutosavePersistenceApi } from './contracts/autosave-persistence-api';
import { ProjectQuery } from './contracts/project-query';
import { PROJECT_REENTRY_HANDLER } from './contracts/project-reentry-handler';
import { ShouldSaveProjectBeforeCheckoutService } from './contracts/should-save-project-before-checkout-service';
import { PROJECT_CRUD_HANDLER, PROJECT_SAVE_HANDLER } from './contracts/storage-place';
import { ActiveProjectQueryBridge } from './current-project/active-project-query-bridge';
import { NativeProjectPersistenceApi } from './device/native-project-persistence-api';
import { provideEntries } from './entries/provide-entries';
import { provideManualDesigns } from './manual-designs/provide-manual-designs';
import { providePagedProjects } from './paged-projects/provide-paged-projects';
import { MobileAppEntrypointService } from './start/mobile-app-entrypoint-service';
import { MobileUploadSaveDecisionService } from './upload/device/mobile-upload-save-decision-service';

/** Where projects are kept and how they are found again; products add what they know of theirs. */
export function provideProjects(): Provider[] {
  return [
    { provide: ProjectQuery, useExisting: ActiveProjectQueryBridge },
    { provide: AppEntryPointService, useExisting: MobileAppEntrypointService },
    { provide: CartVisits, useExisting: NotedCartVisits },
    { provide: AutosavePersistenceApi, useExisting: NativeProjectPersistenceApi },
    {
      provide: ShouldSaveProjectBeforeCheckoutService,
      useExisting: MobileUploadSaveDecisionService,
    },
    providePagedProjects(),
    provideManualDesigns(),
    provideEntries(
      PROJECT_CRUD_HANDLER,
      async () => (await import('./device/local-project-crud-handler')).LocalProjectCrudHandler,
    ),
    provideEntries(
      PROJECT_SAVE_HANDLER,
      async () => (await import('./device/local-project-save-handler')).LocalProjectSaveHandler,
    ),
    provideEntries(PROJECT_REENTRY_HANDLER, {
      supports: (purpose) => purpose === SavePurpose.SHOPPINGCART,
      load: async () => (await import('./checkout/cart-resumption')).CartResumption,
    }),
  ];
}
