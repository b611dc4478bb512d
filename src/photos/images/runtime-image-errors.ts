import { computed, inject, Injectable, untracked } from '@angular/core';
import { EntityQuery } from '@/core/state/query';
import { EntityStore } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import { valueOf$ } from '@/core/state/value-observable';
import { rememberByObject } from '@/core/util/remember';
import { type ResourceWarning, WarningKind, WarningType } from '@/model/project-warnings';

interface RuntimeImageErrors {
  readonly photoRefId: string;
  /** In the order in which they were found. */
  readonly errors: readonly WarningType[];
}

@Injectable({ providedIn: 'root' })
class RuntimeImageErrorStore extends EntityStore<RuntimeImageErrors> {
  constructor() {
    super('runtime-image-error', 'open-project', {}, ({ photoRefId }) => photoRefId);
  }
}

@Injectable({ providedIn: 'root' })
export class RuntimeImageErrorPersistor {
  private readonly store = inject(RuntimeImageErrorStore);

  addImageErrors(warnings: readonly ResourceWarning[]): void {
    transaction(() => {
      for (const warning of warnings) this.add(warning);
    });
  }

  /** Only what the web view cannot decode is wrong with the photo itself. */
  addLoadError(resourceId: string, error: unknown): void {
    if (!(error instanceof DOMException)) return;
    const warning = WarningType.INVALID_IMAGE;
    this.addImageErrors([{ type: WarningKind.Resource, warning, resourceId }]);
  }

  private add({ resourceId, warning }: ResourceWarning): void {
    const errors = this.store.getValue().entities.get(resourceId)?.errors ?? [];
    if (errors.includes(warning)) return;
    this.store.upsert([{ photoRefId: resourceId, errors: [...errors, warning] }]);
  }
}

/** What was found wrong with photos while the project is open. */
@Injectable({ providedIn: 'root' })
export class RuntimeImageErrorQuery extends EntityQuery<RuntimeImageErrors> {
  constructor() {
    super(inject(RuntimeImageErrorStore));
  }

  readonly imageErrors = computed(() => this.all().flatMap(toWarnings));
  readonly imageErrors$ = valueOf$(this, () => untracked(this.imageErrors));

  getErrorsFor(photoId: string): readonly ResourceWarning[] {
    const found = this.getEntity(photoId);
    return found ? toWarnings(found) : [];
  }
}

/** The same objects for as long as nothing new is found, for bars go by identity. */
const toWarnings = rememberByObject(
  ({ photoRefId, errors }: RuntimeImageErrors): readonly ResourceWarning[] =>
    errors.map((warning) => ({ type: WarningKind.Resource, warning, resourceId: photoRefId })),
);
