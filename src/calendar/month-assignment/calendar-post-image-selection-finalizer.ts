import { inject, Injectable } from '@angular/core';
import { Ok, type Result } from '@/core/result';
import { unreachable } from '@/core/util/assertions';
import type {
  ChosenPhotos,
  PostImageSelectionOutcome,
} from '@/photos/choosing/post-image-selection-finalizer';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { CalendarManualAssignmentActions } from './calendar-manual-assignment-actions';
import { CalendarManualAssignmentOverlay } from './calendar-manual-assignment-overlay';
import { CalendarAssignmentTypeOverlay } from './month-assignment-dialogs';

/** Decides how the chosen photos of a new calendar reach its months. */
@Injectable({ providedIn: 'root' })
export class CalendarPostImageSelectionFinalizer {
  private readonly portalService = inject(PortalService);
  private readonly actions = inject(CalendarManualAssignmentActions);

  async postImageSelection(
    photos: ChosenPhotos,
    withAi: boolean,
  ): Promise<Result<PostImageSelectionOutcome, never>> {
    return new Ok(await this.assign(photos, withAi));
  }

  private async assign(photos: ChosenPhotos, withAi: boolean): Promise<PostImageSelectionOutcome> {
    if (withAi) return this.assignAutomatically(photos);
    const answer = await this.portalService.openDialog(CalendarAssignmentTypeOverlay);
    switch (answer) {
      case DialogResult.Confirm:
        return this.assignAutomatically(photos);
      case DialogResult.Deny:
        return this.assignManually(photos);
      case DialogResult.Cancel:
        return { type: 'cancel' };
      default:
        return unreachable(answer);
    }
  }

  private assignAutomatically(value: ChosenPhotos): PostImageSelectionOutcome {
    this.actions.reset();
    return { type: 'continue', value };
  }

  /** What was assigned before a calendar could not be made, belongs to photos of then. */
  private async assignManually(photos: ChosenPhotos): Promise<PostImageSelectionOutcome> {
    this.actions.reset();
    const result = await this.portalService.openDialog(CalendarManualAssignmentOverlay, photos);
    return result.type === 'finished'
      ? { type: 'continue', value: result.items }
      : { type: 'cancel' };
  }
}
