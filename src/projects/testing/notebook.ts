import { inject, Injectable, type Provider } from '@angular/core';
import { resetProjectState } from '@/core/state/memories';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { constantValue$, valueOf$ } from '@/core/state/value-observable';
import {
  type FrontendProject,
  newProjectBase,
  toBackendProjectBase,
} from '@/model/project/project';
import { isBookProjectModel } from '@/model/project/project-guards';
import { ProjectType } from '@/model/project/project-kinds';
import type { BookProjectModel, ProjectModel } from '@/model/project/stored-project';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import {
  POST_SAVE_EVENT_HANDLER,
  type PostSaveEventHandler,
} from '../contracts/post-save-event-handler';
import { PROJECT_OPEN_HANDLER, type ProjectOpenHandler } from '../contracts/project-open-handler';
import {
  PROJECT_PREVIEW_HANDLER,
  type ProjectPreviewHandler,
} from '../contracts/project-preview-handler';
import type { ProjectQuery } from '../contracts/project-query';
import {
  PROJECT_TO_BACKEND_MAPPER,
  type ProjectToBackendMapper,
} from '../contracts/project-to-backend-mapper';
import { ActiveProjectStoreRegistration } from '../current-project/active-project-store-registration';
import { provideEntries } from '../entries/provide-entries';
import { savedContentOf } from '../saving/saved-content';

/** The smallest product that can be designed: a book with nothing but a text. */
interface Notebook extends FrontendProject {
  readonly text: string;
}

interface NotebookState {
  readonly project: Notebook | undefined;
  readonly isChanged: boolean;
}

@Injectable({ providedIn: 'root' })
export class NotebookStore extends Store<NotebookState> {
  constructor() {
    super('notebook', 'open-book', { project: undefined, isChanged: false });
  }

  jot(text: string): void {
    const projectType = ProjectType.PHOTOBOOK;
    const {
      project = newProjectBase({ projectType, productKey: 'NOTEBOOK', selectedAddOns: [] }),
    } = this.getValue();
    this.update({ project: { ...project, text }, isChanged: true });
  }
}

@Injectable({ providedIn: 'root' })
class NotebookQuery extends Query<NotebookState> implements ProjectQuery {
  constructor() {
    super(inject(NotebookStore));
  }

  readonly project$ = valueOf$(this, 'project');
  readonly hasUnsavedChanges$ = valueOf$(this, 'isChanged');
  readonly ignoredPhotoGroupImages$ = constantValue$([]);
}

@Injectable({ providedIn: 'root' })
export class NotebookRegistration extends ActiveProjectStoreRegistration {
  private readonly store = inject(NotebookStore);
  override readonly kind = 'book';
  protected override readonly projectQuery = inject(NotebookQuery);

  protected override contentToSave(): string | undefined {
    return this.store.getValue().project?.text;
  }

  afterRestoring(): void {
    this.store.update({ isChanged: true });
  }
}

export function newStoredNotebook(id: string, text: string, more = {}): ProjectModel {
  const projectType = ProjectType.PHOTOBOOK;
  const base = newProjectBase({
    id,
    name: id,
    projectType,
    productKey: 'NOTEBOOK',
    selectedAddOns: [],
  });
  const content = {
    resources: [],
    pageResources: [],
    pages: [],
    sections: [],
    warnings: [],
    layoutSettings: { title: text },
    customColors: [],
    fileVersions: {},
  };
  return {
    ...toBackendProjectBase(base, '1.15.2'),
    ...content,
    ...more,
  } as unknown as ProjectModel;
}

export const textOf = (project: ProjectModel | undefined) =>
  (project as BookProjectModel | undefined)?.layoutSettings.title;

@Injectable({ providedIn: 'root' })
class NotebookMapper implements ProjectToBackendMapper {
  async mapFrontendToBackendModel(project: FrontendProject): Promise<ProjectModel> {
    const { text } = project as Notebook;
    return newStoredNotebook(project.id, text, toBackendProjectBase(project, '1.15.2'));
  }
}

@Injectable({ providedIn: 'root' })
class NotebookOpenHandler implements ProjectOpenHandler {
  private readonly store = inject(NotebookStore);

  async openProject(stored: ProjectModel, isChanged: boolean): Promise<DialogOutcome> {
    const { id, name, productKey, contentVersion } = stored;
    const fields = { id, name, productKey, contentVersion, selectedAddOns: [] };
    const base = newProjectBase({ ...fields, projectType: ProjectType.PHOTOBOOK });
    resetProjectState();
    this.store.update({ project: { ...base, text: textOf(stored) ?? '' }, isChanged });
    return DialogOutcome.Success;
  }
}

@Injectable({ providedIn: 'root' })
class NotebookPostSaveHandler implements PostSaveEventHandler {
  private readonly store = inject(NotebookStore);

  async postSave(saved: ProjectModel): Promise<void> {
    const { id, name, contentVersion } = saved;
    const { project } = this.store.getValue();
    if (!project) return;
    const isChanged = project.text !== (savedContentOf(saved) ?? project.text);
    this.store.update({ project: { ...project, id, name, contentVersion }, isChanged });
  }
}

@Injectable({ providedIn: 'root' })
class NotebookPreviewHandler implements ProjectPreviewHandler {
  getProjectPreviewImage = async ({ resources }: ProjectModel) =>
    resources.find((resource) => resource.type === 'photoProjectResource');
  getProjectProductInfo = ({ productKey }: ProjectModel) => ({ productKey });
}

export function provideNotebook(): Provider[] {
  const supports = isBookProjectModel as (project: ProjectModel) => project is BookProjectModel;
  return [
    provideEntries(PROJECT_OPEN_HANDLER, { supports, load: async () => NotebookOpenHandler }),
    provideEntries(POST_SAVE_EVENT_HANDLER, {
      supports,
      load: async () => NotebookPostSaveHandler,
    }),
    provideEntries(PROJECT_PREVIEW_HANDLER, { supports, load: async () => NotebookPreviewHandler }),
    provideEntries(PROJECT_TO_BACKEND_MAPPER, {
      supports: ({ projectType }) => projectType === ProjectType.PHOTOBOOK,
      load: async () => NotebookMapper,
    }),
  ];
}
