import { inject } from '@angular/core';
import { transaction } from '@/core/state/transaction';
import type { WorkHistory } from '@/core/state/work-history';
import { assertDefined } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { Design, LayoutStyle } from '@/model/design-settings';
import type { PlaceablePhoto } from '@/model/project/library';
import type { AddOnOption, FrontendProject } from '@/model/project/project';
import type { CoverSide } from '@/photos/cover/cover-candidates';
import {
  TemporaryAddOnsPersistor,
  TemporaryAddOnsQuery,
} from '@/products/add-ons/temporary-add-ons';
import type { PagedProjectLayoutActions } from '../paged-projects/paged-project-layout-actions';
import type { PagedProject, PagedProjectQuery } from '../paged-projects/paged-project-query';
import { EditedDesignActions, settingsOnLeaving } from './edited-design';
import type { EditedProjectDesignQuery } from './edited-project-design-query';
import type { EditedProjectDesignPersistor } from './edited-project-design-store';

/** Edits the design of a project, which takes it over with all that follows from it. */
export abstract class EditedProjectDesignActions<
  Settings extends Design = Design,
  Project extends PagedProject = PagedProject,
> extends EditedDesignActions {
  private readonly temporaryAddOnsQuery = inject(TemporaryAddOnsQuery);
  private readonly temporaryAddOnsPersistor = inject(TemporaryAddOnsPersistor);

  protected abstract override readonly query: EditedProjectDesignQuery<Settings>;
  protected abstract readonly persistor: EditedProjectDesignPersistor<Settings>;
  protected abstract readonly history: WorkHistory;
  protected abstract readonly projectQuery: Pick<PagedProjectQuery<Project>, 'project'>;
  protected abstract readonly layoutActions: PagedProjectLayoutActions<Project>;

  /** By the id of its photo. */
  abstract setCover(side: CoverSide, id: string | undefined): void;
  /** What such a design changes in the open project. */
  protected abstract changesOf(project: Project, settings: Settings): Partial<Project>;

  /** Forgets what was edited and not confirmed. */
  loadDataFromStore(analysisMode: boolean): void {
    transaction(() => {
      this.temporaryAddOnsPersistor.reset();
      if (analysisMode && this.query.getValue().applied) return this.persistor.returnToApplied();
      if (!analysisMode) this.persistor.reset();
      this.persistor.loadFrom(this.query.persistedSettings(), analysisMode);
    });
  }

  discardChanges(): void {
    this.loadDataFromStore(this.query.getValue().analysisMode);
  }

  persistIfNotInAnalysisMode(): void {
    if (this.query.getValue().analysisMode) transaction(() => this.applyInAnalysis());
    else this.forcePersist();
  }

  /** One step of the project's history, if there are changes at all. */
  forcePersist(): void {
    if (!this.hasChangesToApply()) return;
    this.history.step(() => {
      this.layoutActions.createNewLayout(this.changesFor(this.query.settings()));
      this.loadDataFromStore(false);
    });
  }

  override projectOnLeaving(): FrontendProject | undefined {
    const design = this.query.getValue();
    const settings = settingsOnLeaving<Settings>(design);
    if (design.analysisMode || !this.query.hasChanges(settings)) return undefined;
    return this.layoutActions.projectWith(this.changesFor(settings));
  }

  override setStyle(style: LayoutStyle): void {
    transaction(() => {
      super.setStyle(style);
      this.persistor.markStyleAsChosen();
    });
  }

  /** The photo as it is given, whether the project has it like this or not. */
  setCoverPhoto(side: CoverSide, photo: PlaceablePhoto): void {
    const coverPhoto = { ...photo, id: newUuid() };
    transaction(() => {
      this.persistor.addCoverPhoto(side, coverPhoto);
      this.setCover(side, coverPhoto.id);
    });
  }

  /** Before there is a project, the settings wait for it. */
  protected applyInAnalysis(): void {
    this.persistor.applyInAnalysis();
    this.temporaryAddOnsPersistor.persist(this.selectedAddOns());
    this.temporaryAddOnsPersistor.reset();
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

  private changesFor(settings: Settings): Partial<Project> {
    const project = this.projectQuery.project();
    assertDefined(project, 'There is no project that could take over a design');
    return { ...this.changesOf(project, settings), selectedAddOns: this.selectedAddOns() };
  }

  private selectedAddOns(): readonly AddOnOption[] {
    return this.temporaryAddOnsQuery.selectedAddOns$.value ?? [];
  }
}
