import { predefinedCalendarColors } from '../../design/colors.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { july, monthGrid, monthStrip } from '../props/calendar.ts';
import { filled, linear, picture } from '../svg.ts';
import type { Rect, Size } from '../../geometry/model.ts';
import { rect } from '../../geometry/rect.ts';
import type { Pictures } from './stage.ts';

const line = 'fill="#fdfbf7" stroke="#22282b" stroke-width="2.4" stroke-linejoin="round"';

/** A sheet with a hill and a sun, in the proportions that can be chosen. */
function formatIcon(width: number, height: number): string {
  const [x, y] = [(96 - width) / 2, (96 - height) / 2];
  const [bottom, right] = [y + height, x + width];
  const hill = `M${x} ${bottom - height * 0.22}L${x + width * 0.34} ${bottom - height * 0.5}l${width * 0.24} ${height * 0.2} ${width * 0.14} ${-height * 0.1}L${right} ${bottom - height * 0.2}`;
  return picture(
    96,
    96,
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="3" ${line}/><path d="${hill}" fill="none" stroke="#1d5b52" stroke-width="2.4"/><circle cx="${right - width * 0.24}" cy="${y + height * 0.24}" r="4.6" fill="#e8875b"/>`,
  );
}

function paperIcon(gloss: number): string {
  const sheen = linear(
    [
      [0, '#bfd4da'],
      [0.4, '#dfe9eb'],
      [0.5, '#ffffff'],
      [0.6, '#dfe9eb'],
      [1, '#a9c3cb'],
    ],
    [0, 0, 1, 1],
  );
  const sheet = '<path d="M18 22h44l16 16v38H18Z"';
  return picture(
    96,
    96,
    `${sheet} fill="#d9cebf"/>${filled(sheen, (fill) => `${sheet} ${fill} opacity="${gloss}"/>`)}${sheet} fill="none" stroke="#22282b" stroke-width="2.4" stroke-linejoin="round"/><path d="M62 22v16h16" fill="none" stroke="#22282b" stroke-width="2.4" stroke-linejoin="round"/>`,
  );
}

interface CalendarLook {
  readonly paper: string;
  readonly frame?: string;
  readonly photos: readonly (readonly [PhotoName, Rect])[];
  readonly text: string;
  readonly sunday: string;
  readonly marked: string;
}

function calendarPage({ paper, frame, photos, text, sunday, marked }: CalendarLook): string {
  const printed = photos.map(([name, area]) => {
    const border = frame
      ? `<rect x="${area.x}" y="${area.y}" width="${area.width}" height="${area.height}" fill="none" stroke="${frame}" stroke-width="4"/>`
      : '';
    return photo(name, area) + border;
  });
  return picture(
    240,
    320,
    `<rect width="240" height="320" fill="${paper}"/>${printed.join('')}${monthGrid(july, rect(18, 208, 204, 98), { text, sunday, marked })}`,
  );
}

const ink = { paper: '#fdfbf7', text: '#22282b', sunday: '#c4553a', marked: '#1d5b52' };

const stylePages: Pictures = {
  'calendar-style-calm': () =>
    calendarPage({
      ...ink,
      photos: [
        ['sailing', rect(18, 18, 204, 116)],
        ['beach', rect(18, 138, 100, 58)],
        ['oldTown', rect(122, 138, 100, 58)],
      ],
    }),
  'calendar-style-airy': () =>
    calendarPage({
      ...ink,
      photos: [
        ['forest', rect(18, 18, 96, 176)],
        ['family', rect(126, 18, 96, 176)],
      ],
    }),
  'calendar-style-framed': () =>
    calendarPage({
      ...ink,
      frame: '#ffffff',
      paper: '#e9e1d6',
      photos: [
        ['poppy', rect(20, 20, 94, 82)],
        ['shore', rect(126, 20, 94, 82)],
        ['lake', rect(20, 114, 200, 80)],
      ],
    }),
};

const colorPages: Pictures = Object.fromEntries(
  predefinedCalendarColors.map(({ colors, previewImageResourceId }) => [
    previewImageResourceId,
    () =>
      calendarPage({
        paper: colors.project.backgroundColor,
        frame: colors.project.frameColor,
        text: colors.calendarium.fontColor,
        sunday: colors.calendarium.weekendColor,
        marked: colors.calendarium.personalDayColor,
        photos: [['sailing', rect(20, 20, 200, 172)]],
      }),
  ]),
);

const photoPlace = ({ x, y, width, height }: Rect) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="#d5dfe1"/><path d="M${x + width * 0.3} ${y + height * 0.68}l${width * 0.14} ${-height * 0.26} ${width * 0.1} ${height * 0.14} ${width * 0.06} ${-height * 0.08} ${width * 0.12} ${height * 0.2}Z" fill="#fff"/>`;

const portrait: Size = { width: 210, height: 297 };
const landscape: Size = { width: 297, height: 210 };
const square: Size = { width: 260, height: 260 };

const gridPage =
  ({ width, height }: Size, photos: Rect, grid: typeof monthGrid, area: Rect) =>
  (): string =>
    picture(
      width,
      height,
      `<rect x=".5" y=".5" width="${width - 1}" height="${height - 1}" fill="#fff" stroke="#d9cebf"/>${photoPlace(photos)}${grid(july, area)}`,
    );

/** What a month looks like with each grid, on the page shapes that offer it. */
const gridPages: Pictures = {
  'calendarium-classic-all-bottom-preview': gridPage(
    portrait,
    rect(14, 14, 182, 158),
    monthGrid,
    rect(14, 184, 182, 98),
  ),
  'calendarium-classic-all-bottom-preview-square': gridPage(
    square,
    rect(14, 14, 232, 134),
    monthGrid,
    rect(14, 156, 232, 92),
  ),
  'calendarium-strip-all-bottom-preview': gridPage(
    portrait,
    rect(14, 14, 182, 214),
    monthStrip,
    rect(14, 240, 182, 38),
  ),
  'calendarium-strip-all-bottom-preview-landscape': gridPage(
    landscape,
    rect(14, 14, 269, 132),
    monthStrip,
    rect(14, 156, 269, 40),
  ),
  'calendarium-classic-all-side-preview': gridPage(
    landscape,
    rect(14, 14, 160, 182),
    monthGrid,
    rect(184, 24, 100, 140),
  ),
};

const dotted = 'stroke="#b9b4ac" stroke-width=".35"';

export const choicePictures: Pictures = {
  'choice-portrait': () => formatIcon(46, 64),
  'choice-landscape': () => formatIcon(64, 46),
  'choice-square': () => formatIcon(56, 56),
  'choice-paper-matt': () => paperIcon(0),
  'choice-paper-silk': () => paperIcon(1),
  ...stylePages,
  ...colorPages,
  ...gridPages,
  'page-element-postcard-back': () =>
    picture(
      148,
      105,
      `<path d="M74 10v85M82 58h56M82 69h56M82 80h56M82 91h36" ${dotted}/><rect x="118" y="10" width="20" height="24" fill="none" ${dotted}/>`,
    ),
};
