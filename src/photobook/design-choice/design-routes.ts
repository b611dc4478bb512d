import { inject, type Provider, type Type } from '@angular/core';
import type { Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { commitOnLeaving } from '@/projects/open-project/commit-on-leaving';
import { CustomColorsComponent } from './custom-colors';
import { CustomStyleComponent } from './custom-style';
import { EditedDesignActions, EditedDesignQuery } from './edited-design';

const saveTemporaryDesign = commitOnLeaving(() =>
  inject(EditedDesignActions).saveTemporaryDesign(),
);

/** The screens for an own style and own colours, below those of every design. */
export const customDesignRoutes: Routes = [
  {
    path: RouteNames.CustomStyle,
    component: CustomStyleComponent,
    canDeactivate: [saveTemporaryDesign],
  },
  {
    path: RouteNames.CustomColors,
    component: CustomColorsComponent,
    canDeactivate: [saveTemporaryDesign],
  },
];

/** Whose design the screens edit. */
export function provideEditedDesign(
  query: Type<EditedDesignQuery>,
  actions: Type<EditedDesignActions>,
): Provider[] {
  return [
    { provide: EditedDesignQuery, useExisting: query },
    { provide: EditedDesignActions, useExisting: actions },
  ];
}
