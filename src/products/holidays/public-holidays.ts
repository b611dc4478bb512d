import { inject, Injectable, signal } from '@angular/core';
import { singleFlight } from '@/core/async/concurrency-pool';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { SpecialDay } from '@/model/calendar-tables';
import { CalendarHolidayService } from './calendar-holiday-service';

/** The holidays that calendars can show, of all years that the shop knows. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PublicHolidays')
export class PublicHolidays {
  private readonly calendarHolidayService = inject(CalendarHolidayService);
  private readonly logger = inject(Logger);
  private readonly loaded = signal<readonly SpecialDay[]>([]);

  readonly days = this.loaded.asReadonly();

  /** Whoever needs them asks for them. What could not be read is tried again the next time. */
  readonly load = singleFlight(async (): Promise<void> => {
    if (this.loaded().length > 0) return;
    try {
      this.loaded.set(await this.calendarHolidayService.loadHolidays());
    } catch (error) {
      this.logger.error(this, 'Calendars have to do without public holidays', error);
    }
  });
}
