import { range } from 'es-toolkit';
import { calendarProducts } from '../catalogue/calendars.ts';
import type { CalendariumModel } from '../catalogue/model.ts';

/** Units of the drawing in a millimetre. */
const scale = 10;

const style = `
text { font-family: 'Helvetica Neue', Arial, 'Liberation Sans', sans-serif; fill: var(--calendar-font-color, #22282b); }
.paper { fill: var(--calendar-background-color, #ffffff); }
.line { stroke: var(--calendar-font-color, #22282b); stroke-opacity: .25; stroke-width: 2; }
.faint { fill-opacity: .62; }
.weekend { fill: var(--calendar-weekend-color, #c4553a); }
.holiday { fill: var(--calendar-holiday-color, #c4553a); font-weight: bold; }
.personal-day { fill: var(--calendar-personal-day-color, #1d5b52); font-weight: bold; }
`;

interface TextPlace {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly size: number;
  readonly anchor?: 'start' | 'middle' | 'end';
  readonly attributes?: string;
}

function text({ id, x, y, size, anchor = 'middle', attributes = '' }: TextPlace): string {
  const [left, top] = [Math.round(x), Math.round(y)];
  return `<text id="${id}" x="${left}" y="${top}" font-size="${Math.round(size)}" text-anchor="${anchor}" ${attributes}></text>`;
}

function svg(id: string, width: number, height: number, content: readonly string[]): string {
  return [
    `<svg xmlns="http://www.w3.org/2000/svg" id="${id}" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">`,
    `<style>${style}</style>`,
    `<rect class="paper" width="${width}" height="${height}"/>`,
    ...content,
    '</svg>',
  ].join('');
}

function footer(x: number, y: number, size: number, lines: number): readonly string[] {
  return range(lines).map((line) =>
    text({
      id: `special-days-footer-${line + 1}`,
      x,
      y: y + line * size * 1.35,
      size,
      anchor: 'start',
      attributes: 'class="faint"',
    }),
  );
}

/** Six weeks under the weekdays. */
function monthGrid(id: string, width: number, height: number): string {
  const isNarrow = width < height;
  const title = height * (isNarrow ? 0.06 : 0.13);
  const footerSize = isNarrow ? 27 : 30;
  const footerLines = isNarrow ? 3 : 1;
  const top = title * (isNarrow ? 2 : 1.55);
  const bottom = height - footerSize * 1.35 * footerLines - 20;
  const column = width / 7;
  const row = (bottom - top) / 7;
  const daySize = Math.min(row * 0.6, column * 0.4);
  const cellX = (day: number) => column * (day + 0.5);
  const weekdays = range(7).map((day) =>
    text({
      id: `w1-wd${day + 1}`,
      x: cellX(day),
      y: top + row * 0.62,
      size: daySize * 0.68,
      attributes: 'class="faint"',
    }),
  );
  const days = range(42).map((cell) =>
    text({
      id: `w${Math.floor(cell / 7) + 1}-d${(cell % 7) + 1}`,
      x: cellX(cell % 7),
      y: top + row * (Math.floor(cell / 7) + 1.72),
      size: daySize,
    }),
  );
  const margin = column * 0.22;
  const line = top + row * 0.86;
  return svg(id, width, height, [
    text({ id: 'month-str-full', x: margin, y: title, size: title * 0.78, anchor: 'start' }),
    text({
      id: 'year-full',
      x: width - margin,
      y: title,
      size: title * 0.78,
      anchor: 'end',
      attributes: 'class="faint"',
    }),
    ...weekdays,
    `<line class="line" x1="${margin}" x2="${width - margin}" y1="${line}" y2="${line}"/>`,
    ...days,
    ...footer(margin, bottom + footerSize * 1.2, footerSize, footerLines),
  ]);
}

/** All days of the month side by side. */
function monthStrip(id: string, width: number, height: number): string {
  const column = width / 31;
  const title = height * 0.24;
  const daySize = Math.min(column * 0.66, height * 0.2);
  const day = (index: number) => column * (index + 0.5);
  const line = height * 0.36;
  return svg(id, width, height, [
    text({ id: 'month-str-full-year-full', x: 6, y: title, size: title * 0.86, anchor: 'start' }),
    `<line class="line" x1="6" x2="${width - 6}" y1="${line}" y2="${line}"/>`,
    ...range(31).map((index) =>
      text({
        id: `m-wd${index + 1}`,
        x: day(index),
        y: height * 0.5,
        size: daySize * 0.62,
        attributes: 'class="faint"',
      }),
    ),
    ...range(31).map((index) =>
      text({ id: `m-d${index + 1}`, x: day(index), y: height * 0.7, size: daySize }),
    ),
    ...footer(6, height * 0.88, Math.min(30, height * 0.08), 1),
  ]);
}

function templateOf({ svgTemplateId, svgPosition }: CalendariumModel): string {
  const [width, height] = [svgPosition.width * scale, svgPosition.height * scale];
  const draw = svgTemplateId.includes('strip') ? monthStrip : monthGrid;
  return draw(svgTemplateId, width, height);
}

/** The drawings that the application fills with the days of a month, by their resource id. */
export const calendarTemplates: ReadonlyMap<string, string> = new Map(
  calendarProducts
    .flatMap((product) => product.calendariums)
    .map((model) => [model.svgTemplateId, templateOf(model)]),
);
