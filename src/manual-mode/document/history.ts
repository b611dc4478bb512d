import { inject, Injectable } from '@angular/core';
import { WorkHistory } from '@/core/state/work-history';
import { PROJECT_IDENTITY } from '@/model/project/project';
import { ProjectPhotosStore } from './project-photos';
import { ManualModeStore } from './store';

const MANUAL_MODE_HISTORY_KEY = 'manual-mode-history-key';

/** The palette of the customer is no part of the design. */
const UNTOUCHED_METADATA = [...PROJECT_IDENTITY, 'customColors'] as const;

@Injectable({ providedIn: 'root' })
export class ManualModeHistory extends WorkHistory {
  constructor() {
    super(MANUAL_MODE_HISTORY_KEY, 'open-page-based', [
      { name: inject(ProjectPhotosStore).storeName, properties: ['removedIds'] },
      {
        name: inject(ManualModeStore).storeName,
        properties: ['persisted'],
        untouched: { persisted: { app: { metadata: UNTOUCHED_METADATA } } },
      },
    ]);
  }
}
