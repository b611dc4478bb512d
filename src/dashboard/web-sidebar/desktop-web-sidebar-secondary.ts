import { A11yModule } from '@angular/cdk/a11y';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { SidebarListElement } from '@/ui/controls/sidebar-list-element';
import { AppMenuPanel } from '../app-menu/app-menu-panel';
import { InformationActions } from '../app-menu/information-actions';
import { UserStatisticsComponent } from '../information/user-statistics';

interface SubMenuEntry {
  /** A translation key. */
  readonly label: string;
  readonly select: () => unknown;
  /** Leads on to a menu beside this one. */
  readonly opensMenu?: boolean;
}

/** The app menu of large displays: settings, help and legal pages open in menus beside it. */
@Component({
  selector: 'lv-desktop-web-sidebar-secondary',
  imports: [A11yModule, AppMenuPanel, SidebarListElement, TranslatePipe, UserStatisticsComponent],
  templateUrl: './desktop-web-sidebar-secondary.html',
  styleUrls: ['../app-menu/app-menu.css', './desktop-web-sidebar-secondary.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DesktopWebSidebarSecondary {
  private readonly navigationService = inject(NavigationService);
  private readonly informationActions = inject(InformationActions);
  private readonly isWeb = inject(PlatformInformationService).isWeb();

  /** Asks the host to take the menu away. */
  readonly closeSecondSidebar = output<true>();

  protected readonly collapsibleLinks = [
    { label: 'SIDEBAR.SETTINGS', icon: 'designer-icon-settings' },
    { label: 'SIDEBAR.HELP', icon: 'designer-icon-help' },
    { label: 'SIDEBAR.INFO', icon: 'designer-icon-info' },
  ];
  /** The label of the open menu of that level. */
  protected readonly secondSubMenuRef = signal<string | undefined>(undefined);
  protected readonly thirdSubMenuRef = signal<string | undefined>(undefined);
  protected readonly entries = computed(() => this.entriesOf(this.secondSubMenuRef()));

  constructor() {
    inject(DeviceBackService).registerDialogCallback(() => this.goBack());
  }

  /** One menu at a time, and from the first one out. */
  protected goBack(): void {
    if (this.thirdSubMenuRef()) this.thirdSubMenuRef.set(undefined);
    else if (this.secondSubMenuRef()) this.secondSubMenuRef.set(undefined);
    else this.closeSecondSidebar.emit(true);
  }

  protected toggleSecondSubMenuLink(label: string): void {
    this.thirdSubMenuRef.set(undefined);
    this.secondSubMenuRef.update((open) => (open === label ? undefined : label));
  }

  private entriesOf(menu: string | undefined): readonly SubMenuEntry[] {
    if (menu === 'SIDEBAR.SETTINGS') return this.settingsEntries();
    if (menu === 'SIDEBAR.HELP') return this.helpEntries();
    return menu === 'SIDEBAR.INFO' ? this.informationActions.legalEntries : [];
  }

  private settingsEntries(): readonly SubMenuEntry[] {
    const userStatistics = 'USER_STATISTICS.TITLE';
    const tenantSelection = {
      label: 'TENANT_SELECTION.TITLE',
      select: () => this.navigationService.redirectToTenantSelection(),
    };
    return [
      {
        label: userStatistics,
        select: () => this.thirdSubMenuRef.set(userStatistics),
        opensMenu: true,
      },
      ...(this.isWeb ? [] : [tenantSelection]),
    ];
  }

  private helpEntries(): readonly SubMenuEntry[] {
    const onboarding = { label: 'HELP.ONBOARDING', select: () => this.navigateToOnboarding() };
    const { helpEntries } = this.informationActions;
    return this.isWeb ? helpEntries : [onboarding, ...helpEntries];
  }

  private async navigateToOnboarding(): Promise<void> {
    if (await this.informationActions.goToOnboarding()) this.closeSecondSidebar.emit(true);
  }
}
