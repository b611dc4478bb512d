import { Component, inject, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { DialogShell } from '@/ui/dialogs/dialog-shell';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalOverlay } from '@/ui/portal/portal-overlay';

type Interval = number | 'never';

export interface SaveReminderAnswer {
  readonly actionType: DialogResult.Confirm | DialogResult.Cancel;
  /** Nothing stands for never. */
  readonly selectedMinutes: number | undefined;
}

/** Proposes to save the open project, and asks when to come back. */
@Component({
  selector: 'lv-save-reminder-dialog',
  imports: [DialogShell, Select, SelectOption, TranslatePipe],
  templateUrl: './save-reminder-dialog.html',
  styles: `
    p {
      margin-top: var(--space-4);
    }

    [lv-button-primary] {
      flex: 1;
    }
  `,
})
export class SaveReminderDialogComponent extends PortalOverlay<
  number | undefined,
  SaveReminderAnswer
> {
  private readonly translateService = inject(TranslateService);

  protected readonly intervals: readonly Interval[] = [15, 30, 45, 60, 'never'];
  protected readonly interval = signal<Interval>('never');
  protected readonly showsNote = !inject(IsDisplayService).isPhone;

  override onOverlayInit(
    minutes: number | undefined,
    close: (answer: SaveReminderAnswer) => void,
    reject: (error: unknown) => void,
  ): void {
    super.onOverlayInit(minutes, close, reject);
    this.interval.set(minutes ?? 'never');
  }

  override onDeviceBack(): void {
    this.cancel();
  }

  protected readonly labelOf = (interval: Interval): string =>
    interval === 'never'
      ? this.translateService.instant('PROJECTS.SAVE_REMINDER.SELECT_OPTION_NEVER')
      : this.translateService.instant('PROJECTS.SAVE_REMINDER.SELECT_OPTION', {
          nof_minutes: interval,
        });

  protected confirm(): void {
    const interval = this.interval();
    this.close({
      actionType: DialogResult.Confirm,
      selectedMinutes: interval === 'never' ? undefined : interval,
    });
  }

  protected cancel(): void {
    this.close({ actionType: DialogResult.Cancel, selectedMinutes: undefined });
  }
}
