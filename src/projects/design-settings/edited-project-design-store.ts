import type { Owner } from '@/core/state/memories';
import { Store } from '@/core/state/store';
import type { Design } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { EditedDesign } from './edited-design';

export interface EditedProjectDesign<Settings extends Design> extends EditedDesign<Settings> {
  /** Photos that the project does not have; only their copies on the covers enter its library. */
  readonly coverPhotos: readonly PlaceablePhoto[];
  /** Whether the photos are still being analysed and there is no project yet. */
  readonly analysisMode: boolean;
  readonly appliedAnalysisSettings: Settings | undefined;
}

/** Holds the design of a project while the customer edits it. */
export abstract class EditedProjectDesignStore<Settings extends Design> extends Store<
  EditedProjectDesign<Settings>
> {
  constructor(name: string, owner: Owner, settings: Settings) {
    super(name, owner, {
      settings,
      composed: {},
      coverPhotos: [],
      analysisMode: false,
      appliedAnalysisSettings: undefined,
    });
  }
}

export abstract class EditedProjectDesignPersistor<Settings extends Design> {
  constructor(private readonly store: EditedProjectDesignStore<Settings>) {}

  reset(): void {
    this.store.reset();
  }

  loadFrom(settings: Settings, analysisMode: boolean): void {
    this.store.update({ settings, analysisMode, composed: {}, coverPhotos: [] });
  }

  setAnalysisDesignSettings(appliedAnalysisSettings: Settings): void {
    this.store.update({ appliedAnalysisSettings });
  }

  change(changes: Partial<Settings>): void {
    this.store.update({ settings: { ...this.store.getValue().settings, ...changes } });
  }

  setComposed(composed: Partial<Settings>): void {
    this.store.update({ composed });
  }

  /** Makes a photo that the library lacks known, so that covers can name it. */
  addCoverPhoto(photo: PlaceablePhoto): void {
    this.store.update({ coverPhotos: [...this.store.getValue().coverPhotos, photo] });
  }
}
