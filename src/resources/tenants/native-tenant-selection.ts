import { Location } from '@angular/common';
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { basePath } from '@/core/base-path';
import { OnlineCheck } from '@/backend/http/online-check';
import { AnalyticsEvent } from '@/core/analytics-events';
import { DeviceBackService } from '@/core/dom/device-back';
import { isNoDiskSpaceException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { TenantAndStage } from '@/core/platform-services/tenant-api';
import { MobileSettingsApi } from '@/platform/settings/mobile-settings-api';
import { List, ListElement } from '@/ui/controls/lists/list';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { NoDiskSpaceDialog } from '@/ui/dialogs/offline-dialogs';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { Navbar } from '@/ui/navigation/navbar';
import { NavbarMode } from '@/ui/navigation/navbar-modes';
import { PortalService } from '@/ui/portal/portal-service';
import { NativeConfigService } from './native-config-service';
import { getTenantDisplayName, isSameTenant, pictureOfTenant } from './tenant-display';

interface TenantsConfig {
  readonly available: readonly TenantAndStage[];
  readonly current: TenantAndStage | undefined;
}

/** Said in every language at once, as long as the customer's is unknown. */
const GREETINGS = [
  {
    language: 'de',
    greeting: 'Willkommen',
    request: 'Wähle dein Land',
    loss: 'Deine Einstellungen waren beschädigt. Deine Projekte sind alle noch da.',
  },
  {
    language: 'cs',
    greeting: 'Vítej',
    request: 'Vyber zemi',
    loss: 'Tvoje nastavení bylo poškozené. Všechny tvoje projekty tu pořád jsou.',
  },
  {
    language: 'sk',
    greeting: 'Vitaj',
    request: 'Vyber krajinu',
    loss: 'Tvoje nastavenia boli poškodené. Všetky tvoje projekty sú stále tu.',
  },
];

/** The choice of a country: the first thing a new customer sees, and later a place in the menu. */
@Component({
  selector: 'lv-tenant-selection',
  imports: [List, ListElement, Navbar, TakesLostFocus, TranslatePipe],
  templateUrl: './native-tenant-selection.html',
  styleUrl: './native-tenant-selection.css',
  host: { '[class.welcome]': 'isFirstChoice' },
})
@NamedLogger('NativeTenantSelectionComponent')
export class NativeTenantSelectionComponent implements OnInit {
  private readonly logger = inject(Logger);
  private readonly location = inject(Location);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly nativeConfigService = inject(NativeConfigService);
  private readonly onlineCheck = inject(OnlineCheck);
  private readonly portalService = inject(PortalService);

  readonly hideNavbar = input(false);

  protected readonly isFirstChoice = !inject(basePath);
  protected readonly hasLostSettings = inject(MobileSettingsApi).hasLostSettings;
  protected readonly greetings = GREETINGS;
  /** Everything appears at once, so that nothing is pushed away. */
  protected readonly tenantsConfig = signal<TenantsConfig | undefined>(undefined);
  protected readonly navbarMode = signal(NavbarMode.NO_ACTION);
  protected readonly title = signal('');
  protected readonly getTenantDisplayName = getTenantDisplayName;
  protected readonly pictureOfTenant = pictureOfTenant;
  protected readonly isSameTenant = isSameTenant;

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  async ngOnInit(): Promise<void> {
    this.logger.info(this, 'showing tenant selection');
    const [available, current] = await Promise.all([
      this.nativeConfigService.getAvailableTenantAndStageList(),
      this.nativeConfigService.getTenantAndStage(),
    ]);
    this.tenantsConfig.set({ available, current });
    if (!current) return;
    this.navbarMode.set(NavbarMode.MENU);
    this.title.set('TENANT_SELECTION.TITLE');
  }

  protected onNavigationBack(): void {
    this.location.back();
  }

  /** A country can only be entered with a connection: its resources are not on the device yet. */
  protected async setTenantConfig(tenant: TenantAndStage): Promise<void> {
    if (!(await this.onlineCheck.askUntilOnline())) return;
    try {
      await this.enterTenant(tenant);
    } catch (error) {
      if (!isNoDiskSpaceException(error)) throw error;
      const answer = await this.portalService.openDialog(NoDiskSpaceDialog);
      if (answer === DialogResult.Confirm) await this.setTenantConfig(tenant);
    }
  }

  private async enterTenant(tenant: TenantAndStage): Promise<void> {
    const parameters = { tenant: tenant.tenant };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.TENANT_CHANGED, parameters);
    await waitCovered(this.portalService, () => this.nativeConfigService.setTenantAndStage(tenant));
  }
}
