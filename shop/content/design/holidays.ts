import { range } from 'es-toolkit';
import type { Tenant } from '../../content-types.ts';

type HolidayDates = Readonly<Record<string, string>>;

interface HolidaySet {
  readonly name: string;
  readonly basedOn: string | null;
  readonly holidays: Readonly<Record<string, HolidayDates>>;
}

interface Holiday {
  readonly key: string;
  readonly name: string;
  /** Month and day, or the distance to Easter Sunday in days. */
  readonly on: string | number;
}

const holiday = (key: string, on: string | number, name: string): Holiday => ({ key, on, name });

/**
 * Days off in the whole country, and the Sundays of Easter and Whitsun where people look for them.
 * Slovaks work on some of their public holidays; those are no red days.
 */
const holidaysOf: Readonly<Record<Tenant, readonly Holiday[]>> = {
  AT: [
    holiday('NEW_YEAR', '01-01', 'Neujahr'),
    holiday('EPIPHANY', '01-06', 'Heilige Drei Könige'),
    holiday('EASTER_SUNDAY', 0, 'Ostersonntag'),
    holiday('EASTER_MONDAY', 1, 'Ostermontag'),
    holiday('LABOUR_DAY', '05-01', 'Staatsfeiertag'),
    holiday('ASCENSION', 39, 'Christi Himmelfahrt'),
    holiday('WHIT_SUNDAY', 49, 'Pfingstsonntag'),
    holiday('WHIT_MONDAY', 50, 'Pfingstmontag'),
    holiday('CORPUS_CHRISTI', 60, 'Fronleichnam'),
    holiday('ASSUMPTION', '08-15', 'Mariä Himmelfahrt'),
    holiday('NATIONAL_DAY', '10-26', 'Nationalfeiertag'),
    holiday('ALL_SAINTS', '11-01', 'Allerheiligen'),
    holiday('IMMACULATE_CONCEPTION', '12-08', 'Mariä Empfängnis'),
    holiday('CHRISTMAS_DAY', '12-25', 'Christtag'),
    holiday('ST_STEPHEN', '12-26', 'Stefanitag'),
  ],
  DE: [
    holiday('NEW_YEAR', '01-01', 'Neujahr'),
    holiday('GOOD_FRIDAY', -2, 'Karfreitag'),
    holiday('EASTER_SUNDAY', 0, 'Ostersonntag'),
    holiday('EASTER_MONDAY', 1, 'Ostermontag'),
    holiday('LABOUR_DAY', '05-01', 'Tag der Arbeit'),
    holiday('ASCENSION', 39, 'Christi Himmelfahrt'),
    holiday('WHIT_SUNDAY', 49, 'Pfingstsonntag'),
    holiday('WHIT_MONDAY', 50, 'Pfingstmontag'),
    holiday('UNITY_DAY', '10-03', 'Tag der Deutschen Einheit'),
    holiday('CHRISTMAS_DAY', '12-25', '1. Weihnachtstag'),
    holiday('ST_STEPHEN', '12-26', '2. Weihnachtstag'),
  ],
  CZ: [
    holiday('NEW_YEAR', '01-01', 'Nový rok'),
    holiday('GOOD_FRIDAY', -2, 'Velký pátek'),
    holiday('EASTER_MONDAY', 1, 'Velikonoční pondělí'),
    holiday('LABOUR_DAY', '05-01', 'Svátek práce'),
    holiday('VICTORY_DAY', '05-08', 'Den vítězství'),
    holiday('CYRIL_METHODIUS', '07-05', 'Cyril a Metoděj'),
    holiday('JAN_HUS', '07-06', 'Mistr Jan Hus'),
    holiday('STATEHOOD_DAY', '09-28', 'Den české státnosti'),
    holiday('INDEPENDENCE_DAY', '10-28', 'Vznik Československa'),
    holiday('FREEDOM_DAY', '11-17', 'Den boje za svobodu a demokracii'),
    holiday('CHRISTMAS_EVE', '12-24', 'Štědrý den'),
    holiday('CHRISTMAS_DAY', '12-25', '1. svátek vánoční'),
    holiday('ST_STEPHEN', '12-26', '2. svátek vánoční'),
  ],
  SK: [
    holiday('NEW_YEAR', '01-01', 'Deň vzniku SR'),
    holiday('EPIPHANY', '01-06', 'Traja králi'),
    holiday('GOOD_FRIDAY', -2, 'Veľký piatok'),
    holiday('EASTER_MONDAY', 1, 'Veľkonočný pondelok'),
    holiday('LABOUR_DAY', '05-01', 'Sviatok práce'),
    holiday('VICTORY_DAY', '05-08', 'Deň víťazstva'),
    holiday('CYRIL_METHODIUS', '07-05', 'Cyril a Metod'),
    holiday('UPRISING_DAY', '08-29', 'Výročie SNP'),
    holiday('OUR_LADY_OF_SORROWS', '09-15', 'Sedembolestná Panna Mária'),
    holiday('ALL_SAINTS', '11-01', 'Všetci svätí'),
    holiday('CHRISTMAS_EVE', '12-24', 'Štedrý deň'),
    holiday('CHRISTMAS_DAY', '12-25', '1. sviatok vianočný'),
    holiday('ST_STEPHEN', '12-26', '2. sviatok vianočný'),
  ],
};

/** Easter Sunday in the Gregorian calendar, by the anonymous algorithm of 1876. */
export function easterSunday(year: number): Date {
  const a = year % 19;
  const century = Math.floor(year / 100);
  const yearOfCentury = year % 100;
  const f = Math.floor((century + 8) / 25);
  const g = Math.floor((century - f + 1) / 3);
  const epact = (19 * a + century - Math.floor(century / 4) - g + 15) % 30;
  const weekday =
    (32 + 2 * (century % 4) + 2 * Math.floor(yearOfCentury / 4) - epact - (yearOfCentury % 4)) % 7;
  const m = Math.floor((a + 11 * epact + 22 * weekday) / 451);
  const days = epact + weekday - 7 * m + 114;
  return new Date(Date.UTC(year, Math.floor(days / 31) - 1, (days % 31) + 1));
}

function dateOf({ on }: Holiday, year: number): string {
  if (typeof on === 'string') return `${year}-${on}`;
  const date = easterSunday(year);
  date.setUTCDate(date.getUTCDate() + on);
  return date.toISOString().slice(0, 10);
}

/** A calendar may begin two years ahead and end in the third; the shop may be older than this year. */
const yearsAhead = 4;

/** One group a year, because a key stands only once in a group. */
export function holidaySets(tenant: Tenant, now: Date): readonly HolidaySet[] {
  const years = range(yearsAhead + 1).map((offset) => now.getFullYear() + offset);
  const holidays = Object.fromEntries(
    years.map((year) => [
      String(year),
      Object.fromEntries(holidaysOf[tenant].map((entry) => [entry.key, dateOf(entry, year)])),
    ]),
  );
  return [{ name: 'public-holidays', basedOn: null, holidays }];
}

export function holidayNames(tenant: Tenant): {
  readonly HOLIDAY: Readonly<Record<string, string>>;
} {
  return {
    HOLIDAY: Object.fromEntries(holidaysOf[tenant].map(({ key, name }) => [key, name])),
  };
}
