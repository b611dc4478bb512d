import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuery } from '@/backend/session/user-store';
import { VersionApi } from '@/core/app-version';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { appTenant } from '@/core/tenant';
import { SidebarListElement } from '@/ui/controls/sidebar-list-element';
import { IllustrationLumavoLogo } from '@/ui/illustrations/brand-logos';
import { AppMenuActions } from './app-menu-actions';

/** What all app menus share: greeting, ways to products and account, country, shop and version. */
@Component({
  selector: 'lv-app-menu-panel',
  imports: [IllustrationLumavoLogo, SidebarListElement, TranslatePipe],
  templateUrl: './app-menu-panel.html',
  styleUrl: './app-menu-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppMenuPanel {
  readonly closeIcon = input.required<string>();
  readonly closed = output();

  protected readonly actions = inject(AppMenuActions);
  protected readonly currentUser = inject(UserQuery).currentUser;
  protected readonly isWeb = inject(PlatformInformationService).isWeb();
  protected readonly appVersion = inject(VersionApi).appVersion.toString();
  protected readonly tenantIconSource = `assets/tenants/${inject(appTenant)()}.png`;
  protected readonly greeting = computed(() =>
    this.currentUser() ? 'SIDEBAR.LOGGED_ON_TITLE' : 'SIDEBAR.LOGGED_OFF_TITLE',
  );
}
