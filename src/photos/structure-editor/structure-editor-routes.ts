import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, CanActivateFn, ParamMap, Route } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { commitOnLeaving } from '@/projects/current-project/commit-on-leaving';
import { StructureEditorActions } from './structure-editor-actions';
import { SECTION_ID, StructureEditorAddImagesComponent } from './structure-editor-add-images';

/** What was undone in another visit is over. */
export const resetStructureEditorHistory: CanActivateFn = () => {
  inject(StructureEditorActions).history.reset();
  return true;
};

/** Photos without a section would be lost in the library, so its address has to name one. */
export function addImagesRoute(sectionIdOf: (address: ParamMap) => string | undefined): Route {
  return {
    path: RouteNames.AddImages,
    component: StructureEditorAddImagesComponent,
    canActivate: [({ queryParamMap }) => sectionIdOf(queryParamMap) !== undefined],
    resolve: {
      [SECTION_ID]: ({ queryParamMap }: ActivatedRouteSnapshot) => sectionIdOf(queryParamMap),
    },
    canDeactivate: [
      commitOnLeaving<StructureEditorAddImagesComponent>((screen) => screen.commit()),
    ],
  };
}
