import { Injectable } from '@angular/core';
import { EntityStore } from '@/core/state/store';
import type { SavedProjectPreview } from '../../contracts/saved-project-preview';

/** Why the list is empty though the customer may have projects. */
export enum CloudListFailure {
  SignedOut,
  Unreachable,
}

export interface ListState {
  readonly isLoading: boolean;
  readonly failure: CloudListFailure | undefined;
}

@Injectable({ providedIn: 'root' })
export class CloudSavedProjectStore extends EntityStore<SavedProjectPreview, ListState> {
  constructor() {
    super(
      'cloud-saved-project-list',
      'account',
      { isLoading: false, failure: undefined },
      ({ id }) => id,
    );
  }
}
