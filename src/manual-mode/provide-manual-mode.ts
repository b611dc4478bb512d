import type { Provider } from '@angular/core';
import { injectWhenCalled } from '@/core/inject-when-called';
import { isPageBasedProduct } from '@/model/project/product';
import { isManualModeProject, isPageBasedProjectModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import { provideProjectCreation } from '@/products/creation/provide-project-creation';
import {
  ApplyProjectTemplateToMMProjectAction,
  ManualModeInitializeEmptyProjectService,
  ProjectTemplateSelection,
} from '@/products/design-mode/manual-mode-start';
import { AutomaticModeToManualModeActions } from '@/projects/contracts/automatic-mode-to-manual-mode-actions';
import { POST_SAVE_EVENT_HANDLER } from '@/projects/contracts/post-save-event-handler';
import { PROJECT_OPEN_HANDLER } from '@/projects/contracts/project-open-handler';
import { projectWarningsSourceToken } from '@/projects/contracts/project-warnings-source';
import { SHOPPING_CART_PREVIEW_HANDLER } from '@/projects/contracts/shopping-cart-preview-handler';
import { provideEntries } from '@/projects/entries/provide-entries';

const loadConversion = async () =>
  (await import('./lifecycle/conversion/automatic-mode-to-manual-mode-actions-impl'))
    .AutomaticModeToManualModeActionsImpl;
const loadEmptyProjects = async () =>
  (await import('./lifecycle/creation/empty-project-service')).EmptyProjectService;
const loadTemplates = async () =>
  (await import('./lifecycle/creation/project-template-applier')).ProjectTemplateApplier;
const loadTemplateSelection = async () =>
  (await import('./templates/selection/template-selection')).TemplateSelection;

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
        (await import('./warnings/manual-mode-warnings-source')).ManualModeWarningsSource,
    }),
  ];
}

/** Belongs beside the way into the designer: with it, projects can be opened and begun there. */
export function provideManualModeOpening(): Provider[] {
  return [
    {
      provide: AutomaticModeToManualModeActions,
      useFactory: (): AutomaticModeToManualModeActions => {
        const actions = injectWhenCalled(loadConversion);
        return {
          initializeFromAutomaticMode: async (...args) =>
            (await actions()).initializeFromAutomaticMode(...args),
        };
      },
    },
    {
      provide: ManualModeInitializeEmptyProjectService,
      useFactory: (): ManualModeInitializeEmptyProjectService => {
        const service = injectWhenCalled(loadEmptyProjects);
        return {
          createEmptyProject: async (...args) => (await service()).createEmptyProject(...args),
        };
      },
    },
    {
      provide: ApplyProjectTemplateToMMProjectAction,
      useFactory: (): ApplyProjectTemplateToMMProjectAction => {
        const applier = injectWhenCalled(loadTemplates);
        return {
          applyProjectTemplate: async (id) => (await applier()).applyProjectTemplate(id),
        };
      },
    },
    {
      provide: ProjectTemplateSelection,
      useFactory: (): ProjectTemplateSelection => {
        const selection = injectWhenCalled(loadTemplateSelection);
        return {
          openTemplateSelectionDialog: async (product) =>
            (await selection()).openTemplateSelectionDialog(product),
        };
      },
    },
    provideProjectCreation({
      supportsProduct: isPageBasedProduct,
      loadCreator: async () =>
        (await import('./lifecycle/creation/page-based-project-creator')).PageBasedProjectCreator,
    }),
    provideEntries(PROJECT_OPEN_HANDLER, {
      supports: isDesignedByHand,
      load: async () =>
        (await import('./lifecycle/manual-mode-open-handler')).ManualModeOpenHandler,
    }),
  ];
}
