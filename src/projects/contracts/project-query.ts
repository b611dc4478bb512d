import type { ValueObservable } from '@/core/state/value-observable';
import type { FrontendProject } from '@/model/project/project';

/** The project of whichever automatic designer is open. */
export abstract class ProjectQuery {
  abstract readonly project$: ValueObservable<FrontendProject | undefined>;
  abstract readonly hasUnsavedChanges$: ValueObservable<boolean>;
  /** The library leaves these photos out of its groups, as the copies on a cover. */
  abstract readonly ignoredPhotoGroupImages$: ValueObservable<readonly string[]>;
}
