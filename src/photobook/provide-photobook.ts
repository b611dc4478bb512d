import type { Provider } from '@angular/core';
import { isBookProduct } from '@/model/project/product';
import {
  isAutomaticModeProject,
  isBookProjectModel,
  isPhotoBookProject,
} from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { provideProjectCreation } from '@/products/creation/provide-project-creation';
import { POST_SAVE_EVENT_HANDLER } from '@/projects/contracts/post-save-event-handler';
import { ProductConverter } from '@/projects/contracts/product-converter';
import { PROJECT_OPEN_HANDLER } from '@/projects/contracts/project-open-handler';
import { PROJECT_TO_BACKEND_MAPPER } from '@/projects/contracts/project-to-backend-mapper';
import { PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION } from '@/projects/contracts/project-to-frontend-mapper';
import { provideEntries } from '@/projects/entries/provide-entries';

const isAutomaticBook = (project: ProjectModel) =>
  isBookProjectModel(project) && isAutomaticModeProject(project);

const mappers = () => import('./storage/photobook-project-mappers');

/** What the application knows of books from the start; their code comes with the first one. */
export function providePhotobook(): Provider[] {
  return [
    provideProjectCreation({
      supportsProduct: isBookProduct,
      loadCreator: async () =>
        (await import('./creation/photobook-project-creator')).PhotobookProjectCreator,
    }),
    provideEntries(PROJECT_OPEN_HANDLER, {
      supports: isAutomaticBook,
      load: async () =>
        (await import('./storage/photobook-project-open-handler')).PhotobookProjectOpenHandler,
    }),
    provideEntries(POST_SAVE_EVENT_HANDLER, {
      supports: isAutomaticBook,
      load: async () =>
        (await import('./storage/photobook-post-save-handler')).PhotobookPostSaveHandler,
    }),
    provideEntries(ProductConverter, {
      supports: isBookProduct,
      load: async () =>
        (await import('./conversion/photobook-product-converter')).PhotobookProductConverter,
    }),
    provideEntries(PROJECT_TO_BACKEND_MAPPER, {
      supports: isPhotoBookProject,
      load: async () => (await mappers()).PhotobookProjectToBackendMapper,
    }),
    provideEntries(PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION, {
      priority: 1,
      supports: isBookProjectModel,
      load: async () => (await mappers()).PhotobookProjectToFrontendMapperConfiguration,
    }),
  ];
}
