import { galleryImageId, hashText } from '@/core/hashed-ids';
import {
  CalendarDayType,
  CalendarSettingId,
  DEFAULT_CALENDAR_COLORS,
  type SpecialDay,
} from './calendar-tables';
import {
  calendariumCacheKey,
  calendariumV2CacheKey,
  textRenderCacheKey,
  type CalendariumCacheParts,
  type CalendariumV2CacheParts,
} from './content-keys';

const newYear: SpecialDay = {
  type: CalendarDayType.HOLIDAY,
  date: '2026-01-01',
  description: 'New Year',
};
const birthday: SpecialDay = {
  type: CalendarDayType.PERSONAL_DAY,
  date: '2026-01-09',
  description: 'Ida',
};

const grid: CalendariumCacheParts = {
  grid: { svgTemplateId: 'grid', specialDaysMaxCharsPerLine: 12 },
  year: 2026,
  month: 0,
  colors: DEFAULT_CALENDAR_COLORS,
  holidays: [],
  personalDays: [],
  appVersion: '1.0.0',
  gridResourceVersion: 3,
};

const gridV2: CalendariumV2CacheParts = {
  bundleId: 'bundle',
  usedFiles: [{ id: 'file', version: 7 }],
  year: 2026,
  month: 0,
  settings: [
    { id: CalendarSettingId.SundayColor, value: '#FF0000' },
    { id: CalendarSettingId.FontFamily, value: 'lv-Roboto' },
  ],
  holidays: [newYear],
  personalDays: [birthday],
  appVersion: '1.0.0',
};

describe('content-derived keys', () => {
  it('are safe in file names and addresses, and always of the same length', () => {
    // The digest's Base64 text holds "+", "/" and "=".
    expect(hashText('a')).toBe('ypeBEsobvcr6wjGzmiPcTaeG7_gUfE5yuYB3ha_uSLs_');
  });

  it('tell the special days of a calendar grid, or nothing between two separators', () => {
    const colors = '#CDCDCD_#333333_#FF0000_#FF0000_#FF0000';
    expect(calendariumCacheKey(grid)).toBe(hashText(`grid_2026_0_${colors}__12_1.0.0_3`));
    expect(calendariumCacheKey({ ...grid, holidays: [newYear], personalDays: [birthday] })).toBe(
      hashText(`grid_2026_0_${colors}_2_2026_0_1_New Year_3_2026_0_9_Ida_12_1.0.0_3`),
    );
  });

  it('do not depend on the order of the settings', () => {
    const reordered = { ...gridV2, settings: gridV2.settings.toReversed() };
    expect(calendariumV2CacheKey(reordered)).toBe(calendariumV2CacheKey(gridV2));
    expect(calendariumV2CacheKey({ ...gridV2, month: 1 })).not.toBe(calendariumV2CacheKey(gridV2));
  });

  it('tell a raised text from a flat one', () => {
    const text = {
      productKey: 'book',
      layoutRegionId: 'cover',
      fontColor: '#000000',
      fontFamily: 'lv-Roboto',
      text: 'Summer',
      appVersion: '1.0.0',
      isRaisedPrint: false,
      layoutSettings: {},
    };
    expect(textRenderCacheKey(text)).not.toBe(textRenderCacheKey({ ...text, isRaisedPrint: true }));
  });

  it('tell a gallery photo by its path, time and size', () => {
    expect(galleryImageId('/DCIM/1.jpg', 5000, 42)).toBe(hashText('v2/DCIM/1.jpg500042'));
  });
});
