import { inject, Injectable } from '@angular/core';
import { PagedProjectHistory } from '@/projects/paged-projects/paged-project-history';
import { PhotobookPersistedDesignSettingsStore } from '../design-settings/persisted-design-settings';
import { PhotobookProjectStore } from './photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookHistory extends PagedProjectHistory {
  constructor() {
    super(
      { project: 'photobook', structureEditor: 'photobook-structure-editor' },
      inject(PhotobookPersistedDesignSettingsStore),
      inject(PhotobookProjectStore),
    );
  }
}
