import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { isTextNode } from '@/canvas/document/node-kinds';
import {
  ManualModeActiveTabsPersistor,
  ManualModeActiveTabsQuery,
  openedOnce,
  ManualModeTabId,
} from '../../view/active-tabs';
import { ManualModeSelectionQuery } from '../../view/selection';
import { BottomTabs } from './bottom-tabs';

/** Which tab of the editor is open. There always is one. */
@Injectable()
export class OpenBottomTab {
  private readonly tabs = inject(BottomTabs).all;
  private readonly activeTabId = inject(ManualModeActiveTabsQuery).activeTabId;
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);

  readonly offered = computed(() => this.tabs.filter(({ feature }) => feature?.() ?? true));
  readonly tab = computed(
    () => this.offered().find(({ id }) => id === this.activeTabId()) ?? this.offered()[0],
  );
  /** Those that were open once keep what the customer has chosen in them. */
  readonly made = openedOnce(this.tab);

  constructor() {
    const { selectedNodeIds, selectedNodes } = inject(ManualModeSelectionQuery);
    effect(() => {
      if (selectedNodeIds().length === 0) return;
      untracked(() => {
        if (selectedNodes().every(isTextNode)) this.choose(ManualModeTabId.TEXT_TAB);
      });
    });
  }

  choose(id: ManualModeTabId): void {
    this.activeTabsPersistor.setActiveTabId(id);
  }
}
