import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Day } from '@/core/util/dates';
import type { StoredSpecialDay } from '@/model/calendar-tables';
import { ConfirmDialogComponent, ConfirmDialogResult } from '@/ui/dialogs/confirm-dialog';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { calendarEndDate } from './calendar-year';

/** Asks before a calendar begins with another month, if that can spoil what the customer made. */
@Injectable({ providedIn: 'root' })
export class CalendarDateChangeCheckService {
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);

  /** Only pages designed by hand may show the old year in their texts. */
  async checkForDateChangeIssues(
    startDate: Day,
    personalDays: readonly StoredSpecialDay[] | undefined,
    isManualMode: boolean,
  ): Promise<DialogOutcome> {
    if (!personalDays) return DialogOutcome.Success;
    const endDate = calendarEndDate(startDate);
    const losesDays = personalDays.some(({ date }) => date < startDate || date > endDate);
    if (!losesDays && !isManualMode) return DialogOutcome.Success;
    return this.confirm(...questionFor(losesDays, isManualMode));
  }

  private async confirm(title: string, text: string): Promise<DialogOutcome> {
    const result = await this.portalService.openDialog(ConfirmDialogComponent, {
      title: this.text(title),
      text: this.text(text),
      denyLabel: this.text('COMMON.CANCEL'),
      confirmLabel: this.text('CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.CONFIRM'),
    });
    return result === ConfirmDialogResult.CONFIRMED ? DialogOutcome.Success : DialogOutcome.Cancel;
  }

  private text(key: string): string {
    return String(this.translateService.instant(key));
  }
}

function questionFor(losesDays: boolean, isManualMode: boolean): readonly [string, string] {
  if (!losesDays) {
    return [
      'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.TITLE_CHECK_TITLE',
      'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_CHECK_TITLE',
    ];
  }
  return [
    'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.TITLE',
    isManualMode
      ? 'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_MM'
      : 'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.DESCRIPTION_AM',
  ];
}
