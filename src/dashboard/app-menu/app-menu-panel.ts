import { CdkTrapFocus } from '@angular/cdk/a11y';
import {
  afterEveryRender,
  Component,
  computed,
  DOCUMENT,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuery } from '@/backend/session/user-store';
import { DeviceBackService } from '@/core/dom/device-back';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { VersionApi } from '@/core/platform-services/version-api';
import { appTenant } from '@/core/tenant';
import { IllustrationLumavoLogo } from '@/ui/illustrations/brand-logos';
import { isFocusLost } from '@/ui/portal/focus-place';
import { AppMenuActions } from './app-menu-actions';
import { AppMenuEntries } from './app-menu-entries';
import type { MenuEntry } from './menu-entry';

/** What all app menus share; menus that open beside it are placed inside. */
@Component({
  selector: 'lv-app-menu-panel',
  imports: [CdkTrapFocus, AppMenuEntries, IllustrationLumavoLogo, TranslatePipe],
  templateUrl: './app-menu-panel.html',
  styleUrl: './app-menu-panel.css',
})
export class AppMenuPanel {
  readonly closeIcon = input.required<string>();
  /** Below those that every app menu has. */
  readonly entries = input.required<readonly MenuEntry[]>();
  /** The label of the entry whose menu is open. */
  readonly openMenu = input<string>();
  readonly closed = output();
  /** One step back, by the device or the keyboard. */
  readonly back = output();

  private readonly trap = viewChild.required(CdkTrapFocus);

  protected readonly actions = inject(AppMenuActions);
  protected readonly currentUser = inject(UserQuery).currentUser;
  protected readonly appVersion = inject(VersionApi).appVersion.toString();
  protected readonly tenantIconSource = `assets/tenants/${inject(appTenant)()}.png`;
  protected readonly greeting = computed(() =>
    this.currentUser() ? 'SIDEBAR.LOGGED_ON_TITLE' : 'SIDEBAR.LOGGED_OFF_TITLE',
  );

  protected readonly shopEntries: readonly MenuEntry[] = [
    inject(PlatformInformationService).isWeb()
      ? {
          label: 'SIDEBAR.BACK_TO_WEBSITE',
          icon: 'designer-icon-house',
          select: () => this.actions.goToLVWebsite(),
        }
      : {
          label: 'PRODUCTS.TITLE',
          icon: 'designer-icon-house',
          select: () => this.actions.dashboardClick(),
        },
    {
      label: 'PROJECTS.TITLE',
      icon: 'designer-icon-folder',
      select: () => this.actions.goToMyProjects(),
    },
    {
      label: 'SIDEBAR.CART',
      icon: 'designer-icon-cart',
      select: () => this.actions.shoppingCartClick(),
    },
  ];
  protected readonly accountEntries = computed((): readonly MenuEntry[] =>
    this.currentUser()
      ? [
          {
            label: 'SIDEBAR.PROFILE',
            icon: 'designer-icon-user',
            select: () => this.actions.userProfileClick(),
          },
          {
            label: 'SIDEBAR.LOGOUT',
            icon: 'designer-icon-logout',
            select: () => this.actions.signOutClick(),
          },
        ]
      : [
          {
            label: 'SIDEBAR.LOGIN',
            icon: 'designer-icon-user',
            select: () => this.actions.signInClick(),
          },
        ],
  );

  constructor() {
    inject(DeviceBackService).registerDialogCallback(() => this.back.emit());
    const document = inject(DOCUMENT);
    // The screen below would take the focus when an entry or a menu has gone.
    afterEveryRender(() => {
      if (!isFocusLost(document)) return;
      this.trap().focusTrap.focusFirstTabbableElement({ preventScroll: true });
    });
  }
}
