import { Injectable, inject } from '@angular/core';
import { type Observable, distinctUntilChanged, filter, map, pairwise, startWith } from 'rxjs';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';

/** Whether the first-time help of a screen is over in this run. The screen chooses the id. */
export interface FtusEntry {
  readonly id: string;
  readonly done: boolean;
}

@Injectable({ providedIn: 'root' })
export class FtusStore extends EntityStore<FtusEntry> {
  constructor() {
    super('ftus', 'device', {}, ({ id }) => id);
  }
}

@Injectable({ providedIn: 'root' })
export class FtusQuery extends EntityQuery<FtusEntry> {
  constructor() {
    super(inject(FtusStore));
  }

  /** False at first, then whether the screen's help is over. */
  ftusDone$(id: string): Observable<boolean> {
    return this.isDone$(id).pipe(startWith(false));
  }

  /** Tells a screen to play its help: when it subscribes and after every reset. */
  startFtusFor$(id: string): Observable<void> {
    return this.isDone$(id).pipe(
      startWith(undefined),
      pairwise(),
      filter(([before, now]) => !now && before !== false),
      map(() => undefined),
    );
  }

  private isDone$(id: string): Observable<boolean> {
    return this.select((state) => state.entities.get(id)?.done ?? false).pipe(
      distinctUntilChanged(),
    );
  }
}
