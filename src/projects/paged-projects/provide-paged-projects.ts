import type { Provider } from '@angular/core';
import { isAutomaticModeProject, isBookOrCalendarModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { PRE_CLOUD_UPLOAD } from '../contracts/pre-cloud-upload';
import { PROJECT_PREVIEW_HANDLER } from '../contracts/project-preview-handler';
import { RESOURCE_TO_UPLOAD_HANDLER } from '../contracts/resource-to-upload-handler';
import { SHOPPING_CART_PREVIEW_HANDLER } from '../contracts/shopping-cart-preview-handler';
import { provideEntries } from '../entries/provide-entries';

const isAutomaticBookOrCalendar = (project: ProjectModel) =>
  isBookOrCalendarModel(project) && isAutomaticModeProject(project);

/** What books and calendars have in common; each of them adds what is its own. */
export function providePagedProjects(): Provider[] {
  return [
    provideEntries(PROJECT_PREVIEW_HANDLER, {
      supports: isBookOrCalendarModel,
      load: async () =>
        (await import('./paged-project-preview-handler')).PagedProjectPreviewHandler,
    }),
    provideEntries(RESOURCE_TO_UPLOAD_HANDLER, {
      supports: isBookOrCalendarModel,
      load: async () =>
        (await import('./paged-project-resources-handler')).PagedProjectResourcesHandler,
    }),
    provideEntries(PRE_CLOUD_UPLOAD, {
      supports: isAutomaticBookOrCalendar,
      load: async () => (await import('./paged-project-cloud-check')).PagedProjectCloudCheck,
    }),
    provideEntries(SHOPPING_CART_PREVIEW_HANDLER, {
      supports: isAutomaticBookOrCalendar,
      load: async () => (await import('./paged-project-cart-picture')).PagedProjectCartPicture,
    }),
  ];
}
