import type { PhotoName } from '../photographs/photographs.ts';
import { wallCalendar } from '../props/calendar.ts';
import { monthOnPaper, november, type Month } from '../props/printed-month.ts';
import { mug, plant } from '../props/room.ts';
import { group } from '../svg.ts';
import { categorySize, onPaper, onSideboard, onWall, productSize, type Pictures } from './stage.ts';

interface Hung {
  readonly x: number;
  readonly y: number;
  readonly scale?: number;
  readonly name: PhotoName;
  readonly month?: Month;
  readonly paper?: string;
}

function hung({ x, y, scale = 1 }: Hung, content: string): string {
  return group(`translate(${x} ${y}) scale(${scale})`, content);
}

function portrait(calendar: Hung): string {
  const { name, month, paper } = calendar;
  const grid = { x: 22, y: 295, width: 296, height: 166 };
  return hung(
    calendar,
    wallCalendar({
      area: { x: 0, y: 0, width: 340, height: 481 },
      photos: [{ name, area: { x: 22, y: 24, width: 296, height: 260 } }],
      month: monthOnPaper('classic-portrait', grid, month),
      paper,
    }),
  );
}

function landscape(calendar: Hung): string {
  const { name, month } = calendar;
  return hung(
    calendar,
    wallCalendar({
      area: { x: 0, y: 0, width: 480, height: 339 },
      photos: [{ name, area: { x: 24, y: 24, width: 432, height: 230 } }],
      month: monthOnPaper('strip-landscape', { x: 24, y: 267, width: 432, height: 49 }, month),
    }),
  );
}

function square(calendar: Hung): string {
  const { name, month } = calendar;
  return hung(
    calendar,
    wallCalendar({
      area: { x: 0, y: 0, width: 400, height: 400 },
      photos: [
        { name, area: { x: 24, y: 24, width: 228, height: 222 } },
        { name: 'forest', area: { x: 260, y: 24, width: 116, height: 107 } },
        { name: 'beach', area: { x: 260, y: 139, width: 116, height: 107 } },
      ],
      month: monthOnPaper('classic-square', { x: 24, y: 255, width: 352, height: 122 }, month),
    }),
  );
}

export const calendarPictures: Pictures = {
  'product-calendar-portrait': () =>
    onWall(productSize, portrait({ x: 330, y: 62, name: 'sailing' }), plant(150, 604, 330)),
  'product-calendar-landscape': () =>
    onWall(productSize, landscape({ x: 208, y: 96, scale: 1.15, name: 'lake' })),
  'product-calendar-square': () =>
    onWall(productSize, square({ x: 268, y: 78, scale: 1.12, name: 'family' })),
  'product-calendar-eco': () =>
    onWall(
      productSize,
      portrait({ x: 320, y: 62, name: 'forest', month: november, paper: '#efe6d6' }),
      plant(800, 604, 300, 8),
    ),
  'product-calendar-kitchen': () =>
    onSideboard(
      productSize,
      portrait({ x: 400, y: 36, scale: 0.62, name: 'poppy' }),
      plant(730, 470, 250, 6),
      mug(282, 474),
    ),
  'product-calendar-detail': () =>
    onPaper(
      productSize,
      ['#f3ece1', '#dccdb9'],
      portrait({ x: 150, y: 60, scale: 2, name: 'sailing' }),
    ),
  'category-calendars': () =>
    onWall(
      categorySize,
      portrait({ x: 560, y: 52, scale: 0.86, name: 'sailing' }),
      square({ x: 880, y: 118, scale: 0.46, name: 'poppy' }),
      plant(1010, 522, 170, 5),
    ),
  'category-calendars-wall': () =>
    onWall(categorySize, landscape({ x: 530, y: 82, scale: 1.05, name: 'lake' })),
  'category-calendars-eco': () =>
    onPaper(
      categorySize,
      ['#e8ecdf', '#c6d0b4'],
      portrait({
        x: 640,
        y: 50,
        scale: 0.88,
        name: 'forest',
        month: november,
        paper: '#efe6d6',
      }),
    ),
};
