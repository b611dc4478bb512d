import type { Owner } from '@/core/state/memories';
import { Store } from '@/core/state/store';
import type { Design } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import type { EditedDesign } from './edited-design';

/** What is taken over or discarded together. */
interface DesignChoice<Settings extends Design> {
  readonly settings: Settings;
  /**
   * Photos as the project does not have them, in the order in which they were made; only copies of
   * those on the covers enter its library.
   */
  readonly coverPhotos: Readonly<Record<CoverSide, readonly PlaceablePhoto[]>>;
  /** Else the application looks for a style that suits the photos of a new project. */
  readonly isStyleChosen: boolean;
}

export interface EditedProjectDesign<Settings extends Design>
  extends EditedDesign<Settings>, DesignChoice<Settings> {
  /** Whether the photos are still being analysed and there is no project yet. */
  readonly analysisMode: boolean;
  /** Waits for the project. */
  readonly applied: DesignChoice<Settings> | undefined;
}

const NO_CHOICE = { coverPhotos: { front: [], back: [] }, isStyleChosen: false };

/** Holds the design of a project while the customer edits it. */
export abstract class EditedProjectDesignStore<Settings extends Design> extends Store<
  EditedProjectDesign<Settings>
> {
  constructor(name: string, owner: Owner, settings: Settings) {
    super(name, owner, {
      settings,
      composed: {},
      ...NO_CHOICE,
      analysisMode: false,
      applied: undefined,
    });
  }
}

export abstract class EditedProjectDesignPersistor<Settings extends Design> {
  constructor(private readonly store: EditedProjectDesignStore<Settings>) {}

  reset(): void {
    this.store.reset();
  }

  loadFrom(settings: Settings, analysisMode: boolean): void {
    this.store.update({ ...NO_CHOICE, settings, analysisMode, composed: {} });
  }

  /** Keeps the choice as it is now. */
  applyInAnalysis(): void {
    const { settings, coverPhotos, isStyleChosen } = this.store.getValue();
    this.store.update({ applied: { settings, coverPhotos, isStyleChosen } });
  }

  returnToApplied(): void {
    this.store.update({ ...this.store.getValue().applied, composed: {} });
  }

  change(changes: Partial<Settings>): void {
    this.store.update({ settings: { ...this.store.getValue().settings, ...changes } });
  }

  setComposed(composed: Partial<Settings>): void {
    this.store.update({ composed });
  }

  markStyleAsChosen(): void {
    this.store.update({ isStyleChosen: true });
  }

  /** Makes a photo that the library lacks known, so that the cover can name it. */
  addCoverPhoto(side: CoverSide, photo: PlaceablePhoto): void {
    const { coverPhotos } = this.store.getValue();
    this.store.update({ coverPhotos: { ...coverPhotos, [side]: [...coverPhotos[side], photo] } });
  }
}
