import { Component, DOCUMENT, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NavigationService } from '@/backend/navigation/navigation-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PortalOverlay } from '@/ui/portal/portal-overlay';
import { IconCall, IconEnvelope, IconGlobe, IconQuestion } from './contact-icons';
import { InformationPage } from './information-page';

/** The ways to reach the shop; a country without one of them leaves its text empty. */
@Component({
  selector: 'lv-contact',
  imports: [IconCall, IconEnvelope, IconGlobe, IconQuestion, InformationPage, TranslatePipe],
  templateUrl: './contact.html',
  styleUrl: './contact.css',
})
@NamedLogger('ContactComponent')
export class ContactComponent extends PortalOverlay {
  private readonly logger = inject(Logger);
  private readonly navigationService = inject(NavigationService);
  private readonly document = inject(DOCUMENT);

  constructor() {
    super();
    this.logger.info(this, 'showing contact screen');
  }

  protected doPhoneCall(phone: string): void {
    this.logger.info(this, 'opening call', phone);
    this.document.location.href = `tel:${phone}`;
  }

  protected sendMail(address: string): void {
    this.logger.info(this, 'opening mail', address);
    this.document.location.href = `mailto:${address}`;
  }

  protected async openExternal(url: string): Promise<void> {
    this.logger.info(this, 'opening external url', url);
    await this.navigationService.redirectToExternalUrlOutsideApp(url);
  }

  override onDeviceBack(): void {
    this.close();
  }
}
