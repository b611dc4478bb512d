import { inject } from '@angular/core';
import type { CanActivateFn, Route, Routes } from '@angular/router';
import { RouteNames } from '@/core/routes';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import { commitOnLeaving } from '@/projects/open-project/commit-on-leaving';
import { customDesignRoutes, provideEditedDesign } from '../design-choice/design-routes';
import { DesignSettingsShell } from '../design-choice/design-settings-shell';
import type { CustomCoverComponent } from './custom-cover';
import { ProjectDesignSettingsComponent } from './project-design-settings';
import { ProjectDesignSettingsActions } from './project-design-settings-actions';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';

const loadDesign: CanActivateFn = ({ data }) => {
  inject(ProjectDesignSettingsActions).loadDataFromStore(data['isAnalysisMode'] === true);
  return true;
};

const saveDesign = commitOnLeaving(() =>
  inject(ProjectDesignSettingsActions).persistIfNotInAnalysisMode(),
);

const customCover = (path: string, side: CoverSide): Route => ({
  path,
  loadComponent: async () => (await import('./custom-cover')).CustomCoverComponent,
  canDeactivate: [commitOnLeaving<CustomCoverComponent>((screen) => screen.save())],
  data: { side },
});

/** Below an open book, and below the analysis of the photos for a new one. */
export const designSettingsRoutes: Routes = [
  {
    path: '',
    component: DesignSettingsShell,
    canActivate: [loadDesign],
    canDeactivate: [saveDesign],
    providers: provideEditedDesign(ProjectDesignSettingsQuery, ProjectDesignSettingsActions),
    children: [
      { path: '', pathMatch: 'full', component: ProjectDesignSettingsComponent },
      ...customDesignRoutes,
      customCover(RouteNames.CustomFrontCover, 'front'),
      customCover(RouteNames.CustomBackCover, 'back'),
    ],
  },
];
