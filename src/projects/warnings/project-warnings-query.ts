import { inject, Injectable } from '@angular/core';
import {
  combineLatest,
  defer,
  distinctUntilChanged,
  map,
  type Observable,
  of,
  scan,
  shareReplay,
  switchMap,
} from 'rxjs';
import type { ProjectWarning } from '@/model/project-warnings';
import { projectWarningsSourceToken } from '../contracts/project-warnings-source';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { ServiceLoader } from '../entries/service-loader';
import { keepKnownWarnings } from './known-warnings';

type Warnings = readonly ProjectWarning[];

/** What all sources together say about the open project. */
@Injectable({ providedIn: 'root' })
export class ProjectWarningsQuery {
  private readonly entries = inject(projectWarningsSourceToken, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);
  private readonly holder = inject(OpenProjectHolder);

  /** Emits when every source has checked. Equal warnings stay the same objects. */
  warningsForProjectWithId$(projectId: string, usesCache = true): Observable<Warnings> {
    return defer(() => this.loadSources(projectId)).pipe(
      switchMap((sources) => {
        const lists = sources.map((source) =>
          source.warningsForProjectWithId$(projectId, usesCache),
        );
        return lists.length > 0 ? combineLatest(lists) : of([]);
      }),
      map((lists) => lists.flat()),
      scan(keepKnownWarnings),
      distinctUntilChanged(),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
  }

  private loadSources(projectId: string) {
    const { record } = this.holder;
    // An empty list would let the project through to the cart.
    if (record?.projectId !== projectId) throw new Error(`Project ${projectId} is not open`);
    return this.loader.loadAllFor(this.entries, record);
  }
}
