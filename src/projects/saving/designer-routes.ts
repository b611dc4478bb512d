import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import type { FrontendProject } from '@/model/project/project';
import type { ProjectModel } from '@/model/project/stored-project';
import { POST_SAVE_EVENT_HANDLER } from '../contracts/post-save-event-handler';
import { PROJECT_PREVIEW_HANDLER } from '../contracts/project-preview-handler';
import { PROJECT_TO_BACKEND_MAPPER } from '../contracts/project-to-backend-mapper';
import { PROJECT_SAVE_HANDLER } from '../contracts/storage-place';

/** What the areas tell by whether a project is theirs. */
type ProjectKind = Pick<ProjectModel, 'type' | 'designerMode'> &
  Partial<Pick<FrontendProject, 'projectType'>>;

/**
 * A designer opens together with the code that saves its projects: the line may break as soon as
 * there is one.
 */
export function designerRoutes(
  kind: ProjectKind,
  loadRoutes: () => Promise<Routes>,
): () => Promise<Routes> {
  return async () => {
    const [routes] = await Promise.all([loadRoutes(), loadSavingCode(kind)]);
    return routes;
  };
}

function loadSavingCode(kind: ProjectKind): Promise<unknown> {
  const entries = [
    ...inject(PROJECT_TO_BACKEND_MAPPER),
    ...inject(POST_SAVE_EVENT_HANDLER),
    ...inject(PROJECT_PREVIEW_HANDLER),
  ];
  const own = entries.filter(({ supports }) => supports(kind as FrontendProject & ProjectModel));
  const loads = [...inject(PROJECT_SAVE_HANDLER), ...own.map(({ load }) => load)];
  return Promise.all(loads.map((load) => load()));
}
