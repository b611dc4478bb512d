import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { ProjectWarning } from '@/model/project-warnings';
import type { LazyEntry } from './lazy-entry';
import type { OpenProjectRecord } from './open-project';

export interface ProjectWarningsSource {
  /** Emits only what was really checked: the first list decides whether the project can be ordered. */
  warningsForProjectWithId$(
    projectId: string,
    usesCache: boolean,
  ): Observable<readonly ProjectWarning[]>;
}

/** All that support the open project are combined, in the order of registration. */
export const projectWarningsSourceToken = new InjectionToken<
  readonly LazyEntry<OpenProjectRecord, ProjectWarningsSource>[]
>('projectWarningsSourceToken');
