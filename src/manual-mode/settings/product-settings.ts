import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { PageOrientation } from '@/products/features/page-orientation-select';
import { CalendarDateAction } from '../actions/calendar/calendar-days-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeCalendarQuery } from '../model/manual-mode-calendar-query';
import { ManualModeFeatureDataQuery } from '../model/manual-mode-features';
import { RotatePageAction } from '../pages/rotate-page-action';

const EVENT = { source: AnalyticsEventSource.SIDEBAR };

/** What concerns the product rather than a page. Absent where the project doesn't offer it. */
@Injectable({ providedIn: 'root' })
export class ProductSettings {
  private readonly runner = inject(UserActionRunner);
  private readonly dateAction = inject(CalendarDateAction);
  private readonly rotatePageAction = inject(RotatePageAction);
  private readonly calendarQuery = inject(ManualModeCalendarQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);

  readonly startDate = computed(() => {
    const isOffered = this.dateAction.canExecute() && this.calendarQuery.calendariumFeature();
    return isOffered ? this.calendarQuery.startDate() : undefined;
  });
  readonly orientation = computed(() =>
    this.rotatePageAction.canExecute() ? this.featureDataQuery.currentPageOrientation() : undefined,
  );
  readonly areOffered = computed(
    () => this.startDate() !== undefined || this.orientation() !== undefined,
  );

  changeStartDate(date: Date): Promise<void> {
    return this.runner.run(this.dateAction, EVENT, date);
  }

  turnPages(orientation: PageOrientation): Promise<void> {
    return this.runner.run(this.rotatePageAction, EVENT, orientation);
  }
}
