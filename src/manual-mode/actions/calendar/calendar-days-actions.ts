import { inject, Injectable } from '@angular/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import {
  composeNodeNormalizers,
  normalizeRichTextHtml,
  wordsOf,
} from '@/canvas/rich-text/document/rich-text';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import type { Day } from '@/core/util/dates';
import {
  holidayToBackend,
  isSameMonth,
  personalDayToBackend,
  type SpecialDay,
} from '@/model/calendar-tables';
import { PublicHolidays } from '@/products/holidays/public-holidays';
import { CalendarDateChangeCheckService } from '@/projects/calendar-year/calendar-date-change-check-service';
import { calendarYearLabel } from '@/projects/calendar-year/calendar-year';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { ManualModeCalendarQuery } from '../../document/calendar-query';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
} from '../../document/features';
import { withNodes } from '../../document/node-changes';
import { EditingAction } from '../editing-action';
import { UserActionRunner } from '../user-action-runner';

/** Begins the calendar with another month. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarDateAction')
export class CalendarDateAction extends EditingAction<Day> {
  private readonly calendarQuery = inject(ManualModeCalendarQuery);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly dateChangeCheck = inject(CalendarDateChangeCheckService);
  private readonly publicHolidays = inject(PublicHolidays);
  private readonly runner = inject(UserActionRunner);

  protected readonly analyticsEvent = AnalyticsEvent.CALENDAR_DATE;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;

  protected override async edit(date: Day): Promise<void> {
    const present = this.calendarQuery.startDate();
    const calendar = this.calendarQuery.calendariumFeature();
    if (!calendar || isSameMonth(date, present)) return;
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.dateChangeCheck.checkForDateChangeIssues(date, calendar.personalDays, true),
    );
    if (answer === DialogOutcome.Cancel) return;
    await this.publicHolidays.load();
    // An old calendar may know no holidays of the new months.
    const offered = this.publicHolidays.days().map(holidayToBackend);
    const holidays =
      calendar.holidays.length > 0 && offered.length > 0 ? offered : calendar.holidays;
    const { nodes, app } = this.query.persistedData();
    const titled = withYearInTitle(nodes, app.pages[0], {
      from: calendarYearLabel(present),
      to: calendarYearLabel(date),
    });
    this.history.step(() => {
      this.featureDataPersistor.changeCalendarium({ startDate: date, holidays });
      this.persistor.setNodes(titled);
    });
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarSetPersonalDaysAction')
export class CalendarSetPersonalDaysAction extends EditingAction<readonly SpecialDay[]> {
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.CALENDAR_SET_PERSONAL;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;

  protected override edit(days: readonly SpecialDay[]): void {
    const personalDays = days.map(personalDayToBackend);
    this.history.step(() => this.featureDataPersistor.changeCalendarium({ personalDays }));
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('CalendarSetHolidaysAction')
export class CalendarSetHolidaysAction extends EditingAction<readonly SpecialDay[]> {
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.CALENDAR_SET_HOLIDAYS;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCalendariumFeatureActive;

  protected override edit(days: readonly SpecialDay[]): void {
    const holidays = days.map(holidayToBackend);
    this.history.step(() => this.featureDataPersistor.changeCalendarium({ holidays }));
  }
}

/** The title is the years alone, or what customers have written in the first text of the cover. */
function withYearInTitle(
  nodes: NodeMap,
  cover: string | undefined,
  { from, to }: { readonly from: string; readonly to: string },
): NodeMap {
  const texts = pageChildren(nodes, cover ?? '').filter(isRichTextNode);
  const title = texts.find(({ custom }) => wordsOf(custom.content) === from) ?? texts[0];
  if (!title || from === to) return nodes;
  const replaceYear = composeNodeNormalizers(({ text, ...node }) =>
    text === undefined ? node : { ...node, text: text.replace(from, to) },
  );
  const content = normalizeRichTextHtml(title.custom.content, replaceYear);
  return withNodes(nodes, [{ ...title, custom: { ...title.custom, content } }]);
}
