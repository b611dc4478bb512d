import type { Provider } from '@angular/core';
import { isManualModeProject, isPageBasedProjectModel } from '@/core/project-model/project-guards';
import type { ProjectModel } from '@/core/project-model/stored-project';
import { POST_SAVE_EVENT_HANDLER } from '@/projects/contracts/post-save-event-handler';
import { PROJECT_OPEN_HANDLER } from '@/projects/contracts/project-open-handler';
import { projectWarningsSourceToken } from '@/projects/contracts/project-warnings-source';
import { SHOPPING_CART_PREVIEW_HANDLER } from '@/projects/contracts/shopping-cart-preview-handler';
import { provideEntries } from '@/projects/entries/provide-entries';

const isDesignedByHand = (project: ProjectModel) =>
  isPageBasedProjectModel(project) && isManualModeProject(project);

/** What the application knows from the start of projects that are designed by hand. */
export function provideManualMode(): Provider[] {
  return [
    provideEntries(POST_SAVE_EVENT_HANDLER, {
      supports: isDesignedByHand,
      load: async () =>
        (await import('./lifecycle/manual-mode-post-save-handler')).ManualModePostSaveHandler,
    }),
    provideEntries(SHOPPING_CART_PREVIEW_HANDLER, {
      supports: isDesignedByHand,
      load: async () =>
        (await import('./lifecycle/manual-mode-cart-picture')).ManualModeCartPicture,
    }),
    provideEntries(projectWarningsSourceToken, {
      supports: ({ kind }) => kind === 'page-based',
      load: async () =>
        (await import('./lifecycle/manual-mode-warnings-source')).ManualModeWarningsSource,
    }),
  ];
}

/** Belongs beside the way into the designer: with it, saved projects can be opened there. */
export function provideManualModeOpening(): Provider[] {
  return [
    provideEntries(PROJECT_OPEN_HANDLER, {
      supports: isDesignedByHand,
      load: async () =>
        (await import('./lifecycle/manual-mode-open-handler')).ManualModeOpenHandler,
    }),
  ];
}
