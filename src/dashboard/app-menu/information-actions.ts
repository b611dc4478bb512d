import { inject, Injectable } from '@angular/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DialogResult, LEGAL_DOCUMENTS } from '@/core/enums';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { PortalService } from '@/ui/portal/portal-service';
import { FtusResetAction } from '@/ui/user-support/ftus-reset-action';
import { OnboardingService } from '@/ui/user-support/onboarding-service';
import { ContactComponent } from '../information/contact';
import { OnboardingDialogComponent } from '../onboarding/onboarding-dialog';

export interface InformationEntry {
  /** A translation key. */
  readonly label: string;
  readonly select: () => Promise<void>;
}

/** Help and legal pages, which all menus offer. */
@Injectable({ providedIn: 'root' })
export class InformationActions {
  private readonly navigationService = inject(NavigationService);
  private readonly portalService = inject(PortalService);
  private readonly ftusResetAction = inject(FtusResetAction);
  private readonly onboardingService = inject(OnboardingService);
  private readonly isWeb = inject(PlatformInformationService).isWeb();

  readonly helpEntries: readonly InformationEntry[] = [
    { label: 'CONTACT.TITLE', select: () => this.goToContact() },
    { label: 'HELP.FAQ.TITLE', select: () => this.goToFAQ() },
    { label: 'HELP.FAQ.FEEDBACK', select: () => this.goToFeedback() },
  ];
  readonly legalEntries: readonly InformationEntry[] = [
    ...LEGAL_DOCUMENTS.map((document) => ({
      label: `${document}.TITLE`,
      select: () => this.goToLegalPage(document),
    })),
    {
      label: 'LICENSE_INFOS.TITLE',
      select: () => this.navigationService.redirectToLicenseInfo(),
    },
  ];

  /** Answers whether the customer wanted to see all first-time help again. */
  async goToOnboarding(): Promise<boolean> {
    if ((await this.ftusResetAction.resetFTUS()) !== DialogResult.Confirm) return false;
    await this.onboardingService.openOnboardingDialog(true);
    await this.portalService.openDialog(OnboardingDialogComponent);
    return true;
  }

  goToContact(): Promise<void> {
    return this.portalService.openDialog(ContactComponent);
  }

  goToFAQ(): Promise<void> {
    return this.navigationService.redirectToFAQ(this.isWeb);
  }

  goToFeedback(): Promise<void> {
    return this.navigationService.redirectToFeedback(true);
  }

  private goToLegalPage(document: string): Promise<void> {
    return this.navigationService.redirectToExternalLink(`${document}.LINK`, this.isWeb);
  }
}
