import { Component, inject, resource } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationOpener } from '../information/information-opener';
import { InformationPage } from '../information/information-page';
import { InformationScreen } from '../information/information-screen';
import { LicenseDetailsComponent } from './license-details';
import { LicenseElementComponent } from './license-element';
import { type LicenseEntry, LicenseList } from './license-list';

@Component({
  selector: 'lv-license-information',
  imports: [InformationPage, LicenseElementComponent],
  template: `
    <lv-information-page titleKey="LICENSE_INFOS.TITLE" (back)="close()">
      @for (entry of licenses.value(); track entry.title) {
        <lv-license-element
          [entry]="entry"
          (openLink)="navigationService.redirectToExternalUrlOutsideApp($event)"
          (showLicenseDetailsClicked)="forwardToLicenseDetails(entry)"
        />
      }
    </lv-information-page>
  `,
})
@NamedLogger('LicenseInformationComponent')
export class LicenseInformationComponent extends InformationScreen {
  private readonly opener = inject(InformationOpener);
  private readonly activatedRoute = inject(ActivatedRoute);
  private readonly licenseList = inject(LicenseList);

  protected readonly navigationService = inject(NavigationService);
  protected readonly licenses = resource({ loader: this.licenseList.load });

  constructor() {
    super();
    inject(Logger).info(this, 'showing license information');
  }

  protected async forwardToLicenseDetails({ title }: LicenseEntry): Promise<void> {
    await this.opener.open(
      // Only the first command is split at slashes, which the name of a package may contain.
      () => this.router.navigate(['./', title], { relativeTo: this.activatedRoute }),
      async () => LicenseDetailsComponent,
      title,
    );
  }
}
