import { range } from 'es-toolkit';
import { Degree } from '@/core/geometry/units';
import {
  CALENDAR_GRID_ROWS,
  CalendarSettingId,
  DAYS_PER_WEEK,
  MAX_DAYS_IN_MONTH,
} from '@/model/calendar-tables';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  CalendariumDynamicTextFieldGeneratorType as Start,
  CalendariumDynamicTextFieldType as Field,
  type CalendariumTextSettings,
  type DynamicTextFieldSettings,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { newNodeAt } from '../../document/new-nodes';
import { boxAt } from './component-group-editor-state';
import type { DynamicTextNode, GridRectNode, HolidayListNode } from './grid-nodes';
import { gridPageOf } from './grid-page';

const USUAL_COLUMN = 8;
const USUAL_ROW = 10;
/** How many columns and rows of a new grid would fill the page. */
const COLUMNS_OF_PAGE = 8.56;
const ROWS_OF_PAGE = 32;

const LARGE = boxAt(50, 50, 100, 100);

const DEFAULT_CALENDARIUM_TEXT_SETTINGS: CalendariumTextSettings = {
  fontSize: 16,
  fontFamily: 'lv-Roboto',
  textColor: { id: CalendarSettingId.TextColor },
  textAlign: 'left',
  bold: false,
  italic: false,
  underline: false,
};

/** A row of weekdays, and the days of a month below them. */
export function newGrid(generatorType: Start, product: ProductData): DynamicTextNode[] {
  const region = gridPageOf(product)?.region.region;
  const columnWidth = region ? region.width / COLUMNS_OF_PAGE : USUAL_COLUMN;
  const rowHeight = region ? region.height / ROWS_OF_PAGE : USUAL_ROW;
  const fieldAt = (
    column: number,
    row: number,
    settings: Omit<DynamicTextFieldSettings, 'generatorType'>,
  ) => newField(columnWidth * (column + 1), rowHeight * (row + 1), { ...settings, generatorType });
  const days =
    generatorType === Start.StartsWithMonday
      ? CALENDAR_GRID_ROWS * DAYS_PER_WEEK
      : MAX_DAYS_IN_MONTH;
  return range(DAYS_PER_WEEK).flatMap((column) => [
    fieldAt(column, 0, { fieldType: Field.weekDayShort, offset: column, limitToStartMonth: false }),
    ...range(CALENDAR_GRID_ROWS)
      .map((row) => ({ row, offset: DAYS_PER_WEEK * row + column }))
      .filter(({ offset }) => offset < days)
      .map(({ row, offset }) =>
        fieldAt(column, row + 1, { fieldType: Field.dayOfMonth, offset, limitToStartMonth: true }),
      ),
  ]);
}

/** The day on which a month begins. */
export function newDynamicText(generatorType: Start): DynamicTextNode {
  return newField(15, 15, {
    generatorType,
    fieldType: Field.dayOfMonth,
    offset: 0,
    limitToStartMonth: true,
  });
}

export function newRect(): GridRectNode {
  const fillColor = { id: CalendarSettingId.BackgroundColor };
  return newNodeAt({ type: 'rect', fillColor, cornerRadius: 30 }, LARGE, Degree(0));
}

export function newHolidayList(): HolidayListNode {
  const fontFamily = { id: CalendarSettingId.FontFamily };
  const textSettings = { ...DEFAULT_CALENDARIUM_TEXT_SETTINGS, fontFamily };
  return newNodeAt({ type: 'calendarium-holiday-list', textSettings }, LARGE, Degree(0));
}

function newField(
  centerX: number,
  centerY: number,
  settings: DynamicTextFieldSettings,
): DynamicTextNode {
  const textSettings = DEFAULT_CALENDARIUM_TEXT_SETTINGS;
  const custom = { type: 'calendarium-dynamic-text', settings, textSettings } as const;
  return newNodeAt(custom, boxAt(centerX, centerY, 12.5, 10), Degree(0));
}
