import { inject, Injectable } from '@angular/core';
import { NetworkConnectionApi } from '@/core/platform-services/network-connection-api';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { NoInternetDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';

/** For steps that make no sense without a connection. */
@Injectable({ providedIn: 'root' })
export class OnlineCheck {
  private readonly networkConnectionApi = inject(NetworkConnectionApi);
  private readonly portalService = inject(PortalService);

  /** Asks until there is a connection; answers false when the customer gives up. */
  async askUntilOnline(): Promise<boolean> {
    while (!this.networkConnectionApi.hasInternetConnection()) {
      const answer = await this.portalService.openDialog(NoInternetDialog);
      if (answer !== DialogResult.Confirm) return false;
    }
    return true;
  }
}
