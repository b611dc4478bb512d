import { Component, computed, ElementRef, inject } from '@angular/core';
import { output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SaveReminderAction } from '@/projects/save-reminder/save-reminder-action';
import { SidebarListElement } from '@/ui/controls/lists/sidebar-list-element';
import { AppMenuEntries } from '../app-menu/app-menu-entries';
import { AppMenuPanel } from '../app-menu/app-menu-panel';
import { InformationActions } from '../app-menu/information-actions';
import type { MenuEntry } from '../app-menu/menu-entry';
import { UserStatisticsComponent } from '../information/user-statistics';

/** The app menu of large displays: settings, help and legal pages open in menus beside it. */
@Component({
  selector: 'lv-desktop-web-sidebar-secondary',
  imports: [
    AppMenuEntries,
    AppMenuPanel,
    SidebarListElement,
    TranslatePipe,
    UserStatisticsComponent,
  ],
  templateUrl: './desktop-web-sidebar-secondary.html',
  styleUrl: './desktop-web-sidebar-secondary.css',
})
export class DesktopWebSidebarSecondary {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly informationActions = inject(InformationActions);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly isWeb = inject(PlatformInformationService).isWeb();

  /** Asks the host to take the menu away. */
  readonly closeSecondSidebar = output<true>();

  protected readonly collapsibleLinks = [
    this.collapsibleLink('SIDEBAR.SETTINGS', 'designer-icon-settings'),
    this.collapsibleLink('SIDEBAR.HELP', 'designer-icon-help'),
    this.collapsibleLink('SIDEBAR.INFO', 'designer-icon-info'),
  ];
  /** The label of the open menu of that level. */
  protected readonly secondSubMenuRef = signal<string | undefined>(undefined);
  protected readonly thirdSubMenuRef = signal<string | undefined>(undefined);
  protected readonly entries = computed(() => this.entriesOf(this.secondSubMenuRef()));

  /** One menu at a time, and from the first one out. What has opened it can be chosen again. */
  protected goBack(): void {
    [...this.host.querySelectorAll<HTMLElement>('.active button')].at(-1)?.focus();
    if (this.thirdSubMenuRef()) this.thirdSubMenuRef.set(undefined);
    else if (this.secondSubMenuRef()) this.secondSubMenuRef.set(undefined);
    else this.closeSecondSidebar.emit(true);
  }

  protected toggleSecondSubMenuLink(label: string): void {
    this.thirdSubMenuRef.set(undefined);
    this.secondSubMenuRef.update((open) => (open === label ? undefined : label));
  }

  private collapsibleLink(label: string, icon: string): MenuEntry {
    return { label, icon, opensMenu: true, select: () => this.toggleSecondSubMenuLink(label) };
  }

  private entriesOf(menu: string | undefined): readonly MenuEntry[] {
    const { contact, faq, feedback, legalEntries } = this.informationActions;
    if (menu === 'SIDEBAR.SETTINGS') return this.settingsEntries();
    if (menu === 'SIDEBAR.INFO') return legalEntries;
    const onboarding = this.informationActions.onboarding(() => this.navigateToOnboarding());
    return [...onboarding, contact, faq, feedback];
  }

  private settingsEntries(): readonly MenuEntry[] {
    const { tenantSelection, userStatistics } = this.informationActions;
    const openUserStatistics = () => this.thirdSubMenuRef.set(userStatistics.label);
    return [
      { ...userStatistics, opensMenu: true, select: openUserStatistics },
      ...(this.isWeb ? [] : [tenantSelection]),
      {
        label: 'SAVE_REMINDER.TITLE',
        select: () => this.saveReminderAction.openSaveReminderDialog(),
      },
    ];
  }

  private async navigateToOnboarding(): Promise<void> {
    if (await this.informationActions.goToOnboarding()) this.closeSecondSidebar.emit(true);
  }
}
