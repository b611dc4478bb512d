import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import {
  type ColorCombination,
  type Design,
  designToLayoutSettings,
  type LayoutStyle,
} from '@/core/design-settings';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { transaction } from '@/core/state/transaction';
import { UndoRedoHistoryActions } from '@/core/state/undo-redo-history';
import { SectionPersistor } from '@/photos/library/section-store';
import {
  PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY,
  PhotobookHistory,
} from '../project/photobook-history';
import {
  SectionDesignSettingsQuery,
  SectionDesignSettingsStore,
} from './section-design-settings-query';

/** Gives a chapter a title and a look of its own. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SectionDesignSettingsActions')
export class SectionDesignSettingsActions {
  private readonly store = inject(SectionDesignSettingsStore);
  private readonly query = inject(SectionDesignSettingsQuery);
  private readonly sectionPersistor = inject(SectionPersistor);
  private readonly historyActions = inject(UndoRedoHistoryActions);
  private readonly analyticsService = inject(AnalyticsService);

  constructor() {
    inject(PhotobookHistory);
  }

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

  /** One step for the undo of the chapters. The pages follow when those are left. */
  persist(): void {
    const { sectionId, settings } = this.store.getValue();
    if (sectionId === undefined || !this.query.hasChanges()) return;
    const scale = this.query.selectedProductResizeFactor();
    transaction(() => {
      this.historyActions.createSnapshotFor(PHOTOBOOK_STRUCTURE_EDITOR_HISTORY_KEY).unwrap();
      this.sectionPersistor.setSectionLayout(sectionId, designToLayoutSettings(settings, scale));
      this.store.reset();
    });
    const { isCustom: isCustomStyle, ...style } = settings.style;
    const { isCustom: isCustomColor, ...colors } = settings.color;
    const parameters = { ...colors, isCustomColor, ...style, isCustomStyle };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.INDIVIDUALISE_SECTION, parameters);
  }

  setTitle(title: string): void {
    this.change({ title });
  }

  setStyle(style: LayoutStyle): void {
    this.change({ style });
  }

  setColor(color: ColorCombination): void {
    this.change({ color });
  }

  setTemporaryStyle(customStyle: LayoutStyle | undefined): void {
    this.store.update({ temp: { ...this.store.getValue().temp, customStyle } });
  }

  setTemporaryColor(customColor: ColorCombination | undefined): void {
    this.store.update({ temp: { ...this.store.getValue().temp, customColor } });
  }

  saveTemporaryStyle(): void {
    const { customStyle } = this.store.getValue().temp;
    if (!customStyle) return;
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CUSTOM_STYLE_CREATED, customStyle);
    this.setStyle({ ...customStyle, isCustom: true });
    this.setTemporaryStyle(undefined);
  }

  saveTemporaryColor(): void {
    const { customColor } = this.store.getValue().temp;
    if (!customColor) return;
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CUSTOM_COLOR_CREATED, customColor);
    this.setColor({ ...customColor, isCustom: true });
    this.setTemporaryColor(undefined);
  }

  private change(changes: Partial<Design>): void {
    this.store.update({ settings: { ...this.store.getValue().settings, ...changes } });
  }
}
