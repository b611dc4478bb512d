import { Location, NgComponentOutlet } from '@angular/common';
import { Component, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ManualModeSidebarSettingsActions } from '@/ui/gallery-bar/sidebar-settings';
import { Portal } from '@/ui/portal/portal';
import { accessibilityFaultsIn } from '@/ui/testing/accessibility-faults';
import { CalendariumChangeSettingsAction } from '../actions/calendar/calendarium-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { calendariumColorsOf, calendariumReferenceOf } from '../document/calendarium-conversion';
import { ManualModeCalendariumQuery } from '../document/calendarium-query';
import { ManualModeQuery } from '../document/query';
import { MoreDesigns } from '../galleries/frame/more-designs';
import { ChangeProductAction } from '../lifecycle/product-change/change-product-action';
import { CalendariumScreen } from '../mobile/settings/calendarium-screen';
import { ProductSettingsScreen } from '../mobile/settings/product-settings-screen';
import { openCalendar } from '../testing/open-calendar';
import { ManualModePageChangeActions } from '../view/page-change';
import { CalendariumSettings } from './calendarium-settings';

const button = (name: string | RegExp) => page.getByRole('button', { name });
const startDate = () =>
  TestBed.inject(ManualModeQuery).metadata().featureData.calendarium?.startDate;
const grids = () => TestBed.inject(ManualModeCalendariumQuery).allCalendariumNodes();
const designs = () =>
  grids()
    .map(calendariumReferenceOf)
    .map((each) => each.type === 'old' && each.calendariumModelId);
const APPLY = 'MANUAL_MODE.CALENDAR.APPLY_DIALOG.APPLY';

@Component({
  imports: [NgComponentOutlet, Portal],
  template: `
    <div style="height: 600px"><ng-container [ngComponentOutlet]="shown()" /></div>
    <lv-portal />
  `,
})
class Screen {
  readonly shown = signal<Type<unknown> | null>(null);
}

afterAll(() => page.viewport(1440, 900));

async function show(component: Type<unknown>, width = 390) {
  await page.viewport(width, 844);
  const back = vi.fn();
  openCalendar({
    providers: [
      { provide: Location, useValue: { back } },
      { provide: ChangeProductAction, useValue: { canExecute: signal(false) } },
      { provide: MoreDesigns, useValue: { canChoose: () => false } },
      { provide: StaticResourceService, useValue: { isAvailable: () => false } },
      {
        provide: ManualModeSidebarSettingsActions,
        useValue: { isTwoColumnView: () => signal(true) },
      },
    ],
  });
  const fixture = TestBed.createComponent(Screen);
  fixture.componentInstance.shown.set(component);
  fixture.autoDetectChanges();
  await fixture.whenStable();
  return { back, screen: fixture.nativeElement as HTMLElement };
}

it('a new special day is looked for from the shown month on', async () => {
  await show(ProductSettingsScreen);
  TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(1);
  await button('CALENDAR.DESIGN.EVENTS.NEW').click();
  await expect.element(page.getByLabelText('CONTROLS.DATE')).toHaveValue('1.2.2025');
});

it('phones change the year and the month at once, after a single question', async () => {
  const year = new Date().getFullYear() + 1;
  const { back, screen } = await show(ProductSettingsScreen);
  await button(String(year)).click();
  await button(/^CALENDAR.START_MONTH/).click();
  await page.getByRole('option', { name: 'CALENDAR.MONTH.OCTOBER' }).click();
  expect(startDate()).toBe('2025-01-01');
  expect(await accessibilityFaultsIn(screen)).toEqual([]);
  await button('COMMON.FINISHED').click();
  await button('CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.CONFIRM').click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
  expect(startDate()).toBe(`${year}-10-01`);
});

it('phones stay with the grids until all months have the chosen one', async () => {
  const { back } = await show(CalendariumScreen);
  await button('grid-plain-all-right').click();
  await button('COMMON.FINISHED').click();
  await page.getByRole('dialog').getByRole('button', { name: 'COMMON.CANCEL' }).click();
  await expect.element(page.getByRole('dialog')).not.toBeInTheDocument();
  expect(back).not.toHaveBeenCalled();
  await button('COMMON.FINISHED').click();
  await button(APPLY).click();
  await vi.waitFor(() => expect(back).toHaveBeenCalledOnce());
  expect(designs()).toEqual(['right', 'right']);
});

it('the panel gives all months what the customer looks at: the colours or the grid', async () => {
  const { screen } = await show(CalendariumSettings, 1440);
  await button('grid-plain-all-right').click();
  await vi.waitFor(() => expect(designs()).toContain('right'));
  expect(await accessibilityFaultsIn(screen)).toEqual([]);
  await TestBed.inject(UserActionRunner).run(
    TestBed.inject(CalendariumChangeSettingsAction),
    { source: AnalyticsEventSource.SIDEBAR },
    { fontColor: '#123456' },
  );
  await page.getByRole('tab', { name: 'COLORS.NAME' }).click();
  await button('MANUAL_MODE.CALENDAR.APPLY_TO_ALL').click();
  const fontColors = () => grids().map((grid) => calendariumColorsOf(grid).fontColor);
  await vi.waitFor(() => expect(fontColors()).toEqual(['#123456', '#123456']));
  expect(designs()).toContain('lower');
  await page.getByRole('tab', { name: 'MANUAL_MODE.CALENDAR.TABS.CALENDARIUMS' }).click();
  await button('MANUAL_MODE.CALENDAR.APPLY_TO_ALL').click();
  await button(APPLY).click();
  await vi.waitFor(() => expect(designs()).toEqual(['right', 'right']));
});
