import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { DatePicker } from './date-picker';

@Component({
  imports: [DatePicker],
  template: `
    <lv-date-picker
      aria-label="Geburtstag"
      [date]="date()"
      [min]="min"
      [max]="max"
      [onlyMonth]="onlyMonth()"
      (dateChange)="heard.push($event); date.set($event)"
    />
  `,
})
class Owner {
  readonly min = new Date(2026, 2, 1);
  readonly max = new Date(2028, 11, 31);
  readonly date = signal<Date | undefined>(new Date(2027, 4, 20));
  readonly onlyMonth = signal(false);
  readonly heard: (Date | undefined)[] = [];
}

async function show(onlyMonth: boolean) {
  TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
  const fixture = TestBed.createComponent(Owner);
  fixture.componentInstance.onlyMonth.set(onlyMonth);
  await fixture.whenStable();
  const host = (fixture.nativeElement as HTMLElement).querySelector(
    'lv-date-picker',
  ) as HTMLElement;
  const field = host.querySelector('input') as HTMLInputElement;
  const type = async (text: string) => {
    field.select();
    await userEvent.keyboard(text);
    field.blur();
    await fixture.whenStable();
  };
  return { owner: fixture.componentInstance, host, field, type };
}

const openCalendar = () =>
  page.getByRole('button', { name: 'CONTROLS.CALENDAR: Geburtstag' }).click();

describe('date picker', () => {
  it.each([
    { typed: '24.12.2026', date: new Date(2026, 11, 24), invalid: false },
    { typed: '24.12.26', date: new Date(2026, 11, 24), invalid: false },
    { typed: '1. 3. 2027', date: new Date(2027, 2, 1), invalid: false },
    { typed: '1.3.', date: new Date(2026, 2, 1), invalid: false },
    { typed: '28. 2', date: new Date(2027, 1, 28), invalid: false },
    { typed: '31.4.', date: undefined, invalid: true },
    { typed: '1.1.2030', date: new Date(2030, 0, 1), invalid: true },
    { typed: '31.2.2027', date: undefined, invalid: true },
    { typed: 'morgen', date: undefined, invalid: true },
    { typed: '{Backspace}', date: undefined, invalid: false },
  ])('reads "$typed"', async ({ typed, date, invalid }) => {
    const { owner, host, field, type } = await show(false);
    await type(typed);
    expect(owner.heard).toEqual([date]);
    expect(host.classList.contains('invalid')).toBe(invalid);
    if (typed === 'morgen') expect(field.value).toBe('morgen');
  });

  it('chooses a day and closes', async () => {
    const { owner } = await show(false);
    await openCalendar();
    await page.getByRole('gridcell').getByText('7', { exact: true }).click();
    expect(owner.heard).toEqual([new Date(2027, 4, 7)]);
    await expect.element(page.getByRole('gridcell')).not.toBeInTheDocument();
  });

  it('chooses a year, then a month, and shows no days', async () => {
    const { owner, field } = await show(true);
    expect(field.value).toBe('5/2027');
    await openCalendar();
    await page.getByRole('gridcell', { name: '2026' }).click();
    await page.getByRole('gridcell').getByText(/MÄR/i).click();
    expect(owner.heard).toEqual([new Date(2026, 2, 1)]);
    await expect.element(page.getByRole('gridcell')).not.toBeInTheDocument();
  });
});
