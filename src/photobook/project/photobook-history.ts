import { inject, Injectable } from '@angular/core';
import { PagedProjectHistory } from '@/projects/paged-projects/paged-project-history';
import { PhotobookPersistedDesignSettingsStore } from '../design-settings/persisted-design-settings';
import { PhotobookProjectStore } from './photobook-project-store';

export const PHOTOBOOK_HISTORY_KEY = 'photobook';
export const PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY = 'photobook-structure-editor';

@Injectable({ providedIn: 'root' })
export class PhotobookHistory extends PagedProjectHistory {
  constructor() {
    super(
      { project: PHOTOBOOK_HISTORY_KEY, structureEditor: PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY },
      inject(PhotobookPersistedDesignSettingsStore),
      inject(PhotobookProjectStore),
    );
  }
}
