import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';
import {
  constantValue$,
  switchMapValue,
  type ValueObservable,
  valueOf$,
} from '@/core/state/value-observable';
import { ProjectQuery } from '../contracts/project-query';

/** Follows the designer that was entered last. */
@Injectable({ providedIn: 'root' })
export class ActiveProjectQueryBridge extends ProjectQuery {
  private readonly source = new BehaviorSubject<ProjectQuery | undefined>(undefined);

  override readonly project$ = this.follow((query) => query.project$, undefined);
  override readonly hasUnsavedChanges$ = this.follow((query) => query.hasUnsavedChanges$, false);
  override readonly ignoredPhotoGroupImages$ = this.follow(
    (query) => query.ignoredPhotoGroupImages$,
    [],
  );

  setActiveProjectStoreQuery(query: ProjectQuery): void {
    this.source.next(query);
  }

  private follow<T>(
    streamOf: (query: ProjectQuery) => ValueObservable<T>,
    valueWithout: T,
  ): ValueObservable<T> {
    const withoutDesigner$ = constantValue$(valueWithout);
    return valueOf$(this.source).pipe(
      switchMapValue((query) => (query ? streamOf(query) : withoutDesigner$)),
    );
  }
}
