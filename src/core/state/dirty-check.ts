import { computed, signal, untracked, type Signal } from '@angular/core';
import { distinctUntilChanged, map, merge, Subject, type Observable } from 'rxjs';
import { deepEqual } from '../util/equality';
import type { Query } from './query';

/** Tells whether a part of a store differs from what it was at the last save point. */
export class DirtyCheck<State extends object, Part> {
  readonly isDirty: Signal<boolean>;
  readonly isDirty$: Observable<boolean>;

  private readonly head;
  private readonly headChanges$ = new Subject<void>();

  constructor(
    private readonly query: Query<State>,
    private readonly partOf: (state: State) => Part,
  ) {
    this.head = signal(partOf(query.getValue()));
    this.isDirty = computed(() => !deepEqual(this.head(), partOf(query.state())));
    this.isDirty$ = merge(query.select(partOf), this.headChanges$).pipe(
      map(() => untracked(this.isDirty)),
      distinctUntilChanged(),
    );
  }

  present(): Part {
    return this.partOf(this.query.getValue());
  }

  /** Makes the present state the save point, or an earlier one that has been saved since. */
  setHead(part: Part = this.present()): void {
    this.head.set(part);
    this.headChanges$.next();
  }
}
