import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import {
  PrintPreviewMode,
  PrintPreviewProvider,
} from '@/rendering/print-preview/print-preview-provider';
import { CalendarPagesQuery } from '../project/calendar-pages-query';

/** The open calendar, as its preview shows it. */
@Injectable({ providedIn: 'root' })
export class CalendarPrintPreview extends PrintPreviewProvider {
  private readonly translateService = inject(TranslateService);

  override readonly mode = PrintPreviewMode.CALENDAR;
  override readonly pages = inject(CalendarPagesQuery).pages;

  override titleOf(index: number): string {
    const date = this.pages()[index]?.calendarDate;
    if (!date) return this.translate('CALENDAR.PRINT_PREVIEW.COVER');
    const { month, year } = partsOfDay(date);
    return `${this.translate(monthTranslationKey(month))} ${year}`;
  }

  private translate(key: string): string {
    return String(this.translateService.instant(key));
  }
}
