import { Component, inject, signal } from '@angular/core';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { SentryService } from '@/core/platform-services/sentry-service';
import { Switch } from '@/ui/controls/choices/switch';
import { Autofocus } from '@/ui/controls/text-fields/autofocus';
import { Modal } from '@/ui/dialogs/modal';
import { OfflineTranslate } from '@/ui/offline-texts/offline-translate';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

/** Asks what may be reported, before anything was downloaded. Only an answer closes it. */
@Component({
  selector: 'lv-ask-tracking-permission',
  imports: [Autofocus, Modal, OfflineTranslate, Switch],
  templateUrl: './ask-tracking-permission.html',
  styleUrl: './ask-tracking-permission.css',
})
export class AskTrackingPermissionComponent extends PortalOverlay {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly sentryService = inject(SentryService);

  protected readonly showDetailSettings = signal(false);
  protected readonly analyticsEnabled = signal(false);
  protected readonly sentryEnabled = signal(true);

  override onDeviceBack(): void {}

  protected acceptAll(): Promise<void> {
    return this.answer(true, true);
  }

  protected saveSettings(): Promise<void> {
    return this.answer(this.analyticsEnabled(), this.sentryEnabled());
  }

  private async answer(analyticsEnabled: boolean, sentryEnabled: boolean): Promise<void> {
    try {
      await this.analyticsService.setAnalyticsEnabled(analyticsEnabled);
      await this.sentryService.setSentryEnabled(sentryEnabled);
      this.close();
    } catch (error) {
      this.reject(error);
    }
  }
}
