import { calendarProducts } from '../catalogue/calendars.ts';
import type { CalendariumModel } from '../catalogue/model.ts';
import { calendarDrawing, type Label, unitsPerMillimetre as scale } from './calendar-drawings.ts';
import { calendarFont } from './calendar-font.ts';

const style = `
text { font-family: 'Calendar', sans-serif; font-weight: 500; fill: var(--calendar-font-color, #22282b); }
.paper { fill: var(--calendar-background-color, #ffffff); }
.line { stroke: var(--calendar-font-color, #22282b); stroke-opacity: .3; stroke-width: 2; }
.month { font-weight: 600; text-transform: capitalize; }
.year, .number { font-weight: 300; }
.weekday { font-weight: 600; fill-opacity: .7; }
.special-days { font-weight: 400; }
.shortened {
  font-family: 'Calendar', sans-serif; line-height: 1.2; color: var(--calendar-font-color, #22282b);
  overflow: hidden; text-overflow: ellipsis; white-space: nowrap;
}
.weekend { fill: var(--calendar-weekend-color, #b8452c); }
.holiday { fill: var(--calendar-holiday-color, #b8452c); font-weight: 700; }
.personal-day { fill: var(--calendar-personal-day-color, #1b7a62); font-weight: 700; }
`;

interface Writing {
  /** Declares the font of all labels. */
  readonly font: string;
  readonly write: (label: Label) => string;
  /** Of the whole drawing. */
  readonly attributes: string;
}

/** A month grid in units of its own, with its labels as they are written. */
export function calendarGrid(
  { svgTemplateId, svgPosition }: CalendariumModel,
  { font, write, attributes }: Writing,
): string {
  const size = { width: svgPosition.width * scale, height: svgPosition.height * scale };
  const parts = calendarDrawing(svgTemplateId, size);
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size.width} ${size.height}" ${attributes}>`,
    `<defs><style>${font}${style}</style></defs>`,
    `<rect class="paper" width="${size.width}" height="${size.height}"/>`,
    ...parts.map((part) => (typeof part === 'string' ? part : write(part))),
    '</svg>',
  ].join('');
}

export function textAttributes({ x, y, size, anchor = 'middle', look }: Label): string {
  const className = look ? ` class="${look}"` : '';
  return `x="${Math.round(x)}" y="${Math.round(y)}" font-size="${size}" text-anchor="${anchor}"${className}`;
}

/** Only HTML can shorten a text. */
function shortenedText({ id, x, y, size, width, anchor, look }: Label & { width: number }): string {
  const left = anchor === 'end' ? x - width : x;
  // The letters of the font stand 0.95 of their size below the top of their line.
  const place = `x="${Math.round(left)}" y="${Math.round(y - 0.95 * size)}" width="${Math.round(width)}" height="${Math.round(1.2 * size)}"`;
  return `<foreignObject ${place}><div id="${id}" class="shortened ${look}" style="font-size: ${size}px; text-align: ${anchor}"></div></foreignObject>`;
}

function templateOf(grid: CalendariumModel): string {
  const { width, height } = grid.svgPosition;
  return calendarGrid(grid, {
    font: calendarFont,
    write: (label) =>
      label.width
        ? shortenedText({ ...label, width: label.width })
        : `<text id="${label.id}" ${textAttributes(label)}></text>`,
    attributes: `id="${grid.svgTemplateId}" width="${width * scale}" height="${height * scale}"`,
  });
}

/** The drawings that the application fills with the days of a month, by their resource id. */
export const calendarTemplates: ReadonlyMap<string, string> = new Map(
  calendarProducts
    .flatMap((product) => product.calendariums)
    .map((grid) => [grid.svgTemplateId, templateOf(grid)]),
);
