import { inject } from '@angular/core';
import type { ParamMap, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { ScreensWithWebSidebar } from '@/dashboard/web-sidebar/screens-with-web-sidebar';
import { SectionQuery } from '@/photos/library/section-store';
import { DRAG_RULES } from '@/photos/structure-editor/section-drag';
import { StructureEditorActions } from '@/photos/structure-editor/structure-editor-actions';
import {
  addImagesRoute,
  resetStructureEditorHistory,
} from '@/photos/structure-editor/structure-editor-routes';
import { visitGuards } from '@/projects/paged-projects/paged-project-visit';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { PhotobookVisit } from '../project/photobook-visit';
import { chapterDragRules } from './chapter-start-drag';
import { PhotobookStructureEditorActions } from './photobook-structure-editor-actions';
import { StructureEditorComponent } from './structure-editor';

function sectionIdOf(address: ParamMap): string | undefined {
  const sections = inject(SectionQuery).sectionsMap();
  return sections.get(address.get('sectionId') ?? '')?.id;
}

const visit = visitGuards(PhotobookVisit);

export const structureEditorRoutes: Routes = [
  {
    path: '',
    canActivate: [...visit.canActivate, resetStructureEditorHistory],
    canDeactivate: visit.canDeactivate,
    providers: [
      { provide: StructureEditorActions, useExisting: PhotobookStructureEditorActions },
      { provide: DRAG_RULES, useValue: chapterDragRules },
    ],
    children: [
      {
        path: RouteNames.ImageDetail,
        loadChildren: async () =>
          (await import('../image-detail/photobook-image-detail-routes'))
            .structureEditorImageDetailRoutes,
      },
      {
        path: RouteNames.SectionDesignSettings,
        loadChildren: async () =>
          (await import('../section-design/section-design-routes')).sectionDesignRoutes,
      },
      {
        path: '',
        component: ScreensWithWebSidebar,
        data: { sidebarMode: SidebarMode.PHOTOBOOK_OVERVIEW },
        children: [
          { path: '', pathMatch: 'full', component: StructureEditorComponent },
          addImagesRoute(sectionIdOf),
        ],
      },
    ],
  },
];
