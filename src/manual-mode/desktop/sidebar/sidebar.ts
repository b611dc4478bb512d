import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsTrackingClick } from '@/ui/directives/analytics-tracking-click';
import { Icon } from '@/ui/icons/icon';
import {
  ManualModeActiveTabsPersistor,
  ManualModeActiveTabsQuery,
  openedOnce,
} from '../../view/active-tabs';
import { type SidebarPanel, SidebarPanels } from './sidebar-panels';

/** The panels beside the page, one at a time. The button of the open one closes it. */
@Component({
  selector: 'lv-dynamic-sidebar',
  imports: [AnalyticsTrackingClick, Icon, NgComponentOutlet, TranslatePipe],
  templateUrl: './sidebar.html',
  styleUrl: './sidebar.css',
})
export class Sidebar {
  private readonly activeTabId = inject(ManualModeActiveTabsQuery).activeTabId;
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);
  private readonly panels = inject(SidebarPanels).all;

  protected readonly offered = computed(() =>
    this.panels.filter(({ feature }) => feature?.() ?? true),
  );
  protected readonly open = computed(() =>
    this.offered().find(({ id }) => id === this.activeTabId()),
  );
  /** Those that were open once keep what the customer has chosen in them. */
  protected readonly made = openedOnce(this.open);

  protected toggle({ id }: SidebarPanel): void {
    this.activeTabsPersistor.setActiveTabId(this.open()?.id === id ? undefined : id);
  }
}
