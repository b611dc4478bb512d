import type { Provider } from '@angular/core';
import { LOGOUT_PROJECT_HANDLER } from '@/backend/session/user-logout-actions';
import { SavePurpose } from '@/core/platform-services/redirect-to-screen-api';
import { hasContent, isCloudImage } from '@/model/project/cloud-marks';
import { provideLazyImageProvider } from '@/photos/images/lazy-image-provider';
import { isUrlImage } from '@/photos/images/url-image';
import { provideOnPostResourceDownload } from '@/platform/startup/designer-on-post-resource-download';
import { PRE_AUTOSAVE_OPEN_HANDLER } from '../contracts/pre-autosave-open-handler';
import { PROJECT_REENTRY_HANDLER } from '../contracts/project-reentry-handler';
import { PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION } from '../contracts/project-to-frontend-mapper';
import {
  CLOUD_SAVED_PROJECTS_LIST_ACTIONS,
  CLOUD_SAVED_PROJECTS_LIST_QUERY,
} from '../contracts/saved-projects-list';
import { PROJECT_CRUD_HANDLER, PROJECT_SAVE_HANDLER } from '../contracts/storage-place';
import { provideEntries } from '../entries/provide-entries';
import { CloudProjectLogoutHandler } from './cloud-project-logout-handler';
import {
  CloudSavedProjectsListActions,
  CloudSavedProjectsListQuery,
} from './list/cloud-saved-projects-list';

const imageProviders = () => import('./images/cloud-image-provider');

/** The customer's account as a place where projects are kept. */
export function provideCloudProjects(): Provider[] {
  return [
    provideOnPostResourceDownload(CloudSavedProjectsListActions),
    { provide: CLOUD_SAVED_PROJECTS_LIST_QUERY, useExisting: CloudSavedProjectsListQuery },
    { provide: CLOUD_SAVED_PROJECTS_LIST_ACTIONS, useExisting: CloudSavedProjectsListActions },
    { provide: LOGOUT_PROJECT_HANDLER, useExisting: CloudProjectLogoutHandler, multi: true },
    provideEntries(
      PROJECT_CRUD_HANDLER,
      async () => (await import('./cloud-project-crud-handler')).CloudProjectCrudHandler,
    ),
    provideEntries(
      PROJECT_SAVE_HANDLER,
      async () => (await import('./saving/cloud-project-save-handler')).CloudProjectSaveHandler,
    ),
    provideEntries(PRE_AUTOSAVE_OPEN_HANDLER, {
      // One that never reached the cloud cannot have gone from there.
      supports: ({ contentVersion }) => contentVersion !== 0,
      load: async () => (await import('./cloud-project-open-guard')).CloudProjectOpenGuard,
    }),
    provideEntries(PROJECT_REENTRY_HANDLER, {
      supports: (purpose) => purpose === SavePurpose.CLOUD,
      load: async () => (await import('./saving/cloud-save-resumption')).CloudSaveResumption,
    }),
    provideEntries(PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION, {
      priority: -1,
      supports: hasContent,
      load: async () =>
        (await import('./images/cloud-project-mapper-configuration'))
          .CloudProjectMapperConfiguration,
    }),
    provideLazyImageProvider({
      supports: isUrlImage,
      load: async () => (await imageProviders()).UrlImageProvider,
    }),
    provideLazyImageProvider({
      supports: isCloudImage,
      load: async () => (await imageProviders()).CloudImageProvider,
    }),
  ];
}
