import { inject } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { WorkHistory } from '@/core/state/work-history';
import { newUuid } from '@/core/values';
import type { Design } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { AddOnOption } from '@/model/project/project';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import {
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from '@/products/add-ons/temporary-add-ons';
import { EditedDesignActions } from './edited-design';
import type { EditedProjectDesignQuery } from './edited-project-design-query';
import type { EditedProjectDesignPersistor } from './edited-project-design-store';

/** Edits the design of a project, which takes it over with all that follows from it. */
export abstract class EditedProjectDesignActions<
  Settings extends Design = Design,
> extends EditedDesignActions {
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);

  protected abstract override readonly query: EditedProjectDesignQuery<Settings>;
  protected abstract readonly persistor: EditedProjectDesignPersistor<Settings>;
  protected abstract readonly history: WorkHistory;

  /** By the id of its photo. */
  abstract setCover(side: CoverSide, id: string | undefined): void;
  /** Lays the open project out in the edited design. */
  protected abstract applyToProject(selectedAddOns: readonly AddOnOption[]): void;

  /** Forgets what was edited and not confirmed. */
  loadDataFromStore(analysisMode: boolean): void {
    const { appliedAnalysisSettings } = this.query.getValue();
    transaction(() => {
      if (!analysisMode) this.persistor.reset();
      const applied = analysisMode ? appliedAnalysisSettings : undefined;
      this.persistor.loadFrom(applied ?? this.query.persistedSettings(), analysisMode);
    });
  }

  discardChanges(): void {
    this.loadDataFromStore(this.query.getValue().analysisMode);
    this.temporaryAddOnsPersistor.reset();
  }

  /** Before there is a project, the settings wait for it. */
  persistIfNotInAnalysisMode(): void {
    const { analysisMode, settings } = this.query.getValue();
    if (!analysisMode) return this.forcePersist();
    transaction(() => {
      this.persistor.setAnalysisDesignSettings(settings);
      this.temporaryAddOnsPersistor.persist(this.selectedAddOns());
    });
  }

  /** One step of the project's history, if there are changes at all. */
  forcePersist(): void {
    if (!this.hasChangesToApply()) return;
    const selectedAddOns = this.selectedAddOns();
    this.history.step(() => {
      this.applyToProject(selectedAddOns);
      this.temporaryAddOnsPersistor.reset();
      this.loadDataFromStore(false);
    });
  }

  /** The photo as it is given, whether the project has it like this or not. */
  setCoverPhoto(side: CoverSide, photo: PlaceablePhoto): void {
    const coverPhoto = { ...photo, id: newUuid() };
    transaction(() => {
      this.persistor.addCoverPhoto(coverPhoto);
      this.setCover(side, coverPhoto.id);
    });
  }

  protected hasChangesToApply(): boolean {
    return this.query.hasChanges();
  }

  protected override change(changes: Partial<Settings>): void {
    this.persistor.change(changes);
  }

  protected override setComposed(composed: Partial<Settings>): void {
    this.persistor.setComposed(composed);
  }

  private selectedAddOns(): readonly AddOnOption[] {
    return this.temporaryAddOnsQuery.selectedAddOns$.value ?? [];
  }
}
