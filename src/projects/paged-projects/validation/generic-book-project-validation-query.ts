import { computed, inject, Injectable } from '@angular/core';
import { Query, selectSignal } from '@/core/state/query';
import { groupBy } from '@/core/util/arrays';
import { isPlacedResourceWarning } from '@/model/project-warnings';
import { GenericBookProjectValidationActions } from './generic-book-project-validation-actions';
import {
  GenericBookProjectValidationStore,
  type ValidationState,
} from './generic-book-project-validation-store';

/** What is wrong with the open book or calendar. Equal warnings stay the same objects. */
@Injectable({ providedIn: 'root' })
export class GenericBookProjectValidationQuery extends Query<ValidationState> {
  constructor() {
    super(inject(GenericBookProjectValidationStore));
    // Whoever looks for warnings needs somebody who finds them.
    inject(GenericBookProjectValidationActions);
  }

  readonly projectValidationWarnings = selectSignal(this, ({ warnings }) => warnings);

  /** By the ids of the library's entries. */
  readonly placedResourceValidationWarnings = computed(() =>
    groupBy(
      this.projectValidationWarnings().filter(isPlacedResourceWarning),
      ({ placeableResourceId }) => placeableResourceId,
    ),
  );
}
