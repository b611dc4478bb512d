import { inject, Injectable } from '@angular/core';
import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/core/design-settings';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { Store } from '@/core/state/store';
import type { ComposedDesign } from '../design-choice/edited-design';
import type { BookDesignSettings } from './book-design-settings';

export interface ProjectDesignSettingsState {
  readonly settings: BookDesignSettings;
  readonly temp: ComposedDesign;
  /** Photos that no chapter has; only their copies on the covers enter the library. */
  readonly coverPhotos: readonly PlaceablePhoto[];
  /** Whether chapters with a design of their own are to take this one. */
  readonly overridesSections: boolean;
  /** Whether the photos are still being analysed and there is no book yet. */
  readonly analysisMode: boolean;
  readonly appliedAnalysisSettings: BookDesignSettings | undefined;
}

/** Holds the design while the customer edits it. */
@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsStore extends Store<ProjectDesignSettingsState> {
  constructor() {
    super('project-design-settings-store', {
      settings: {
        title: '',
        style: DEFAULT_DESIGN_SETTINGS,
        color: DEFAULT_DESIGN_COLORS,
        frontCoverResourceIds: [],
        backCoverResourceIds: [],
      },
      temp: {},
      coverPhotos: [],
      overridesSections: false,
      analysisMode: false,
      appliedAnalysisSettings: undefined,
    });
  }
}

@Injectable({ providedIn: 'root' })
export class ProjectDesignSettingsPersistor {
  private readonly store = inject(ProjectDesignSettingsStore);

  reset(): void {
    this.store.reset();
  }

  loadFrom(settings: BookDesignSettings, analysisMode: boolean): void {
    this.store.update({
      settings,
      analysisMode,
      temp: {},
      coverPhotos: [],
      overridesSections: false,
    });
  }

  setAnalysisDesignSettings(appliedAnalysisSettings: BookDesignSettings): void {
    this.store.update({ appliedAnalysisSettings });
  }

  change(changes: Partial<BookDesignSettings>): void {
    this.store.update({ settings: { ...this.store.getValue().settings, ...changes } });
  }

  setTemporaryDesign(temp: ComposedDesign): void {
    this.store.update({ temp: { ...this.store.getValue().temp, ...temp } });
  }

  /** Makes photos that the library lacks known, so that covers can name them. */
  addCoverPhotos(photos: readonly PlaceablePhoto[]): void {
    this.store.update({ coverPhotos: [...this.store.getValue().coverPhotos, ...photos] });
  }

  setOverridesSections(overridesSections: boolean): void {
    this.store.update({ overridesSections });
  }
}
