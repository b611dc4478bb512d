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

/** What lies over a screen goes with it, as when the device closes its photos to the application. */
export function whenScreenIsLeft(run: () => void): void {
  inject(Router)
    .events.pipe(
      filter((event) => event instanceof NavigationEnd),
      takeUntilDestroyed(),
    )
    .subscribe(run);
}
