import { Component, inject, type OnInit } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { IsDisplay } from '@/ui/display/is-display';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { WhatsNewService } from '../whats-new/whats-new-service';
import { DashboardService } from './dashboard-service';
import { DesktopDashboardSideNavigation } from './desktop-dashboard-side-navigation';
import { DesktopDashboardTopNavigation } from './desktop-dashboard-top-navigation';
import { DesktopTopBar } from './desktop-top-bar';

/** The place where every project begins: it frames the catalogue and the saved projects. */
@Component({
  selector: 'lv-dashboard',
  imports: [
    DesktopDashboardSideNavigation,
    DesktopDashboardTopNavigation,
    DesktopTopBar,
    IsDisplay,
    RouterOutlet,
  ],
  template: `
    <ng-container *lvIsDisplay="'desktop'">
      <lv-desktop-top-bar (homeClick)="goToHome()">
        <lv-desktop-dashboard-top-navigation />
      </lv-desktop-top-bar>
      <lv-desktop-dashboard-side-navigation />
    </ng-container>
    <main><router-outlet /></main>
  `,
  styleUrl: './dashboard.css',
})
@NamedLogger('DashboardComponent')
export class DashboardComponent implements OnInit {
  private readonly logger = inject(Logger);
  private readonly dashboardService = inject(DashboardService);
  private readonly navigationService = inject(NavigationService);
  private readonly platformInformationService = inject(PlatformInformationService);
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  private readonly whatsNewService = inject(WhatsNewService, { optional: true });

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => this.leave());
  }

  async ngOnInit(): Promise<void> {
    this.logger.info(this, 'opening dashboard');
    if (this.platformInformationService.isMobileNative()) {
      this.navigationService.setupNativeRedirectToScreenListener();
    }
    await this.whatsNewService?.showWhatsNewDialogIfNeeded();
  }

  protected async goToHome(): Promise<void> {
    await this.navigationService.redirectToHome();
  }

  /** On a desktop, with the menu always in view, a step back must not close the application. */
  private leave(): void {
    if (!this.isDesktop()) void this.dashboardService.closeApp();
  }
}
