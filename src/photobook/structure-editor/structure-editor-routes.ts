import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { SectionQuery } from '@/photos/library/section-store';
import { commitOnLeaving } from '@/projects/open-project/commit-on-leaving';
import { PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY } from '../project/photobook-history';
import { visitGuards } from '@/projects/paged-projects/paged-project-visit';
import { PhotobookVisit } from '../project/photobook-visit';
import { StructureEditorComponent } from './structure-editor';
import { SECTION_ID, StructureEditorAddImagesComponent } from './structure-editor-add-images';

/** What was undone in another visit is over. */
const resetStructureEditorHistory: CanActivateFn = () => {
  inject(UndoRedoHistoryPersistor).resetFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY);
  return true;
};

/** Photos without a chapter would be lost in the library. */
const requireSection: CanActivateFn = ({ queryParamMap }) =>
  inject(SectionQuery)
    .sectionsMap()
    .has(queryParamMap.get(SECTION_ID) ?? '');

const visit = visitGuards(PhotobookVisit);

export const structureEditorRoutes: Routes = [
  {
    path: '',
    canActivate: [...visit.canActivate, resetStructureEditorHistory],
    canDeactivate: visit.canDeactivate,
    children: [
      { path: '', pathMatch: 'full', component: StructureEditorComponent },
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
        path: RouteNames.AddImages,
        component: StructureEditorAddImagesComponent,
        canActivate: [requireSection],
        canDeactivate: [
          commitOnLeaving<StructureEditorAddImagesComponent>((screen) => screen.commit()),
        ],
      },
    ],
  },
];
