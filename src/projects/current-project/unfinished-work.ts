import { Injectable } from '@angular/core';
import { BehaviorSubject, type Observable, of, switchMap } from 'rxjs';
import type { ProjectModel } from '@/model/project/stored-project';

/** What an open screen gives to its project only once the customer has finished there. */
export interface UnfinishedWork {
  /** Emits after each change of it. */
  readonly changes$: Observable<unknown>;
  /** The project as it would be stored if the customer finished now; nothing if it stayed as it is. */
  toStored(): Promise<ProjectModel | undefined>;
}

/**
 * Keeps what open screens would leave in the project. Only the autosave asks for it: everybody else
 * goes on seeing the project without it, and so the customer can still give it up.
 */
@Injectable({ providedIn: 'root' })
export class UnfinishedWorkHolder {
  private readonly latest = new BehaviorSubject<UnfinishedWork | undefined>(undefined);

  /** Also when it has entered the project or was given up. */
  readonly changes$ = this.latest.pipe(switchMap((work) => work?.changes$ ?? of(undefined)));

  get isOpen(): boolean {
    return this.latest.value !== undefined;
  }

  /** Answers what takes it back. */
  handIn(work: UnfinishedWork): () => void {
    this.latest.next(work);
    return () => {
      if (this.latest.value === work) this.latest.next(undefined);
    };
  }

  async toStored(): Promise<ProjectModel | undefined> {
    return this.latest.value?.toStored();
  }
}
