import { range } from 'es-toolkit';
import { CALENDAR_GRID_ROWS, DAYS_PER_WEEK, MAX_DAYS_IN_MONTH } from '@/model/calendar-tables';
import {
  CalendariumDynamicTextFieldGeneratorType as Start,
  CalendariumDynamicTextFieldType as Field,
  type DynamicTextFieldSettings,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { DAY_FIELDS, WEEKDAY_FIELDS } from '../model/component-group-editor-query';

const MONTH_FIELDS = [
  Field.monthLong,
  Field.monthShort,
  Field.monthNumber,
  Field.monthNumberPadded,
];
const YEAR_FIELDS = [Field.year, Field.yearShort];

/** What is probably wrong with a grid, going by its texts. */
export function warningsOf(fields: readonly DynamicTextFieldSettings[]): string[] {
  const countOf = (types: readonly Field[]) =>
    fields.filter(({ fieldType }) => types.includes(fieldType)).length;
  const weekdays = countOf(WEEKDAY_FIELDS);
  return [
    ...(new Set(fields.map(({ generatorType }) => generatorType)).size > 1 ? [MIXED] : []),
    ...dayWarnings(fields),
    ...(weekdays === 0 ? ['Es sind keine Wochtage im Kalendarium, ist das gewollt?'] : []),
    ...(weekdays < DAYS_PER_WEEK ? [FEW_WEEKDAYS] : []),
    ...(countOf(MONTH_FIELDS) === 0 ? ['Es ist kein Monat im Kalendarium, ist das gewollt?'] : []),
    ...(countOf(YEAR_FIELDS) === 0 ? ['Es ist kein Jahr im Kalendarium, ist das gewollt?'] : []),
  ];
}

const MIXED =
  'Das Kalendarium enhält Textfelder mit verschiedenen Kalendarium Typen, das ist wahrscheinlich nicht gewollt';
const FEW_WEEKDAYS =
  'Es sind weniger als 7 Wochentage im Kalendarium, das ist wahrscheinlich nicht gewollt';

/** Every day has to be there once, in as many weeks as a month can touch. */
function dayWarnings(fields: readonly DynamicTextFieldSettings[]): string[] {
  const startsWithMonday = fields.some(
    ({ generatorType }) => generatorType === Start.StartsWithMonday,
  );
  const days = startsWithMonday ? CALENDAR_GRID_ROWS * DAYS_PER_WEEK : MAX_DAYS_IN_MONTH;
  const offsets = fields
    .filter(({ fieldType }) => DAY_FIELDS.includes(fieldType))
    .map(({ offset }) => offset);
  const repeated = new Set(offsets.filter((offset, index) => offsets.indexOf(offset) < index));
  const missing = range(days).filter((offset) => !offsets.includes(offset));
  return [
    ...[...repeated].map((offset) => `Der Tag-Offset ${offset} wird mehrfach verwendet`),
    ...missing.map((offset) => `Der Tag-Offset ${offset} wird nicht verwendet`),
  ];
}
