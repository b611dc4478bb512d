import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { transaction } from '@/core/state/transaction';
import { type Design, designToLayoutSettings, type LayoutSettings } from '@/model/design-settings';
import type { FrontendProject } from '@/model/project/project';
import { SectionPersistor } from '@/photos/library/section-store';
import { EditedDesignActions, settingsOnLeaving } from '@/projects/design-settings/edited-design';
import { PhotobookHistory } from '../project/photobook-history';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import { PhotobookProjectQuery } from '../project/photobook-project-store';
import {
  SectionDesignSettingsQuery,
  SectionDesignSettingsStore,
} from './section-design-settings-query';

/** Gives a chapter a title and a look of its own. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SectionDesignSettingsActions')
export class SectionDesignSettingsActions extends EditedDesignActions {
  protected override readonly query = inject(SectionDesignSettingsQuery);
  private readonly store = inject(SectionDesignSettingsStore);
  private readonly sectionPersistor = inject(SectionPersistor);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly history = inject(PhotobookHistory).sections;

  loadDataFromStore(sectionId: string): void {
    transaction(() => {
      this.store.reset();
      this.store.update({ sectionId });
      this.store.update({ settings: this.query.currentlyAppliedSettings() });
    });
  }

  resetSettingsToStoreState(): void {
    const { sectionId } = this.store.getValue();
    if (sectionId !== undefined) this.loadDataFromStore(sectionId);
  }

  override projectOnLeaving(): FrontendProject | undefined {
    const project = this.projectQuery.project();
    const { sectionId } = this.store.getValue();
    const settings = settingsOnLeaving(this.store.getValue());
    if (!project || !this.query.isChange(settings)) return undefined;
    const layoutSettings = this.layoutSettingsOf(settings);
    const sections = project.sections.map((section) =>
      section.id === sectionId ? { ...section, layoutSettings } : section,
    );
    return this.layoutActions.projectWith({ sections });
  }

  /** One step for the undo of the chapters. The pages follow when those are left. */
  persist(): void {
    const { sectionId, settings } = this.store.getValue();
    if (sectionId === undefined || !this.query.hasChanges()) return;
    this.history.step(() => {
      this.sectionPersistor.setSectionLayout(sectionId, this.layoutSettingsOf(settings));
      // The customer may stay, asked about unsaved changes, and go on designing.
      this.loadDataFromStore(sectionId);
    });
    const { isCustom: isCustomStyle, ...style } = settings.style;
    const { isCustom: isCustomColor, ...colors } = settings.color;
    const parameters = { ...colors, isCustomColor, ...style, isCustomStyle };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.INDIVIDUALISE_SECTION, parameters);
  }

  private layoutSettingsOf(settings: Design): LayoutSettings {
    return designToLayoutSettings(settings, this.query.selectedProductResizeFactor());
  }

  protected override setComposed(composed: Partial<Design>): void {
    this.store.update({ composed });
  }

  protected override change(changes: Partial<Design>): void {
    this.store.update({ settings: { ...this.store.getValue().settings, ...changes } });
  }
}
