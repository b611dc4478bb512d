import { inject, Injectable } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { FtusResetAction } from '@/ui/user-support/ftus-reset-action';
import { OnboardingService } from '@/ui/user-support/onboarding-service';
import { ContactComponent } from '../information/contact';
import { InformationOpener } from '../information/information-opener';
import { OnboardingDialogComponent } from '../onboarding/onboarding-dialog';
import type { MenuEntry } from './menu-entry';

/** Each names the translation keys of its title and its address. */
const LEGAL_DOCUMENTS = [
  'IMPRESSUM',
  'GENERAL_CONDITIONS',
  'PRIVACY_STATEMENT',
  'PAYMENT_DETAILS',
  'SHIPPING_INFORMATION',
] as const;

/** Settings, help and legal pages, which all menus offer. */
@Injectable({ providedIn: 'root' })
export class InformationActions {
  private readonly navigationService = inject(NavigationService);
  private readonly informationOpener = inject(InformationOpener);
  private readonly portalService = inject(PortalService);
  private readonly ftusResetAction = inject(FtusResetAction);
  private readonly onboardingService = inject(OnboardingService);
  private readonly isWeb = inject(PlatformInformationService).isWeb();

  readonly tenantSelection: MenuEntry = {
    label: 'TENANT_SELECTION.TITLE',
    select: () => this.navigationService.redirectToTenantSelection(),
  };
  readonly userStatistics: MenuEntry = {
    label: 'USER_STATISTICS.TITLE',
    select: () =>
      this.informationOpener.open(
        () => this.navigationService.redirectToUserStatistics(),
        async () =>
          (await import('../information/user-statistics-screen')).UserStatisticsScreenComponent,
      ),
  };
  readonly contact: MenuEntry = {
    label: 'CONTACT.TITLE',
    select: () => this.portalService.openDialog(ContactComponent),
  };
  readonly faq: MenuEntry = {
    label: 'HELP.FAQ.TITLE',
    select: () => this.navigationService.redirectToFAQ(this.isWeb),
  };
  readonly feedback: MenuEntry = {
    label: 'HELP.FAQ.FEEDBACK',
    select: () => this.navigationService.redirectToFeedback(true),
  };
  readonly legalEntries: readonly MenuEntry[] = [
    ...LEGAL_DOCUMENTS.map((document) => ({
      label: `${document}.TITLE`,
      select: () => this.navigationService.redirectToExternalLink(`${document}.LINK`, this.isWeb),
    })),
    {
      label: 'LICENSE_INFOS.TITLE',
      select: () =>
        this.informationOpener.open(
          () => this.navigationService.redirectToLicenseInfo(),
          async () => (await import('../licences/license-information')).LicenseInformationComponent,
        ),
    },
  ];

  /** A page in a browser has no first-time help to show again. */
  onboarding(select: () => unknown): readonly MenuEntry[] {
    return this.isWeb ? [] : [{ label: 'HELP.ONBOARDING', select }];
  }

  /** Answers whether the customer wanted to see all first-time help again. */
  async goToOnboarding(): Promise<boolean> {
    if ((await this.ftusResetAction.resetFTUS()) !== DialogResult.Confirm) return false;
    await this.onboardingService.openOnboardingDialog(true);
    await this.portalService.openDialog(OnboardingDialogComponent);
    return true;
  }
}
