import { Injectable } from '@angular/core';
import { Store } from '@/core/state/store';
import type { ProjectWarning } from '@/model/project-warnings';
import { keepKnownWarnings } from '../../warnings/known-warnings';

export interface ValidationState {
  readonly warnings: readonly ProjectWarning[];
}

/** Equal warnings stay the same objects. */
@Injectable({ providedIn: 'root' })
export class GenericBookProjectValidationStore extends Store<ValidationState> {
  constructor() {
    super('generic-book-project-validation', 'open-project', { warnings: [] });
  }

  protected override preUpdate(previous: ValidationState, next: ValidationState): ValidationState {
    return { warnings: keepKnownWarnings(previous.warnings, next.warnings) };
  }
}
