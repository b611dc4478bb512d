import { computed, inject, Injectable } from '@angular/core';
import type { AnalyticsEventSource } from '@/core/analytics-events';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { IconLayout } from '@/ui/icons/design-icons';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';
import { SmartLayoutGlobalEnableDialog } from '../smart-layout/smart-layout-global-enable-dialog';
import { ChangeSmartLayoutOnAllPagesAction } from '../smart-layout/smart-layout-user-actions';
import { command, plainCommand, submenu } from './command';

/** Whether we lay out the photos of all pages for the customer. */
@Injectable({ providedIn: 'root' })
export class SmartLayoutCommands {
  private readonly runner = inject(UserActionRunner);
  private readonly portalService = inject(PortalService);
  private readonly action = inject(ChangeSmartLayoutOnAllPagesAction);
  private readonly query = inject(ManualModeQuery);

  readonly onAllPages = submenu(
    {
      icon: IconLayout,
      text: 'MANUAL_MODE.SMART_LAYOUT.TITLE',
      // Posters and cards have no sides that are laid out.
      isOffered: computed(
        () =>
          this.action.canExecute() &&
          (this.query.isPhotobookProduct() || this.query.isCalendarProduct()),
      ),
    },
    [
      [
        plainCommand(
          { icon: IconLayout, text: 'MANUAL_MODE.SMART_LAYOUT.MENU.ACTIVATE_ALL' },
          (source) => void this.enable(source),
        ),
        command(
          ChangeSmartLayoutOnAllPagesAction,
          { icon: IconLayout, text: 'MANUAL_MODE.SMART_LAYOUT.MENU.DEACTIVATE_ALL' },
          () => false,
        ),
      ],
    ],
  );

  private async enable(source: AnalyticsEventSource): Promise<void> {
    const answer = await this.portalService.openDialog(SmartLayoutGlobalEnableDialog);
    if (answer === DialogResult.Confirm) await this.runner.run(this.action, { source }, true);
  }
}
