import { inject, Injectable } from '@angular/core';
import { mapValue } from '@/core/state/value-observable';
import type { PhotoBookProject } from '@/model/project/project';
import { ProjectType } from '@/model/project/project-kinds';
import {
  type PagedProject,
  PagedProjectQuery,
} from '@/projects/paged-projects/paged-project-query';
import {
  PagedProjectPersistor,
  PagedProjectStore,
} from '@/projects/paged-projects/paged-project-store';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

@Injectable({ providedIn: 'root' })
export class PhotobookProjectStore extends PagedProjectStore {
  constructor() {
    super('photobook-project-store', 'open-book');
  }
}

/** The open book. */
@Injectable({ providedIn: 'root' })
export class PhotobookProjectQuery extends PagedProjectQuery<PhotoBookProject> {
  private readonly designSettingsQuery = inject(PhotobookPersistedDesignSettingsQuery);

  constructor() {
    super(inject(PhotobookProjectStore), inject(PhotobookPersistedDesignSettingsQuery));
  }

  /** The copies on the covers would make groups of their photos. */
  override readonly ignoredPhotoGroupImages$ = this.designSettingsQuery.settings$.pipe(
    mapValue(({ frontCoverResourceIds, backCoverResourceIds }) => [
      ...frontCoverResourceIds,
      ...backCoverResourceIds,
    ]),
  );

  protected override withDesign(project: PagedProject): PhotoBookProject {
    const layoutSettings = this.designSettingsQuery.layoutSettings();
    return { ...project, projectType: ProjectType.PHOTOBOOK, layoutSettings };
  }
}

@Injectable({ providedIn: 'root' })
export class PhotobookProjectPersistor extends PagedProjectPersistor {
  constructor() {
    super(inject(PhotobookProjectStore), inject(PhotobookProjectQuery).content);
  }
}
