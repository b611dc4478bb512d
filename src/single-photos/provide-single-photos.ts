import type { Provider } from '@angular/core';
import { isAutomaticModeProject, isPhotosProjectModel } from '@/model/project/project-guards';
import { ProjectType } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import { isPhotosProduct } from '@/products/catalogue/product-variants';
import { provideProjectCreation } from '@/products/creation/provide-project-creation';
import { POST_SAVE_EVENT_HANDLER } from '@/projects/contracts/post-save-event-handler';
import { PRE_CLOUD_UPLOAD } from '@/projects/contracts/pre-cloud-upload';
import { PROJECT_OPEN_HANDLER } from '@/projects/contracts/project-open-handler';
import { PROJECT_PREVIEW_HANDLER } from '@/projects/contracts/project-preview-handler';
import { PROJECT_TO_BACKEND_MAPPER } from '@/projects/contracts/project-to-backend-mapper';
import { PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION } from '@/projects/contracts/project-to-frontend-mapper';
import { RESOURCE_TO_UPLOAD_HANDLER } from '@/projects/contracts/resource-to-upload-handler';
import { provideEntries } from '@/projects/entries/provide-entries';

const isPrintOrder = (project: ProjectModel) =>
  isPhotosProjectModel(project) && isAutomaticModeProject(project);

const mappers = () => import('./storage/single-photo-project-mappers');

/** What the application knows of prints from the start; their code comes with the first order. */
export function provideSinglePhotos(): Provider[] {
  return [
    provideProjectCreation({
      supportsProduct: isPhotosProduct,
      loadFinalizer: async () =>
        (await import('./creation/single-photo-format-selection-finalizer'))
          .SinglePhotoFormatSelectionFinalizer,
      loadCreator: async () =>
        (await import('./creation/single-photo-project-creator')).SinglePhotoProjectCreator,
    }),
    provideEntries(PROJECT_OPEN_HANDLER, {
      supports: isPrintOrder,
      load: async () =>
        (await import('./storage/single-photo-project-open-handler')).SinglePhotoProjectOpenHandler,
    }),
    provideEntries(POST_SAVE_EVENT_HANDLER, {
      supports: isPrintOrder,
      load: async () =>
        (await import('./storage/single-photo-post-save-handler')).SinglePhotoPostSaveHandler,
    }),
    provideEntries(PRE_CLOUD_UPLOAD, {
      supports: isPrintOrder,
      load: async () =>
        (await import('./storage/single-photo-pre-cloud-upload-handler'))
          .SinglePhotoPreCloudUploadHandler,
    }),
    provideEntries(PROJECT_PREVIEW_HANDLER, {
      supports: isPhotosProjectModel,
      load: async () =>
        (await import('./storage/single-photo-preview-handler')).SinglePhotoProjectPreviewService,
    }),
    provideEntries(RESOURCE_TO_UPLOAD_HANDLER, {
      supports: isPhotosProjectModel,
      load: async () =>
        (await import('./storage/single-photo-resources-handler'))
          .SinglePhotoResourceToUploadHandler,
    }),
    provideEntries(PROJECT_TO_BACKEND_MAPPER, {
      supports: ({ projectType }) => projectType === ProjectType.SINGLEPHOTO,
      load: async () => (await mappers()).SinglePhotoProjectToBackendMapper,
    }),
    provideEntries(PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION, {
      priority: 1,
      supports: isPhotosProjectModel,
      load: async () => (await mappers()).SinglePhotoProjectToFrontendMapperConfiguration,
    }),
  ];
}
