import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { setAppTenantAndLocale } from '@/core/tenant';
import {
  personalDayFromBackend,
  personalDayToBackend,
  type SpecialDay,
} from '@/model/calendar-tables';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { Portal } from '@/ui/portal/portal';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { CalendarDateChangeCheckService } from './calendar-date-change-check-service';
import { CalendarPersonalDaysComponent } from './calendar-personal-days';
import { calendarEndDate } from './calendar-year';

const march = '2025-03-01';
const day = (date: string, name: string) => personalDayFromBackend({ date, name });

@Component({
  imports: [CalendarPersonalDaysComponent, Portal],
  template: `
    <lv-calendar-personal-days
      [min]="min"
      [max]="max"
      [withoutName]="days().slice(-1)"
      [(personalDays)]="days"
    />
    <lv-portal />
  `,
})
class Screen {
  readonly min = march;
  readonly max = calendarEndDate(march);
  readonly days = signal<readonly SpecialDay[]>([]);
}

async function show(marked = [day('2025-05-05', 'Anna'), day('2025-10-10', 'Jan')]) {
  setAppTenantAndLocale('AT', 'de_AT');
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Screen);
  fixture.componentInstance.days.set(marked);
  await fixture.whenStable();
  const days = () =>
    fixture.componentInstance
      .days()
      .map(personalDayToBackend)
      .map(({ date, name }) => `${date} ${name}`);
  return { days, screen: fixture.nativeElement as HTMLElement };
}

const button = (name: string) => page.getByRole('button', { name });
const dialog = page.getByRole('dialog');

describe('the personal days of a calendar', () => {
  it('are added one after the other without a pointer', async () => {
    const { days, screen } = await show();
    button('CALENDAR.DESIGN.EVENTS.NEW').element().focus();
    for (const [name, date] of [
      ['Eva', '28.2.'],
      ['Max', '5.5.'],
    ]) {
      await userEvent.keyboard('{Enter}');
      await expect.element(page.getByLabelText('CALENDAR.DESIGN.EVENTS.NAME')).toHaveFocus();
      await userEvent.keyboard(`${name}{Tab}${date}{Enter}`);
      await expect.element(dialog).not.toBeInTheDocument();
    }
    expect(days()).toEqual([
      '2025-05-05 Anna',
      '2025-05-05 Max',
      '2025-10-10 Jan',
      '2026-02-28 Eva',
    ]);
    expect(await accessibilityFaultsIn(screen)).toEqual([]);
  });

  it('stay in their place when they are changed, and go when they are deleted', async () => {
    const { days } = await show();
    await button('COMMON.EDIT: Anna').click();
    await page.getByLabelText('CONTROLS.DATE').fill('12.12.2025');
    await button('COMMON.FINISHED').click();
    await expect.poll(days).toEqual(['2025-12-12 Anna', '2025-10-10 Jan']);
    await button('COMMON.DELETE: Anna').click();
    await expect.poll(days).toEqual(['2025-10-10 Jan']);
  });

  it('tell which of them are not printed, or not with their names', async () => {
    const { screen } = await show([
      day('2025-02-28', 'Eva'),
      day('2025-03-01', 'Anna'),
      day('2026-02-28', 'Jan'),
    ]);
    const notes = [...screen.querySelectorAll('li')].map((item) =>
      /(Eva|Anna|Jan)\s*(\S*)/.exec(item.textContent)?.slice(1),
    );
    expect(notes).toEqual([
      ['Eva', 'CALENDAR.DESIGN.EVENTS.OUTSIDE_CALENDAR'],
      ['Anna', ''],
      ['Jan', 'CALENDAR.DESIGN.EVENTS.WITHOUT_NAME'],
    ]);
  });

  it.each([
    { typed: '1.3.2026', problem: 'CALENDAR.ERRORS.DATE_NOT_IN_CALENDAR_YEAR' },
    { typed: '28.2.2025', problem: 'CALENDAR.ERRORS.DATE_NOT_IN_CALENDAR_YEAR' },
    { typed: '29.2.2025', problem: 'CALENDAR.ERRORS.DAY_MISSING' },
    { typed: '31.4.', problem: 'CALENDAR.ERRORS.DAY_MISSING' },
    { typed: '12/24/2025', problem: 'CALENDAR.ERRORS.DATE_INVALID' },
    { typed: 'im Mai', problem: 'CALENDAR.ERRORS.DATE_INVALID' },
  ])('cannot be on "$typed"', async ({ typed, problem }) => {
    const { screen } = await show();
    await button('CALENDAR.DESIGN.EVENTS.NEW').click();
    await page.getByLabelText('CONTROLS.DATE').fill(typed);
    await userEvent.keyboard('{Enter}');
    await expect.element(page.getByRole('alert')).toHaveTextContent(problem);
    await expect.element(button('COMMON.ADD')).toBeDisabled();
    expect(await accessibilityFaultsIn(screen)).toEqual([]);
    await page.getByLabelText('CONTROLS.DATE').fill('1.5.');
    await button('COMMON.ADD').click();
    await expect.element(dialog).not.toBeInTheDocument();
  });
});

describe('another first month', () => {
  const february = [{ date: '2025-02-03', name: 'Anna' }];
  const june = [{ date: '2025-06-30', name: 'Anna' }];
  const texts = 'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG';

  it.each([
    { days: undefined, isManual: true, question: undefined },
    { days: [], isManual: false, question: undefined },
    { days: june, isManual: false, question: undefined },
    { days: february, isManual: false, question: 'DESCRIPTION_AM' },
    { days: february, isManual: true, question: 'DESCRIPTION_MM' },
    { days: [], isManual: true, question: 'DESCRIPTION_CHECK_TITLE' },
  ])('of a calendar with $days (by hand: $isManual)', async ({ days, isManual, question }) => {
    await show();
    const check = () =>
      TestBed.inject(CalendarDateChangeCheckService).checkForDateChangeIssues(
        march,
        days,
        isManual,
      );
    if (!question) {
      expect(await check()).toBe(DialogOutcome.Success);
      return;
    }
    for (const [answer, outcome] of [
      ['COMMON.CANCEL', DialogOutcome.Cancel],
      [`${texts}.CONFIRM`, DialogOutcome.Success],
    ] as const) {
      const checked = check();
      await expect.element(page.getByText(`${texts}.${question}`)).toBeVisible();
      await button(answer).click();
      expect(await checked).toBe(outcome);
    }
  });
});
