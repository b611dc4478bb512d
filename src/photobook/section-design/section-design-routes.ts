import { inject } from '@angular/core';
import type { CanActivateFn, Routes } from '@angular/router';
import { ScreensWithWebSidebar } from '@/dashboard/web-sidebar/screens-with-web-sidebar';
import { commitOnLeaving } from '@/projects/current-project/commit-on-leaving';
import { provideEditedDesign } from '@/projects/design-settings/design-routes';
import { DesignSettingsShell } from '@/projects/design-settings/design-settings-shell';
import { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { ownDesignRoutes } from '../design-choice/own-design-routes';
import { SectionDesignSettingsComponent } from './section-design-settings';
import { SectionDesignSettingsActions } from './section-design-settings-actions';
import { SectionDesignSettingsQuery } from './section-design-settings-query';

/** The address says which chapter it is. */
const loadSectionDesign: CanActivateFn = ({ queryParamMap }) => {
  const sectionId = queryParamMap.get('sectionId');
  if (sectionId === null) return false;
  inject(SectionDesignSettingsActions).loadDataFromStore(sectionId);
  return true;
};

const saveSectionDesign = commitOnLeaving(() => inject(SectionDesignSettingsActions).persist());

/** Below the chapters of the open book. */
export const sectionDesignRoutes: Routes = [
  {
    path: '',
    component: ScreensWithWebSidebar,
    data: { sidebarMode: SidebarMode.SECTION_DESIGN_SETTINGS },
    children: [
      {
        path: '',
        component: DesignSettingsShell,
        canActivate: [loadSectionDesign],
        canDeactivate: [saveSectionDesign],
        providers: provideEditedDesign(SectionDesignSettingsQuery, SectionDesignSettingsActions),
        children: [
          { path: '', pathMatch: 'full', component: SectionDesignSettingsComponent },
          ...ownDesignRoutes,
        ],
      },
    ],
  },
];
