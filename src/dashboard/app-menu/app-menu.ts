import { Component, inject } from '@angular/core';
import { AppMenuActions } from './app-menu-actions';
import { AppMenuPanel } from './app-menu-panel';
import type { MenuEntry } from './menu-entry';

/** The menu that covers any screen of a phone or tablet. */
@Component({
  selector: 'lv-app-menu',
  imports: [AppMenuPanel],
  template: `
    <lv-app-menu-panel
      closeIcon="designer-icon-menu"
      [entries]="entries"
      (back)="actions.closeSidebar()"
      (closed)="actions.closeSidebar()"
    />
  `,
})
export class AppMenu {
  protected readonly actions = inject(AppMenuActions);
  protected readonly entries = this.listEntries();

  private listEntries(): readonly MenuEntry[] {
    const { actions } = this;
    const rating = {
      label: 'SIDEBAR.RATE',
      icon: 'designer-icon-heart',
      select: () => actions.rateAppClick(),
    };
    return [
      ...(actions.isRateAppEnabled() ? [rating] : []),
      {
        label: 'SIDEBAR.SETTINGS',
        icon: 'designer-icon-settings',
        select: () => actions.settingsClicked(),
      },
      { label: 'SIDEBAR.HELP', icon: 'designer-icon-help', select: () => actions.helpClicked() },
      { label: 'SIDEBAR.INFO', icon: 'designer-icon-info', select: () => actions.infoClicked() },
    ];
  }
}
