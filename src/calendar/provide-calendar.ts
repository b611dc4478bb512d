import type { Provider } from '@angular/core';
import { isCalendarProduct } from '@/model/project/product';
import { isAutomaticModeProject, isCalendarProjectModel } from '@/model/project/project-guards';
import { ProjectType } from '@/model/project/project-kinds';
import type { ProjectModel } from '@/model/project/stored-project';
import { provideProjectCreation } from '@/products/creation/provide-project-creation';
import { POST_SAVE_EVENT_HANDLER } from '@/projects/contracts/post-save-event-handler';
import { ProductConverter } from '@/projects/contracts/product-converter';
import { PROJECT_OPEN_HANDLER } from '@/projects/contracts/project-open-handler';
import { PROJECT_TO_BACKEND_MAPPER } from '@/projects/contracts/project-to-backend-mapper';
import { PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION } from '@/projects/contracts/project-to-frontend-mapper';
import { provideEntries } from '@/projects/entries/provide-entries';
import { provideMonthAssignment } from './month-assignment/provide-month-assignment';

const isAutomaticCalendar = (project: ProjectModel) =>
  isCalendarProjectModel(project) && isAutomaticModeProject(project);

const mappers = () => import('./storage/calendar-project-mappers');

/** What the application knows of calendars from the start; their code comes with the first one. */
export function provideCalendar(): Provider[] {
  return [
    provideProjectCreation({
      supportsProduct: isCalendarProduct,
      loadFinalizer: async () =>
        (await import('./start-date/calendar-start-date-finalizer')).CalendarStartDateFinalizer,
      loadCreator: async () =>
        (await import('./creation/calendar-project-creator')).CalendarProjectCreator,
    }),
    provideMonthAssignment(),
    provideEntries(PROJECT_OPEN_HANDLER, {
      supports: isAutomaticCalendar,
      load: async () =>
        (await import('./storage/calendar-project-open-handler')).CalendarProjectOpenHandler,
    }),
    provideEntries(POST_SAVE_EVENT_HANDLER, {
      supports: isAutomaticCalendar,
      load: async () =>
        (await import('./storage/calendar-post-save-handler')).CalendarPostSaveHandler,
    }),
    provideEntries(ProductConverter, {
      supports: isCalendarProduct,
      load: async () =>
        (await import('./conversion/calendar-product-converter')).CalendarProductConverter,
    }),
    provideEntries(PROJECT_TO_BACKEND_MAPPER, {
      supports: ({ projectType }) => projectType === ProjectType.CALENDAR,
      load: async () => (await mappers()).CalendarProjectToBackendMapper,
    }),
    provideEntries(PROJECT_TO_FRONTEND_MAPPER_CONFIGURATION, {
      priority: 1,
      supports: isCalendarProjectModel,
      load: async () => (await mappers()).CalendarProjectToFrontendMapperConfiguration,
    }),
  ];
}
