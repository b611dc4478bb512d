import { inject, Injectable, linkedSignal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, switchMap } from 'rxjs';
import type { ProjectWarning } from '@/core/project-warnings';
import { keepKnownWarnings } from '@/projects/warnings/known-warnings';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { ManualModeQuery } from '../model/manual-mode-query';
import { displayableWarnings } from './displayable-warnings';

type Warnings = readonly ProjectWarning[];

/** What is wrong with the open project. Screens provide it, as only open projects are checked. */
@Injectable()
export class ManualModeWarningsQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly projectWarningsQuery = inject(ProjectWarningsQuery);

  private readonly found = toSignal(
    toObservable(this.query.projectId).pipe(
      switchMap((id) => (id ? this.projectWarningsQuery.warningsForProjectWithId$(id) : of([]))),
    ),
    { initialValue: [] },
  );

  /** In the order of the pages. Equal ones stay the same objects. */
  readonly warnings = linkedSignal<Warnings, Warnings>({
    source: () => displayableWarnings(this.found(), this.query.persistedData()),
    computation: (next, previous) => keepKnownWarnings(previous?.value ?? [], next),
  }).asReadonly();
}
