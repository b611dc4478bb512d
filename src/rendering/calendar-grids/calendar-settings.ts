import { createNamedLogger } from '@/core/logger/logger';
import {
  type CalendarColors,
  CalendarSettingId,
  CalendarSettingKind,
  calendarSettingKindOf,
  type CalendarSettingValue,
} from '@/model/calendar-tables';
import type { CalendariumV2Configuration } from './calendarium-v2-configuration';

const logger = createNamedLogger('CalendarSettings');

type SettingValues = readonly CalendarSettingValue[];
type TextOrSetting = string | { readonly id: CalendarSettingId };

const DEFAULTS: Readonly<Record<CalendarSettingId, string>> = {
  [CalendarSettingId.FontFamily]: 'lv-Roboto',
  [CalendarSettingId.PersonalDayColor]: '#E42322',
  [CalendarSettingId.HolidayColor]: '#E42322',
  [CalendarSettingId.SundayColor]: '#E42322',
  [CalendarSettingId.TextColor]: '#000000',
  [CalendarSettingId.BackgroundColor]: '#FFFFFF',
};

/** In the order in which new grids list them. */
export const CALENDARIUM_SETTING_DEFAULTS = [
  CalendarSettingId.FontFamily,
  CalendarSettingId.PersonalDayColor,
  CalendarSettingId.HolidayColor,
  CalendarSettingId.SundayColor,
  CalendarSettingId.TextColor,
  CalendarSettingId.BackgroundColor,
].map((id) => ({ id, default: DEFAULTS[id] }));

/** What a placed grid is set to: the customer's own values, else those of its design. */
export function calendariumSettingValuesFor(
  { content }: Pick<CalendariumV2Configuration, 'content'>,
  own: SettingValues,
): SettingValues {
  return content.settingSlots.map((slot) => {
    const set = own.find(({ id }) => id === slot.id);
    return { id: slot.id, value: set ? set.value : slot.default };
  });
}

export function resolveColorSetting(color: TextOrSetting, values: SettingValues): string {
  return resolveSetting(color, values, CalendarSettingKind.color);
}

export function resolveFontSetting(font: TextOrSetting, values: SettingValues): string {
  return resolveSetting(font, values, CalendarSettingKind.fontFamily);
}

/** A damaged setting never keeps a grid from being drawn. */
function resolveSetting(
  wanted: TextOrSetting,
  values: SettingValues,
  kind: CalendarSettingKind,
): string {
  if (typeof wanted === 'string') return wanted;
  const { id } = wanted;
  const isOfKind = calendarSettingKindOf({ id }) === kind;
  const value = isOfKind ? values.find((candidate) => candidate.id === id)?.value : undefined;
  if (typeof value === 'string' && value !== '') return value;
  logger.wtf(`Slot with id ${id} is not a ${CalendarSettingKind[kind]}, calendarium corrupted`);
  return DEFAULTS[isOfKind ? id : USUAL_SETTING[kind]];
}

const USUAL_SETTING = {
  [CalendarSettingKind.color]: CalendarSettingId.TextColor,
  [CalendarSettingKind.fontFamily]: CalendarSettingId.FontFamily,
} as const;

const COLOR_SETTINGS = [
  [CalendarSettingId.PersonalDayColor, 'personalDayColor'],
  [CalendarSettingId.HolidayColor, 'holidayColor'],
  [CalendarSettingId.SundayColor, 'weekendColor'],
  [CalendarSettingId.TextColor, 'fontColor'],
  [CalendarSettingId.BackgroundColor, 'backgroundColor'],
] as const;

/** What a new grid of the second generation has. */
export const CALENDARIUM_DEFAULT_COLORS: CalendarColors = {
  personalDayColor: DEFAULTS[CalendarSettingId.PersonalDayColor],
  holidayColor: DEFAULTS[CalendarSettingId.HolidayColor],
  weekendColor: DEFAULTS[CalendarSettingId.SundayColor],
  fontColor: DEFAULTS[CalendarSettingId.TextColor],
  backgroundColor: DEFAULTS[CalendarSettingId.BackgroundColor],
};

/** The colours that customers can give a grid, each with the key of its name. */
export const CALENDARIUM_COLOR_LABELS: readonly (readonly [
  name: keyof CalendarColors,
  label: string,
])[] = [
  ['backgroundColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.BACKGROUND'],
  ['fontColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.FONT'],
  ['weekendColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.WEEKEND'],
  ['holidayColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.HOLIDAY'],
  ['personalDayColor', 'CALENDAR.DESIGN.COLORS.MY_COLORS.ELEMENT.PERSONAL'],
];

/** The key of the name of a colour that is set. */
export function colorSettingLabel(id: CalendarSettingId): string | undefined {
  const name = COLOR_SETTINGS.find(([colorId]) => colorId === id)?.[1];
  return CALENDARIUM_COLOR_LABELS.find(([color]) => color === name)?.[1];
}

/** The colours of a grid of the first generation as settings of the second. */
export function calendariumColorsToSettingSlots(
  colors: Partial<CalendarColors>,
): CalendarSettingValue[] {
  return COLOR_SETTINGS.flatMap(([id, name]) => {
    const value = colors[name];
    return value === undefined ? [] : [{ id, value }];
  });
}

/** The way back; answers only the colours that are set. */
export function settingSlotsToCalendariumColors(values: SettingValues): Partial<CalendarColors> {
  const colors = COLOR_SETTINGS.flatMap(([id, name]) => {
    const value = values.find((setting) => setting.id === id)?.value;
    return typeof value === 'string' && value !== '' ? [[name, value] as const] : [];
  });
  return Object.fromEntries(colors);
}
