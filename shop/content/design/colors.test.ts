import assert from 'node:assert/strict';
import { test } from 'node:test';
import { predefinedCalendarColors } from './colors.ts';

const channels = (color: string) =>
  [1, 3, 5].map((start) => Number.parseInt(color.slice(start, start + 2), 16));

function luminance(color: string): number {
  const [red = 0, green = 0, blue = 0] = channels(color).map((channel) => {
    const share = channel / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

function contrast(color: string, paper: string): number {
  const [a, b] = [luminance(color) + 0.05, luminance(paper) + 0.05];
  return Math.max(a, b) / Math.min(a, b);
}

function distance(color: string, other: string): number {
  const others = channels(other);
  return Math.hypot(...channels(color).map((channel, index) => channel - (others[index] ?? 0)));
}

test('Every day of a calendar can be read, and free and personal days tell themselves apart', () => {
  for (const { colors, previewImageResourceId } of predefinedCalendarColors) {
    const { backgroundColor, fontColor, holidayColor, weekendColor, personalDayColor } =
      colors.calendarium;
    const dayColors = [fontColor, weekendColor, holidayColor, personalDayColor];
    const faint = dayColors.filter((color) => contrast(color, backgroundColor) < 4.5);
    const alike = [
      [fontColor, holidayColor],
      [fontColor, personalDayColor],
      [holidayColor, personalDayColor],
    ].filter(([color = '', other = '']) => distance(color, other) < 70);
    assert.deepEqual({ faint, alike }, { faint: [], alike: [] }, previewImageResourceId);
  }
});
