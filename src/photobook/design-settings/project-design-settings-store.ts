import { inject, Injectable } from '@angular/core';
import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/model/design-settings';
import {
  EditedProjectDesignPersistor,
  EditedProjectDesignStore,
} from '@/projects/design-settings/edited-project-design-store';
import type { BookDesignSettings } from './book-design-settings';

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsStore extends EditedProjectDesignStore<BookDesignSettings> {
  constructor() {
    super('project-design-settings-store', 'open-book', {
      title: '',
      style: DEFAULT_DESIGN_SETTINGS,
      color: DEFAULT_DESIGN_COLORS,
      frontCoverResourceIds: [],
      backCoverResourceIds: [],
    });
  }
}

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsPersistor extends EditedProjectDesignPersistor<BookDesignSettings> {
  constructor() {
    super(inject(ProjectDesignSettingsStore));
  }
}
