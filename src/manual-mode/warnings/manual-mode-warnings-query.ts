import { inject, Injectable, linkedSignal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { of, retry, switchMap, timer } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ProjectWarning } from '@/model/project-warnings';
import { keepKnownWarnings } from '@/projects/warnings/known-warnings';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { ManualModeQuery } from '../document/query';
import { displayableWarnings } from './displayable-warnings';

type Warnings = readonly ProjectWarning[];

/** In milliseconds. */
const LOOKS_AGAIN_AFTER = 2000;

/** What is wrong with the open project. Screens provide it, as only open projects are checked. */
@Injectable()
@NamedLogger('ManualModeWarningsQuery')
export class ManualModeWarningsQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly projectWarningsQuery = inject(ProjectWarningsQuery);

  private readonly logger = inject(Logger);

  /** Known warnings stay while the project cannot be checked. */
  private readonly found = toSignal(
    toObservable(this.query.projectId).pipe(switchMap((id) => (id ? this.warningsOf(id) : of([])))),
    { initialValue: [] },
  );

  /** In the order of the pages. Equal ones stay the same objects. */
  readonly warnings = linkedSignal<Warnings, Warnings>({
    source: () => displayableWarnings(this.found(), this.query.persistedData()),
    computation: (next, previous) => keepKnownWarnings(previous?.value ?? [], next),
  }).asReadonly();

  private warningsOf(projectId: string) {
    const lookAgain = (error: unknown) => {
      this.logger.warn(this, 'could not check the project', error);
      return timer(LOOKS_AGAIN_AFTER);
    };
    return this.projectWarningsQuery
      .warningsForProjectWithId$(projectId)
      .pipe(retry({ delay: lookAgain }));
  }
}
