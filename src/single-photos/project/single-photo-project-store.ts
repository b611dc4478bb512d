import { computed, inject, Injectable, untracked } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import type { RecordMap } from '@/core/state/record-map';
import { Store } from '@/core/state/store';
import {
  combineValues$,
  constantValue$,
  distinctValue,
  mapValue,
  valueOf$,
} from '@/core/state/value-observable';
import { deepEqual } from '@/core/util/equality';
import { withoutTempCloudMark } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import type { ProjectQuery } from '@/projects/contracts/project-query';
import { savedContentOf } from '@/projects/saving/saved-content';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import type { SinglePhotoEntry } from '../model/single-photo';
import type { SinglePhotoProject, SinglePhotoProjectInfo } from '../model/single-photo-project';

interface SinglePhotoProjectState {
  readonly project: SinglePhotoProjectInfo | undefined;
  /** The prints at the last save; absent where none has happened. */
  readonly savedPhotos: RecordMap<SinglePhotoEntry> | undefined;
}

@Injectable({ providedIn: 'root' })
class SinglePhotoProjectStore extends Store<SinglePhotoProjectState> {
  constructor() {
    super('single-photo-project', 'open-photos', { project: undefined, savedPhotos: undefined });
  }
}

/** The open order, put together from the stores that hold its parts. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectQuery
  extends Query<SinglePhotoProjectState>
  implements ProjectQuery
{
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);

  constructor() {
    super(inject(SinglePhotoProjectStore));
  }

  readonly info = selectSignal(this, ({ project }) => project);
  readonly productGroupName = computed(() => this.info()?.productGroup.displayInfo.name ?? '');
  readonly project = computed((): SinglePhotoProject | undefined => {
    const info = this.info();
    return info && { ...info, singlePhotos: this.libraryQuery.allSinglePhotos() };
  });
  readonly hasUnsavedChanges = computed(() => {
    const { project, savedPhotos } = this.state();
    const { entities } = this.libraryQuery.state();
    return project !== undefined && !savedPhotos?.equals(entities, deepEqual);
  });

  private readonly changes$ = combineValues$([valueOf$(this), valueOf$(this.libraryQuery)]);
  readonly project$ = this.changes$.pipe(
    mapValue(() => untracked(this.project)),
    distinctValue(),
  );
  readonly hasUnsavedChanges$ = this.changes$.pipe(
    mapValue(() => untracked(this.hasUnsavedChanges)),
    distinctValue(),
  );
  readonly ignoredPhotoGroupImages$ = constantValue$<readonly string[]>([]);
}

@Injectable({ providedIn: 'root' })
export class SinglePhotoProjectPersistor {
  private readonly store = inject(SinglePhotoProjectStore);
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);

  setCurrentProject(project: SinglePhotoProjectInfo): void {
    this.store.update({ project });
  }

  setSaved(stored: ProjectModel): void {
    const { id, name, contentVersion, lastModifiedDate } = stored;
    const { project } = this.store.getValue();
    if (!project) return;
    const lastSavedDate = new Date(lastModifiedDate);
    const saved = { ...project, id, name, contentVersion, lastSavedDate };
    // On its way to the cloud it was asked for a name, and would be with every save.
    this.store.update({ project: withoutTempCloudMark(saved) });
    this.markSaved(savedContentOf(stored));
  }

  markSaved(savedPhotos = this.libraryQuery.getValue().entities): void {
    this.store.update({ savedPhotos });
  }
}
