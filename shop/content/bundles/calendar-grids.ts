import { range } from 'es-toolkit';
import type { ContentBundle } from '../../content-types.ts';
import { digitsOf } from '../art/digits/digits.ts';
import { photo } from '../art/photo.ts';
import { n, picture } from '../art/svg.ts';
import type { Rect, Size } from '../geometry/model.ts';
import { centerBox } from '../geometry/rect.ts';
import { bundle, jsonFile, svgFile } from './bundle.ts';

/** Numbers that the application gives to what a field shows. */
const field = { weekDayShort: 1, monthLong: 2, year: 5, dayOfMonth: 7 } as const;
const startsWithMonday = 0;
const startsWithFirstDay = 1;

const slot = {
  font: { id: 0 },
  text: { id: 1 },
  background: { id: 2 },
  sunday: { id: 3 },
} as const;

const settingSlots = [
  { id: 0, default: 'lv-Lora' },
  { id: 5, default: '#1d5b52' },
  { id: 4, default: '#c4553a' },
  { id: 3, default: '#c4553a' },
  { id: 1, default: '#22282b' },
  { id: 2, default: '#ffffff' },
];

/** Small enough for the names of a whole month, on narrow grids too. */
const specialDaySize = 2.7;

/** Of the sizes of letters. */
const unitsPerMillimetre = 3;

type Align = 'left' | 'center' | 'right';

interface TextLook {
  /** Height of the letters in millimetres. */
  readonly size: number;
  readonly align?: Align;
  readonly bold?: boolean;
  readonly color?: { readonly id: number };
}

function textSettings({ size, align = 'center', bold = false, color = slot.text }: TextLook) {
  return {
    fontSize: Math.round(size * unitsPerMillimetre),
    fontFamily: slot.font,
    textColor: color,
    textAlign: align,
    bold,
    italic: false,
    underline: false,
  };
}

const common = (area: Rect, zIndex: number) => ({
  position: centerBox(area),
  rotation: 0,
  zIndex,
});

interface DynamicText {
  readonly area: Rect;
  readonly generatorType: number;
  readonly fieldType: number;
  readonly offset?: number;
  readonly limitToStartMonth?: boolean;
  readonly look: TextLook;
}

function dynamicText(text: DynamicText) {
  const { area, generatorType, fieldType, offset = 0, limitToStartMonth = false, look } = text;
  return {
    type: 'calendarium-dynamic-text',
    commonComponentData: common(area, 2),
    settings: { generatorType, fieldType, offset, limitToStartMonth },
    textSettings: textSettings(look),
  };
}

type DynamicTextNode = ReturnType<typeof dynamicText>;

interface GridDesign {
  readonly name: 'airy' | 'boxed';
  /** By which customers know the grid. */
  readonly category: string;
  readonly boxed: boolean;
}

/** Six weeks from Monday to Sunday under the month's name. */
function monthNodes({ width, height }: Size, { boxed }: GridDesign) {
  const title = height * 0.15;
  const footer = height * 0.09;
  const [row, column] = [(height - title - footer) / 7, width / 7];
  const cell = (index: number, line: number): Rect => ({
    x: column * index,
    y: title + row * line,
    width: column,
    height: row,
  });
  const daySize = Math.min(row * 0.68, column * 0.46);
  const weekdays = range(7).map((day) =>
    dynamicText({
      area: cell(day, 0),
      generatorType: startsWithMonday,
      fieldType: field.weekDayShort,
      offset: day,
      look: { size: daySize * 0.5, bold: true },
    }),
  );
  const days = range(42).map((day) =>
    dynamicText({
      area: cell(day % 7, Math.floor(day / 7) + 1),
      generatorType: startsWithMonday,
      fieldType: field.dayOfMonth,
      offset: day,
      limitToStartMonth: true,
      look: { size: daySize },
    }),
  );
  const sheet = {
    type: 'rect',
    commonComponentData: common({ x: 0, y: 0, width, height }, 0),
    fillColor: slot.background,
    cornerRadius: boxed ? 3 : 0,
    ...(boxed ? { borderColor: slot.text, borderWidth: 0.4 } : {}),
  };
  const half = { width: width / 2 - 4, height: title };
  const headline = { size: title * 0.5 };
  return [
    sheet,
    dynamicText({
      area: { x: 4, y: title * 0.1, ...half },
      generatorType: startsWithFirstDay,
      fieldType: field.monthLong,
      look: { ...headline, align: 'left' },
    }),
    dynamicText({
      area: { x: width / 2, y: title * 0.1, ...half },
      generatorType: startsWithFirstDay,
      fieldType: field.year,
      look: { ...headline, align: 'right' },
    }),
    ...weekdays,
    ...days,
    {
      type: 'calendarium-holiday-list',
      commonComponentData: common(
        { x: 4, y: height - footer, width: width - 8, height: footer * 0.9 },
        2,
      ),
      textSetting: textSettings({ size: specialDaySize, align: 'left' }),
    },
  ];
}

interface Placement {
  readonly productKey: string;
  readonly page: Size;
  readonly grid: Rect;
  readonly photos: Rect;
}

const placements: readonly Placement[] = [
  ...['CAL_A4P', 'ECAL_A4P'].map((productKey) => ({
    productKey,
    page: { width: 216, height: 303 },
    grid: { x: 15, y: 188, width: 186, height: 100 },
    photos: { x: 15, y: 15, width: 186, height: 166 },
  })),
  {
    productKey: 'CAL_A4L',
    page: { width: 303, height: 216 },
    grid: { x: 176, y: 15, width: 112, height: 186 },
    photos: { x: 15, y: 15, width: 154, height: 186 },
  },
  {
    productKey: 'CAL_SQ',
    page: { width: 306, height: 306 },
    grid: { x: 15, y: 181, width: 276, height: 110 },
    photos: { x: 15, y: 15, width: 276, height: 159 },
  },
];

const designs: readonly GridDesign[] = [
  { name: 'airy', category: 'MONTH_OPEN', boxed: false },
  { name: 'boxed', category: 'MONTH_FRAMED', boxed: true },
];

/** In May 2028, which begins with a Monday. Words are left out to suit every language. */
function previewText({ fieldType, offset }: DynamicTextNode['settings']): string {
  switch (fieldType) {
    case field.dayOfMonth:
      return offset < 31 ? String(offset + 1) : '';
    case field.monthLong:
      return '05';
    case field.year:
      return '2028';
    default:
      return '';
  }
}

const anchors = { left: 'start', center: 'middle', right: 'end' } as const;

function previewLabel({ commonComponentData, settings, textSettings }: DynamicTextNode): string {
  const { centerX, centerY, width } = commonComponentData.position;
  const size = textSettings.fontSize / unitsPerMillimetre;
  const x = centerX + { left: -width / 2, center: 0, right: width / 2 }[textSettings.textAlign];
  const isSunday = settings.fieldType === field.dayOfMonth && settings.offset % 7 === 6;
  const color = isSunday ? '#b8452c' : '#22282b';
  return `<text x="${n(x)}" y="${n(centerY + size * 0.36)}" font-size="${n(size)}" text-anchor="${anchors[textSettings.textAlign]}" fill="${color}">${previewText(settings)}</text>`;
}

function preview({ page, grid, photos }: Placement, design: GridDesign): string {
  const rect = ({ x, y, width, height }: Rect, paint: string) =>
    `<rect x="${x}" y="${y}" width="${width}" height="${height}" ${paint}/>`;
  const frame = design.boxed ? 'stroke="#22282b" stroke-width=".8"' : '';
  const labels = monthNodes(grid, design).flatMap((node) =>
    'settings' in node ? previewLabel(node) : [],
  );
  return picture(
    page.width,
    page.height,
    [
      `<style>${digitsOf('classicalSerif', 'Grid')}</style>`,
      rect({ x: 0, y: 0, ...page }, 'fill="#fff"'),
      photo('lake', photos),
      rect(grid, `rx="3" fill="none" ${frame}`),
      `<g font-family="Grid" transform="translate(${grid.x} ${grid.y})">${labels.join('')}</g>`,
    ].join(''),
  );
}

function gridBundle(placement: Placement, design: GridDesign, index: number): ContentBundle {
  const id = `calendar-grid-${placement.productKey}-${design.name}`;
  const configuration = {
    modelVersion: 0,
    productKey: placement.productKey,
    conversionKey: `calendar-grid-${design.name}`,
    content: { nodes: monthNodes(placement.grid, design), settingSlots },
    placementRotation: 0,
    placementPosition: centerBox(placement.grid),
    layoutRegion: centerBox(placement.photos),
  };
  return bundle({
    type: 'Calendarium',
    id,
    order: index,
    categories: [design.category],
    mandatory: true,
    productKeyGlobs: [placement.productKey],
    files: [
      svgFile(`${id}-preview`, 'PreviewImage', preview(placement, design)),
      jsonFile(`${id}-configuration`, 'CalendariumJSON', configuration),
    ],
  });
}

export const calendarGridBundles = placements.flatMap((placement) =>
  designs.map((design, index) => gridBundle(placement, design, index)),
);
