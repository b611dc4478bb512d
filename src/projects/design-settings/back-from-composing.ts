import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { LeaveSelectionAction } from '@/ui/dialogs/leave-selection-action';
import { EditedDesignActions, EditedDesignQuery, hasComposedChanges } from './edited-design';

/** The ways back from a screen on which a style or colours are composed. */
@Injectable()
export class BackFromComposing {
  private readonly query = inject(EditedDesignQuery);
  private readonly actions = inject(EditedDesignActions);
  private readonly location = inject(Location);
  private readonly leaveSelectionAction = inject(LeaveSelectionAction);

  constructor() {
    inject(DeviceBackService).registerScreenCallback(() => void this.cancel());
  }

  /** Whoever leaves the screen takes along what was composed. */
  confirm(): void {
    this.location.back();
  }

  async cancel(): Promise<void> {
    const apply = () => this.confirm();
    const discard = () => {
      this.actions.discardComposed();
      this.location.back();
    };
    const hasChanges = hasComposedChanges(this.query.state());
    if (hasChanges) await this.leaveSelectionAction.leave({ apply, discard });
    else discard();
  }
}
