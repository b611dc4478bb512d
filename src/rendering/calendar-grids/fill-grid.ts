import {
  type CalendarColors,
  monthTranslationKey,
  specialDaysOfMonth,
  yearMonthDate,
} from '@/model/calendar-tables';
import type { CalendariumResource } from '@/model/project/resources';
import { populateDays, type Translate } from './day-handlers';
import { footerEntriesOf, spreadOverLines } from './footer-lines';
import { findElement, requireElement, requireNumber, writeText } from './grid-elements';
import { type MonthDays, monthDaysOf, weekInMonth } from './month-days';

interface MonthLabels {
  readonly month: string;
  readonly monthNumber: string;
  readonly year: string;
  readonly shortYear: string;
}

const PLACEHOLDERS: MonthLabels = {
  month: 'Month',
  monthNumber: 'MM',
  year: 'YYYY',
  shortYear: 'YY',
};

/** Letters are wider than the digits for which a template leaves room. */
const PLACEHOLDER_SIZE = '2.3em';

/** The clipped strip of days ends a little inside its first and last cell. */
const STRIP_INSET = 2;

/** Writes a month into a copy of its template. */
export function fillGrid(svg: SVGElement, grid: CalendariumResource, translate: Translate): void {
  const date = yearMonthDate(grid.year, grid.month);
  const specialDays = specialDaysOfMonth(grid, date);
  const month = monthDaysOf(date, specialDays);
  setColors(svg, grid);
  if (grid.showPlaceholderDate) enlargePlaceholders(svg);
  writeLabels(svg, grid.showPlaceholderDate ? PLACEHOLDERS : labelsOf(grid, translate));
  populateDays(svg, month, translate);
  clipStrip(svg, month);
  writeFooter(svg, footerEntriesOf(specialDays), grid.calendariumData.specialDaysMaxCharsPerLine);
}

function setColors({ style }: SVGElement, colors: CalendarColors): void {
  style.setProperty('--calendar-font-color', colors.fontColor);
  style.setProperty('--calendar-background-color', colors.backgroundColor);
  style.setProperty('--calendar-weekend-color', colors.weekendColor);
  style.setProperty('--calendar-holiday-color', colors.holidayColor);
  style.setProperty('--calendar-personal-day-color', colors.personalDayColor);
}

function enlargePlaceholders(svg: Element): void {
  for (const id of ['month-number-full', 'year-short']) {
    findElement(svg, id)?.style.setProperty('font-size', PLACEHOLDER_SIZE);
  }
}

function labelsOf(
  { year, month }: Pick<CalendariumResource, 'year' | 'month'>,
  translate: Translate,
): MonthLabels {
  return {
    month: translate(monthTranslationKey(month)),
    monthNumber: String(month + 1).padStart(2, '0'),
    year: String(year),
    shortYear: String(year).slice(-2),
  };
}

function writeLabels(svg: Element, { month, monthNumber, year, shortYear }: MonthLabels): void {
  writeText(svg, 'month-str-full', month);
  writeText(svg, 'month-number-full', monthNumber);
  writeText(svg, 'year-full', year);
  writeText(svg, 'year-short', shortYear);
  writeText(svg, 'month-str-full-year-full', `${month} ${year}`);
}

/** Where all weeks lie side by side: the strip begins and ends with the month. */
function clipStrip(svg: Element, { dayTypes, firstWeekday }: MonthDays): void {
  const clip = findElement(svg, 'clip-area');
  if (!clip) return;
  const opening = clip.firstElementChild;
  if (!opening) throw new Error(`The clip area of the calendar grid ${svg.id} is empty`);
  const dayWidth = requireNumber(clip, 'data-dw');
  const weekGaps = weekInMonth(dayTypes.length - 1, firstWeekday) * requireNumber(clip, 'data-ws');
  const shift = firstWeekday * dayWidth;
  const left = requireNumber(opening, 'x') + shift + STRIP_INSET;
  const width = dayWidth * dayTypes.length + weekGaps - 2 * STRIP_INSET;
  opening.setAttribute('x', String(left));
  opening.setAttribute('width', String(width));
  requireElement(svg, 'move-area').setAttribute('transform', `translate(${-shift} 0)`);
}

function writeFooter(svg: Element, entries: readonly string[], maxCharsPerLine: number): void {
  const elements = footerOf(svg);
  const { lines } = spreadOverLines(entries, elements.length, maxCharsPerLine);
  elements.forEach((element, index) => {
    element.textContent = lines[index] ?? '';
  });
}

/** The lines for the names of the marked days. */
export function footerOf(svg: Element): readonly Element[] {
  const elements: Element[] = [];
  const next = () => findElement(svg, `special-days-footer-${elements.length + 1}`);
  for (let element = next(); element; element = next()) elements.push(element);
  return elements;
}
