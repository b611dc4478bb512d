import { computed, inject, Injectable, linkedSignal, type Signal } from '@angular/core';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';

export enum ManualModeTabId {
  PICTURE_TAB = 'PictureTab',
  FRAME_TAB = 'FrameTab',
  BACKGROUND_TAB = 'BackgroundTab',
  CLIPART_TAB = 'ClipartTab',
  LAYOUT_TAB = 'LayoutTab',
  TEMPLATE_TAB = 'TemplateTab',
  CALENDARIUM_TAB = 'CalendariumTab',
  CALENDARIUM_HOLIDAYS_TAB = 'CalendarHolidaysTab',
  SETTINGS_TAB = 'SettingsTab',
  TEXT_TAB = 'TextTab',
  CUSTOM_DESIGN_TAB = 'CustomDesignTab',
}

interface ActiveTabs {
  readonly activeCalendariumSettingsTab: 'CALENDARIUM' | 'COLORS';
  /** None while the customer has closed them all. */
  readonly activeTabId: ManualModeTabId | undefined;
}

@Injectable({ providedIn: 'root' })
class ManualModeActiveTabsStore extends Store<ActiveTabs> {
  constructor() {
    super('manual-mode-active-tabs', 'open-page-based', {
      activeCalendariumSettingsTab: 'CALENDARIUM',
      activeTabId: ManualModeTabId.PICTURE_TAB,
    });
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeActiveTabsQuery extends Query<ActiveTabs> {
  constructor() {
    super(inject(ManualModeActiveTabsStore));
  }

  readonly activeCalendariumSettingsTab = computed(() => this.state().activeCalendariumSettingsTab);
  readonly activeTabId = computed(() => this.state().activeTabId);
}

@Injectable({ providedIn: 'root' })
export class ManualModeActiveTabsPersistor {
  private readonly store = inject(ManualModeActiveTabsStore);

  setActiveCalendariumSettingsTab(
    activeCalendariumSettingsTab: ActiveTabs['activeCalendariumSettingsTab'],
  ): void {
    this.store.update({ activeCalendariumSettingsTab });
  }

  setActiveTabId(activeTabId: ManualModeTabId | undefined): void {
    this.store.update({ activeTabId });
  }

  reset(): void {
    this.store.reset();
  }
}

/** All tabs that have been open so far. */
export function openedOnce<Tab>(open: Signal<Tab | undefined>): Signal<readonly Tab[]> {
  return linkedSignal<Tab | undefined, readonly Tab[]>({
    source: open,
    computation: (tab, previous) => {
      const opened = previous?.value ?? [];
      return !tab || opened.includes(tab) ? opened : [...opened, tab];
    },
  });
}
