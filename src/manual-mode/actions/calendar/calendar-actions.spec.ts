import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isCalendariumV2Node } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { CalendarSettingId, DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { settingSlotsToCalendariumColors } from '@/rendering/calendar-grids/calendar-settings';
import { CalendariumQuery } from '@/rendering/calendar-grids/calendarium-query';
import type { CalendariumV2Configuration } from '@/rendering/calendar-grids/calendarium-v2-configuration';
import type { CalendariumConfiguration } from '@/rendering/calendar-grids/calendariums';
import { Portal } from '@/ui/portal/portal';
import { calendariumColorsOf, calendariumReferenceOf } from '../../document/calendarium-conversion';
import { ManualModeCalendariumQuery } from '../../document/calendarium-query';
import { ManualModeHistory } from '../../document/history';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { newNode } from '../../testing/documents';
import { calendar } from '../../testing/hand-made-products';
import { newYear, openCalendar } from '../../testing/open-calendar';
import type { UserAction } from '../user-action';
import { UserActionRunner } from '../user-action-runner';
import { CalendarDateAction } from './calendar-days-actions';
import {
  CalendarApplyToAllCalendariumsAction,
  CalendariumChangeSettingsAction,
  CalendariumSelectionAction,
} from './calendarium-actions';

const [, right] = calendar.calendariums;

const run = <Args, Answer>(action: UserAction<Args, Answer>, args: Args) =>
  TestBed.inject(UserActionRunner).run(
    action,
    { source: AnalyticsEventSource.SIDEBAR },
    ...([args] as never),
  );
const answer = (name: string) => page.getByRole('button', { name }).click();
const textOf = (id: string) =>
  (
    TestBed.inject(ManualModeQuery).nodes().get(id) as ManualModeNode<{
      type: never;
      content: string;
    }>
  ).custom.content;
const grids = () => TestBed.inject(ManualModeCalendariumQuery).allCalendariumNodes();
const designs = () => grids().map(calendariumReferenceOf);
const backgrounds = () => grids().map((grid) => calendariumColorsOf(grid).backgroundColor);

describe('another first month', () => {
  const feature = () => TestBed.inject(ManualModeQuery).metadata().featureData.calendarium;
  const CONFIRM = 'CALENDAR.PERSONAL_DAYS_OUT_OF_RANGE_DIALOG.CONFIRM';

  it('changes the year in the title, and one step back brings all of it back', async () => {
    openCalendar();
    TestBed.createComponent(Portal).autoDetectChanges();
    const before = TestBed.inject(ManualModeQuery).persistedData();
    const changed = run(TestBed.inject(CalendarDateAction), '2025-03-01');
    await answer(CONFIRM);
    await changed;
    expect(feature()).toMatchObject({
      startDate: '2025-03-01',
      holidays: [newYear(2025), newYear(2026)],
    });
    expect(textOf('title')).toContain('Unser 2025/2026: <strong>2025/2026</strong>!');
    expect(textOf('other')).toBe('<p>Sommer 2025</p>');
    TestBed.inject(ManualModeHistory).undo();
    expect(TestBed.inject(ManualModeQuery).persistedData()).toEqual(before);
  });

  it('takes a text that is nothing but the year for the title, wherever it lies', async () => {
    openCalendar({ secondText: '<strong>2025</strong>' });
    TestBed.createComponent(Portal).autoDetectChanges();
    const changed = run(TestBed.inject(CalendarDateAction), '2026-01-01');
    await answer(CONFIRM);
    await changed;
    expect(textOf('other')).toContain('<strong>2026</strong>');
    expect(textOf('title')).toBe('<p>Unser 2025: <strong>2025</strong>!</p>');
  });

  it('brings no holidays into a calendar without any', async () => {
    openCalendar({ holidays: [] });
    TestBed.createComponent(Portal).autoDetectChanges();
    const changed = run(TestBed.inject(CalendarDateAction), '2026-01-01');
    await answer(CONFIRM);
    await changed;
    expect(feature()).toMatchObject({ startDate: '2026-01-01', holidays: [] });
  });

  it('changes nothing when the customer thinks better of it', async () => {
    openCalendar();
    TestBed.createComponent(Portal).autoDetectChanges();
    const changed = run(TestBed.inject(CalendarDateAction), '2026-01-01');
    await answer('COMMON.CANCEL');
    await changed;
    expect(feature()?.startDate).toBe('2025-01-01');
    expect(TestBed.inject(ManualModeHistory).canUndo()).toBe(false);
  });
});

describe('the grids of the months', () => {
  const rightGrid = { type: 'old', calendariumModelId: 'right' } as const;
  const designed = { type: 'new', bundleId: 'modern' } as const;
  const lowerGrid = { type: 'old', calendariumModelId: 'lower' } as const;
  const modern = {
    bundleId: 'modern',
    placementPosition: right?.svgPosition,
    placementRotation: 0,
  } as unknown as CalendariumConfiguration;

  it('change with the shown page and keep their colours, also from one generation to the next', async () => {
    openCalendar();
    TestBed.createComponent(Portal).autoDetectChanges();
    const query = TestBed.inject(CalendariumQuery);
    await run(TestBed.inject(CalendariumChangeSettingsAction), { backgroundColor: '#123456' });
    vi.spyOn(query, 'fetchCalendariumConfiguration').mockResolvedValueOnce(modern);
    await run(TestBed.inject(CalendariumSelectionAction), designed);
    expect(designs()).toEqual(expect.arrayContaining([designed, lowerGrid]));
    const { userEditableArea } = TestBed.inject(ManualModePageQuery).selectedPageAndArea();
    expect(userEditableArea.custom.resources).toHaveLength(3);
    await run(TestBed.inject(CalendariumSelectionAction), rightGrid);
    expect(designs()).toEqual(expect.arrayContaining([rightGrid, lowerGrid]));
    expect(backgrounds().toSorted()).toEqual(['#123456', DEFAULT_CALENDAR_COLORS.backgroundColor]);
  });

  it('keep the colours of their design where nobody has chosen others', async () => {
    openCalendar();
    const grid = (id: string, calendariumBundleId: string) =>
      newNode(id, { type: 'calendarium-v2', calendariumBundleId, userSpecifiedSettings: [] });
    const persistor = TestBed.inject(ManualModePersistor);
    persistor.updateNodes([grid('january', 'modern'), grid('february', 'modern')]);
    const settingSlots = [{ id: CalendarSettingId.TextColor, default: '#00ff00' }];
    vi.spyOn(TestBed.inject(CalendariumQuery), 'fetchCalendariumV2Configuration').mockResolvedValue(
      { content: { settingSlots } } as unknown as CalendariumV2Configuration,
    );
    const ownColors = () =>
      grids()
        .filter(isCalendariumV2Node)
        .map(({ custom }) => settingSlotsToCalendariumColors(custom.userSpecifiedSettings));
    const background = { backgroundColor: '#123456' };
    await run(TestBed.inject(CalendariumChangeSettingsAction), background);
    expect(ownColors()).toEqual([background, {}]);

    const colorsOf = TestBed.inject(ManualModeCalendariumQuery).selectedPageCalendariumNode();
    const action = TestBed.inject(CalendarApplyToAllCalendariumsAction);
    expect(await run(action, { colorsOf })).toBe(true);
    expect(ownColors()).toEqual([background, background]);
    expect(await run(action, { colorsOf })).toBe(false);
    persistor.updateNodes([grid('february', 'another design')]);
    await run(action, { colorsOf });
    expect(ownColors()[1]).toMatchObject({ ...background, fontColor: '#00ff00' });
  });

  it('become all alike once the customer has confirmed it', async () => {
    openCalendar();
    TestBed.createComponent(Portal).autoDetectChanges();
    const action = TestBed.inject(CalendarApplyToAllCalendariumsAction);
    for (const [button, isChanged, expected] of [
      ['COMMON.CANCEL', false, lowerGrid],
      ['MANUAL_MODE.CALENDAR.APPLY_DIALOG.APPLY', true, rightGrid],
      ['MANUAL_MODE.CALENDAR.APPLY_DIALOG.APPLY', false, rightGrid],
    ] as const) {
      const changed = run(action, { design: rightGrid });
      await answer(button);
      expect(await changed).toBe(isChanged);
      expect(designs()).toEqual([expected, expected]);
    }
    expect(await run(action, { colors: { backgroundColor: '#123456' } })).toBe(true);
    expect(backgrounds()).toEqual(['#123456', '#123456']);
  });
});
