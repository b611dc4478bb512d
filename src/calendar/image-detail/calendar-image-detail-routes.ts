import { inject, type Provider } from '@angular/core';
import { IMAGE_DETAIL_VISIT } from '@/projects/paged-projects/image-detail/paged-image-detail-actions';
import { pagedImageDetailRoutes } from '@/projects/paged-projects/image-detail/paged-image-detail-routes';
import { StructureEditorStep } from '@/projects/paged-projects/image-detail/structure-editor-step';
import { CalendarHistory } from '../project/calendar-history';
import { CalendarProjectPersistor } from '../project/calendar-project-store';
import { CalendarVisit } from '../project/calendar-visit';
import { CalendarImageDetailActions } from './calendar-image-detail-actions';
import { CalendarImageDetailQuery } from './calendar-image-detail-query';
import { coverSketches } from './cover-sketches';

const calendarRoutes = (visit: Provider) =>
  pagedImageDetailRoutes(
    {
      query: CalendarImageDetailQuery,
      actions: CalendarImageDetailActions,
      projectPersistor: CalendarProjectPersistor,
      coverIconClass: 'designer-icon-calendar',
      coverTitle: 'IMAGE.COVER.TITLE.CALENDAR',
      coverSketches,
    },
    visit,
  );

export const overviewImageDetailRoutes = calendarRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useExisting: CalendarVisit,
});

export const structureEditorImageDetailRoutes = calendarRoutes({
  provide: IMAGE_DETAIL_VISIT,
  useFactory: () => new StructureEditorStep(inject(CalendarHistory).sections),
});
