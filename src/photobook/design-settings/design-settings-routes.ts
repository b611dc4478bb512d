import type { Routes } from '@angular/router';
import { ScreensWithWebSidebar } from '@/dashboard/web-sidebar/screens-with-web-sidebar';
import { projectDesignRoutes } from '@/projects/design-settings/project-design-routes';
import { ownDesignRoutes } from '../design-choice/own-design-routes';
import { ProjectDesignSettingsComponent } from './project-design-settings';
import { ProjectDesignSettingsActions } from './project-design-settings-actions';
import { ProjectDesignSettingsQuery } from './project-design-settings-query';

export const designSettingsRoutes: Routes = [
  {
    path: '',
    component: ScreensWithWebSidebar,
    children: projectDesignRoutes({
      query: ProjectDesignSettingsQuery,
      actions: ProjectDesignSettingsActions,
      form: ProjectDesignSettingsComponent,
      customDesign: ownDesignRoutes,
    }),
  },
];
