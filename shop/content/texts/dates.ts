import type { Text, Texts } from './text.ts';

const months = [
  'JANUARY',
  'FEBRUARY',
  'MARCH',
  'APRIL',
  'MAY',
  'JUNE',
  'JULY',
  'AUGUST',
  'SEPTEMBER',
  'OCTOBER',
  'NOVEMBER',
  'DECEMBER',
];
const weekdays = ['MONDAY', 'TUESDAY', 'WEDNESDAY', 'THURSDAY', 'FRIDAY', 'SATURDAY', 'SUNDAY'];

type Width = 'long' | 'short';

function inAllLanguages(date: Date, options: Intl.DateTimeFormatOptions): Text {
  const named = (locale: string) => {
    const name = new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' }).format(date);
    // Names stand alone here, so they begin with a capital and carry no point.
    return name.charAt(0).toLocaleUpperCase(locale) + name.slice(1).replace(/\.$/, '');
  };
  return { de: named('de-DE'), at: named('de-AT'), cs: named('cs-CZ'), sk: named('sk-SK') };
}

function monthNames(prefix: string, month: Width): Texts {
  return Object.fromEntries(
    months.map((name, index) => [
      `${prefix}.${name}`,
      inAllLanguages(new Date(Date.UTC(2024, index, 1)), { month }),
    ]),
  );
}

function weekdayNames(prefix: string, weekday: Width): Texts {
  return Object.fromEntries(
    weekdays.map((name, index) => [
      `${prefix}.${name}`,
      // 1 January 2024 was a Monday.
      inAllLanguages(new Date(Date.UTC(2024, 0, index + 1)), { weekday }),
    ]),
  );
}

export const texts: Texts = {
  ...monthNames('CALENDAR.MONTH', 'long'),
  ...weekdayNames('CALENDAR.DAY_SHORT', 'short'),
  ...monthNames('CALENDARIUM.MONTHS.LONG', 'long'),
  ...monthNames('CALENDARIUM.MONTHS.SHORT', 'short'),
  ...weekdayNames('CALENDARIUM.WEEKDAYS.LONG', 'long'),
  ...weekdayNames('CALENDARIUM.WEEKDAYS.SHORT', 'short'),
};
