import { Location } from '@angular/common';
import { Component, inject, resource } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { DeviceBackService } from '@/core/dom/device-back';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { InformationPage } from '../information/information-page';
import { LicenseElementComponent } from './license-element';
import { type LicenseEntry, LicenseList } from './license-list';

@Component({
  selector: 'lv-license-information',
  imports: [InformationPage, LicenseElementComponent],
  template: `
    <lv-information-page titleKey="LICENSE_INFOS.TITLE" (back)="onNavigationBack()">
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
export class LicenseInformationComponent {
  private readonly location = inject(Location);
  private readonly router = inject(Router);
  private readonly activatedRoute = inject(ActivatedRoute);
  private readonly licenseList = inject(LicenseList);

  protected readonly navigationService = inject(NavigationService);
  protected readonly licenses = resource({ loader: this.licenseList.load });

  constructor() {
    inject(Logger).info(this, 'showing license information');
    inject(DeviceBackService).registerScreenCallback(() => this.onNavigationBack());
  }

  protected async forwardToLicenseDetails({ title }: LicenseEntry): Promise<void> {
    // Only the first command is split at slashes, which the name of a package may contain.
    await this.router.navigate(['./', title], { relativeTo: this.activatedRoute });
  }

  protected onNavigationBack(): void {
    this.location.back();
  }
}
