import { inject } from '@angular/core';
import type { ParamMap, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { ScreensWithWebSidebar } from '@/dashboard/web-sidebar/screens-with-web-sidebar';
import { isSameMonth } from '@/model/calendar-tables';
import { SectionQuery } from '@/photos/library/section-store';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import {
  addImagesRoute,
  resetStructureEditorHistory,
} from '@/photos/structure-editor/structure-editor-routes';
import { visitGuards } from '@/projects/paged-projects/paged-project-visit';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { CalendarVisit } from '../project/calendar-visit';
import { CalendarStructureEditor } from './calendar-structure-editor';
import { CalendarStructureEditorActions } from './calendar-structure-editor-actions';

/** Any day of the month will do. */
export function monthIdOf(address: ParamMap): string | undefined {
  const day = address.get('date') ?? '';
  const months = inject(SectionQuery).sections();
  return months.find(({ date }) => date && isSameMonth(date, day))?.id;
}

const visit = visitGuards(CalendarVisit);

export const calendarStructureEditorRoutes: Routes = [
  {
    path: '',
    canActivate: [...visit.canActivate, resetStructureEditorHistory],
    canDeactivate: visit.canDeactivate,
    providers: [{ provide: StructureEditorActions, useExisting: CalendarStructureEditorActions }],
    children: [
      {
        path: RouteNames.ImageDetail,
        loadChildren: async () =>
          (await import('../image-detail/calendar-image-detail-routes'))
            .structureEditorImageDetailRoutes,
      },
      {
        path: '',
        component: ScreensWithWebSidebar,
        data: { sidebarMode: SidebarMode.CALENDAR_OVERVIEW },
        children: [
          { path: '', pathMatch: 'full', component: CalendarStructureEditor },
          addImagesRoute(monthIdOf),
        ],
      },
    ],
  },
];
