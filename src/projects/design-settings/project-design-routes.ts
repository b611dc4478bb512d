import { inject, type Type } from '@angular/core';
import type { CanActivateFn, Route, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import type { Design } from '@/model/design-settings';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { ProjectCreatorService } from '@/products/creation/project-creator-service';
import { commitOnLeaving } from '../current-project/commit-on-leaving';
import type { CustomCoverComponent } from './custom-cover';
import { provideEditedDesign } from './design-routes';
import { DesignSettingsShell } from './design-settings-shell';
import { EditedProjectDesignActions } from './edited-project-design-actions';
import { EditedProjectDesignQuery } from './edited-project-design-query';

interface ProjectDesignScreens<Settings extends Design> {
  readonly query: Type<EditedProjectDesignQuery<Settings>>;
  readonly actions: Type<EditedProjectDesignActions<Settings>>;
  /** The whole design, from which the other screens are opened. */
  readonly form: Type<unknown>;
  readonly customDesign: Routes;
}

const loadDesign: CanActivateFn = async ({ data }) => {
  const actions = inject(EditedProjectDesignActions);
  const isAnalysisMode = data['isAnalysisMode'] === true;
  if (isAnalysisMode) await inject(ProjectCreatorService).whenAnalysisDesignIsInitialized();
  actions.loadDataFromStore(isAnalysisMode);
  return true;
};

const saveDesign = commitOnLeaving(() =>
  inject(EditedProjectDesignActions).persistIfNotInAnalysisMode(),
);

const customCover = (path: string, side: CoverSide): Route => ({
  path,
  loadComponent: async () => (await import('./custom-cover')).CustomCoverComponent,
  canDeactivate: [commitOnLeaving<CustomCoverComponent>((screen) => screen.save())],
  data: { side },
});

/** Below an open project, and below the analysis of the photos for a new one. */
export function projectDesignRoutes<Settings extends Design>(
  screens: ProjectDesignScreens<Settings>,
): Routes {
  const { query, actions, form, customDesign } = screens;
  return [
    {
      path: '',
      component: DesignSettingsShell,
      canActivate: [loadDesign],
      canDeactivate: [saveDesign],
      providers: [
        provideEditedDesign(query, actions),
        { provide: EditedProjectDesignQuery, useExisting: query },
        { provide: EditedProjectDesignActions, useExisting: actions },
      ],
      children: [
        { path: '', pathMatch: 'full', component: form },
        ...customDesign,
        customCover(RouteNames.CustomFrontCover, 'front'),
        customCover(RouteNames.CustomBackCover, 'back'),
      ],
    },
  ];
}
