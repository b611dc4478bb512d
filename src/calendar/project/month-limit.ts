import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { transaction } from '@/core/state/transaction';
import type { Day } from '@/core/util/dates';
import { monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
import { LibraryQuery } from '@/photos/library/library-query';
import { SectionQuery } from '@/photos/library/section-store';
import { ToastService } from '@/ui/toast/toast-service';
import { CalendarConstraintsQuery } from './calendar-constraints-query';

class TooManyImagesError extends Error {
  constructor(
    readonly date: Day,
    count: number,
    limit: number,
  ) {
    super(`Max image limit exceeded for ${date}: ${count} of ${limit}`);
  }
}

/** Sees to it that no month of the open calendar gets more selected photos than it has room for. */
@Injectable({ providedIn: 'root' })
export class MonthLimit {
  private readonly sectionQuery = inject(SectionQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly constraintsQuery = inject(CalendarConstraintsQuery);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private withdrawMessage: (() => void) | undefined;

  /** Where a month would get too full nothing changes; the customer is told and it answers false. */
  tryChange(change: () => void): boolean {
    try {
      transaction(() => {
        const before = this.selectedPhotoCounts();
        change();
        this.requireRoom(before);
      });
      this.withdrawMessage?.();
      return true;
    } catch (error) {
      if (!(error instanceof TooManyImagesError)) throw error;
      this.tell(error);
      return false;
    }
  }

  /** Another format may have left months too full. They may still be put in order. */
  private requireRoom(before: ReadonlyMap<string, number>): void {
    const limit = this.constraintsQuery.maxImagesPerPage();
    const counts = this.selectedPhotoCounts();
    for (const { id, date } of this.sectionQuery.sections()) {
      const count = counts.get(id) ?? 0;
      const isFuller = count > (before.get(id) ?? 0);
      if (date && isFuller && count > limit) throw new TooManyImagesError(date, count, limit);
    }
  }

  private selectedPhotoCounts(): ReadonlyMap<string, number> {
    const library = this.libraryQuery.imagesMap();
    return new Map(
      this.sectionQuery
        .sections()
        .map(({ id, items }) => [id, items.filter((item) => library.get(item)?.selected).length]),
    );
  }

  private tell({ date }: TooManyImagesError): void {
    const month = String(
      this.translateService.instant(monthTranslationKey(partsOfDay(date).month)),
    );
    const message = this.translateService.instant('CALENDAR.ERRORS.TOO_MANY_IMAGES', { month });
    this.withdrawMessage = this.toastService.displayMessage(String(message));
  }
}
