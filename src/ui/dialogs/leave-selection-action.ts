import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { unreachable } from '@/core/util/assertions';
import { PortalService } from '../portal/portal-service';
import { DialogResult } from './dialog-result';
import { ApplyChangesDialog } from './unsaved-changes-dialogs';

interface LeavingChoices {
  readonly apply: () => void;
  readonly discard: () => void;
}

/** Asks what becomes of a choice that is left without being confirmed. */
@Injectable({ providedIn: 'root' })
export class LeaveSelectionAction {
  private readonly portalService = inject(PortalService);

  async leave({ apply, discard }: LeavingChoices): Promise<void> {
    const answer = await this.portalService.openDialog(ApplyChangesDialog);
    switch (answer) {
      case DialogResult.Confirm:
        return apply();
      case DialogResult.Deny:
        return discard();
      case DialogResult.Cancel:
        return;
      default:
        unreachable(answer);
    }
  }
}

/**
 * What lies over a screen goes with it, as when the device closes its photos to the application. The
 * designer below changes its own screen when a tablet is turned, and customers go on choosing.
 */
export function whenScreenIsLeft(run: () => void): void {
  const router = inject(Router);
  const area = areaOf(router.url);
  router.events
    .pipe(
      filter((event) => event instanceof NavigationEnd),
      filter(({ urlAfterRedirects }) => areaOf(urlAfterRedirects) !== area),
      takeUntilDestroyed(),
    )
    .subscribe(run);
}

const areaOf = (url: string): string | undefined => url.split(/[/?]/)[1];
