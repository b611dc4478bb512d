import { calendarProducts } from '../../catalogue/calendars.ts';
import type { CalendariumModel, Product } from '../../catalogue/model.ts';
import { predefinedCalendarColors } from '../../design/colors.ts';
import { calendarLooks, calendarStylePicture, type CalendarLook } from '../../design/styles.ts';
import type { Rect, Size } from '../../geometry/model.ts';
import { rect } from '../../geometry/rect.ts';
import { layoutOf, sidesOf } from '../../projects/pages.ts';
import { digitsOf } from '../digits/digits.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { printedMonth } from '../props/printed-month.ts';
import { shadow } from '../props/surfaces.ts';
import { group, n, picture } from '../svg.ts';
import type { Pictures } from './stage.ts';

/** What the application makes of these choices, in millimetres. */
const space = { small: 5, medium: 10, large: 20 } as const;
const frame = { none: 0, fine: 0.5, thin: 1, medium: 3, thick: 5 } as const;

type Colors = (typeof predefinedCalendarColors)[number]['colors'];

interface Month {
  readonly product: Product;
  readonly grid: CalendariumModel;
  readonly colors: Colors;
}

const sheet = ({ width, height }: Size, color: string) =>
  `<rect width="${width}" height="${height}" fill="${color}"/>`;

function framed(name: PhotoName, area: Rect, width: number, color: string): string {
  const [x, y] = [area.x + width / 2, area.y + width / 2];
  const border = `<rect x="${n(x)}" y="${n(y)}" width="${n(area.width - width)}" height="${n(area.height - width)}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
  return photo(name, area) + (width ? border : '');
}

/** The largest place for a photo of 3 : 2, in the middle. */
function wholePhoto({ x, y, width, height }: Rect): Rect {
  const shown = Math.min(width, height * 1.5);
  return rect(x + (width - shown) / 2, y + (height - shown / 1.5) / 2, shown, shown / 1.5);
}

/** One photo above two, as large as fits, none of them cut. */
function threePhotos({ x, y, width, height }: Rect, gap: number): readonly Rect[] {
  const shown = Math.min(width, height - (gap * 2) / 3);
  const small = (shown - gap) / 2;
  const left = x + (width - shown) / 2;
  const top = y + (height - shown - (gap * 2) / 3) / 2;
  const below = top + shown / 1.5 + gap;
  return [
    rect(left, top, shown, shown / 1.5),
    rect(left, below, small, small / 1.5),
    rect(left + small + gap, below, small, small / 1.5),
  ];
}

const names: readonly PhotoName[] = ['lake', 'beach', 'oldTown'];

function photosOn(places: readonly Rect[], frameWidth = 0): string {
  return places
    .map((place, index) => framed(names[index] ?? 'lake', place, frameWidth, '#22282b'))
    .join('');
}

function boxOf({ svgPosition }: CalendariumModel): Rect {
  const { centerX, centerY, width, height } = svgPosition;
  return rect(centerX - width / 2, centerY - height / 2, width, height);
}

function monthPage({ product, grid, colors }: Month, photos: (area: Rect) => string): string {
  const layout = layoutOf(product, 'calendar-page');
  const [side] = sidesOf(product, layout, grid.innerPageLayoutRegionSetId);
  return [
    sheet(layout.bounds, colors.project.backgroundColor),
    side ? photos(side.area) : '',
    printedMonth(grid, { area: boxOf(grid), colors: colors.calendarium }),
  ].join('');
}

function firstMonth(colors = predefinedCalendarColors[0]?.colors): Month {
  const [product] = calendarProducts;
  const [grid] = product?.calendariums ?? [];
  if (!product || !grid || !colors) throw new Error('There is no calendar to draw.');
  return { product, grid, colors };
}

/** The title's font shows on the cover only. */
function cover({ width, height }: Size, font: CalendarLook[2]): string {
  return [
    shadow(sheet({ width, height }, '#000'), 5, 0.4, 0, 2),
    sheet({ width, height }, '#fff'),
    `<style>${digitsOf(font, 'Title')} .title { font: 400 60px 'Title'; fill: #22282b; }</style>`,
    `<text class="title" x="${width / 2}" y="98" text-anchor="middle">2027</text>`,
    photo('fjord', rect(15, 124, width - 30, (width - 30) / 1.5)),
  ].join('');
}

function stylePicture([spaceName, frameName, font]: CalendarLook): string {
  const month = firstMonth();
  const { bounds } = layoutOf(month.product, 'calendar-page');
  const page = monthPage(month, (area) =>
    photosOn(threePhotos(area, space[spaceName]), frame[frameName]),
  );
  const front = `translate(${n(bounds.width * 0.56)} ${n(bounds.height * 0.6)}) scale(0.38)`;
  return picture(bounds.width, bounds.height, page + group(front, cover(bounds, font)));
}

const stylePictures: Pictures = Object.fromEntries(
  Object.entries(calendarLooks).map(([name, look]) => [
    calendarStylePicture(name),
    () => stylePicture(look),
  ]),
);

function colorPicture(colors: Colors): string {
  const month = firstMonth(colors);
  const { width, height } = layoutOf(month.product, 'calendar-page').bounds;
  const page = monthPage(month, (area) =>
    framed('sailing', wholePhoto(area), frame.medium, colors.project.frameColor),
  );
  return picture(width, height, page);
}

const colorPictures: Pictures = Object.fromEntries(
  predefinedCalendarColors.map(({ colors, previewImageResourceId }) => [
    previewImageResourceId,
    () => colorPicture(colors),
  ]),
);

function gridPicture(product: Product, grid: CalendariumModel): string {
  const { width, height } = layoutOf(product, 'calendar-page').bounds;
  const page = monthPage({ ...firstMonth(), product, grid }, (area) =>
    area.width > area.height * 1.3
      ? photo('lake', wholePhoto(area))
      : photosOn(threePhotos(area, space.small)),
  );
  return picture(width, height, page);
}

function shapeOf({ width, height }: Size): string {
  if (width === height) return '-square';
  return width > height ? '-landscape' : '';
}

/** The first page that has a grid gives it the plain name; those of other shapes add theirs. */
function gridPictures(): Pictures {
  const pictures: Record<string, () => string> = {};
  for (const product of calendarProducts) {
    const shape = shapeOf(layoutOf(product, 'calendar-page').bounds);
    for (const grid of product.calendariums) {
      const plain = `${grid.nameTranslationKey}-preview`;
      const name = plain in pictures ? `${plain}${shape}` : plain;
      pictures[name] ??= () => gridPicture(product, grid);
    }
  }
  return pictures;
}

export const calendarChoicePictures: Pictures = {
  ...stylePictures,
  ...colorPictures,
  ...gridPictures(),
};
