/**
 * Draws all pages of a new book or calendar beside each other, to see what the layout makes of the
 * shop's products and styles:
 *
 *   npx node tools/contact-sheet.ts PB_A4P 40 > book.svg
 */
import { photo } from '../shop/content/art/photo.ts';
import { photographs, type PhotoName } from '../shop/content/art/photographs/photographs.ts';
import { group, n, picture } from '../shop/content/art/svg.ts';
import type { Rect } from '../shop/content/geometry/model.ts';
import { laidOutProducts, suggestedLayout, type SampleSheet } from './sample-layouts.ts';

const [productKey, photoCount = '40'] = process.argv.slice(2);
const sheetsInRow = 5;
const gap = 12;
const names = Object.keys(photographs) as PhotoName[];

const box = ({ x, y, width, height }: Rect, fill: string) =>
  `<rect x="${n(x)}" y="${n(y)}" width="${n(width)}" height="${n(height)}" fill="${fill}"/>`;

function drawSheet({ width, height, photos, others }: SampleSheet, index: number): string {
  const nameOf = (position: number) => names[(3 * index + position) % names.length] ?? 'lake';
  return [
    box({ x: 0, y: 0, width, height }, '#fff'),
    ...photos.map((area, position) => photo(nameOf(position), area)),
    ...others.map((area) => box(area, '#e9e1d6')),
  ].join('');
}

function drawSheets(sheets: readonly SampleSheet[]): string {
  const columnWidth = Math.max(...sheets.map(({ width }) => width)) + gap;
  const rowHeight = Math.max(...sheets.map(({ height }) => height)) + gap;
  const width = sheetsInRow * columnWidth + gap;
  const height = Math.ceil(sheets.length / sheetsInRow) * rowHeight + gap;
  const drawn = sheets.map((sheet, index) => {
    const [column, row] = [index % sheetsInRow, Math.floor(index / sheetsInRow)];
    const place = `translate(${column * columnWidth + gap} ${row * rowHeight + gap})`;
    return group(place, drawSheet(sheet, index));
  });
  return picture(width, height, box({ x: 0, y: 0, width, height }, '#6d6f6e') + drawn.join(''));
}

const product = laidOutProducts.find(({ key }) => key === productKey);
if (product) console.log(drawSheets(suggestedLayout(product, Number(photoCount)).sheets));
else console.error(`Name one of ${laidOutProducts.map(({ key }) => key).join(', ')}.`);
