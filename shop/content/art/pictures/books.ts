import { closedBook, openBook, type PagePhoto } from '../props/book.ts';
import { print } from '../props/paper.ts';
import { plant } from '../props/room.ts';
import { shadow } from '../props/surfaces.ts';
import {
  categorySize,
  onPaper,
  onSideboard,
  onTable,
  productSize,
  type Pictures,
} from './stage.ts';

const collage: readonly PagePhoto[] = [
  { name: 'family', area: [0.09, 0.07, 0.82, 0.44] },
  { name: 'forest', area: [0.09, 0.54, 0.39, 0.36] },
  { name: 'beach', area: [0.52, 0.54, 0.39, 0.36] },
];
const wholePage: readonly PagePhoto[] = [{ name: 'lake', area: [0, 0, 1, 1], focus: 0.3 }];

function uprightBooks(x: number, ground: number): string {
  const spines = [
    { color: '#1d5b52', width: 30, height: 250 },
    { color: '#e8875b', width: 22, height: 222 },
    { color: '#e9e1d6', width: 34, height: 258 },
    { color: '#2c5871', width: 26, height: 236 },
    { color: '#b98527', width: 20, height: 248 },
  ];
  let left = x;
  const foot = shadow(
    `<rect x="${x - 4}" y="${ground - 6}" width="152" height="10" rx="4"/>`,
    6,
    0.55,
    8,
    2,
  );
  const upright = spines
    .map(({ color, width, height }, index) => {
      const top = ground - height;
      const lettering = index === 2 ? '#1d5b52' : '#faf8f5';
      const spine = `<rect x="${left}" y="${top}" width="${width}" height="${height}" rx="2" fill="${color}"/><rect x="${left}" y="${top}" width="${width * 0.3}" height="${height}" fill="#fff" opacity=".14"/><rect x="${left + width * 0.78}" y="${top}" width="${width * 0.22}" height="${height}" fill="#20150c" opacity=".2"/><text transform="translate(${left + width / 2 + 4} ${top + height - 26}) rotate(-90)" font-family="Georgia, serif" font-size="12" letter-spacing="2" fill="${lettering}">${2022 + index}</text>`;
      left += width + 1;
      return spine;
    })
    .join('');
  return foot + upright;
}

export const bookPictures: Pictures = {
  'product-book-portrait': () =>
    onTable(
      productSize,
      openBook({
        pose: { x: 490, y: 330, turn: -6, tilt: 0.82 },
        width: 285,
        height: 402,
        left: wholePage,
        right: collage,
      }),
    ),
  'product-book-landscape': () =>
    onTable(
      productSize,
      openBook({
        pose: { x: 480, y: 330, turn: -4, tilt: 0.86 },
        width: 400,
        height: 283,
        left: [],
        right: [],
        spread: 'sailing',
        cover: '#2c5871',
      }),
    ),
  'product-book-silk': () =>
    onPaper(
      productSize,
      ['#dbe6e8', '#b3c9d0'],
      openBook({
        pose: { x: 500, y: 330, turn: 5, tilt: 0.82 },
        width: 280,
        height: 396,
        left: [{ name: 'oldTown', area: [0, 0, 1, 1], focus: 0.2 }],
        right: [
          { name: 'fjord', area: [0, 0, 1, 0.5] },
          { name: 'sailing', area: [0, 0.51, 1, 0.49] },
        ],
        cover: '#22282b',
      }),
    ),
  'product-book-mini': () =>
    onPaper(
      productSize,
      ['#f8e0d3', '#eebfa5'],
      closedBook({
        pose: { x: 360, y: 330, turn: -12, tilt: 0.82 },
        width: 290,
        height: 290,
        thickness: 5,
        color: '#fdfbf7',
        picture: 'poppy',
      }),
      closedBook({
        pose: { x: 640, y: 390, turn: 9, tilt: 0.82 },
        width: 290,
        height: 290,
        thickness: 5,
        color: '#fdfbf7',
        picture: 'shore',
      }),
    ),
  'product-book-shelf': () =>
    onSideboard(
      productSize,
      plant(220, 470, 330, 4),
      uprightBooks(360, 470),
      closedBook({
        pose: { x: 660, y: 506, turn: -3, tilt: 0.34 },
        width: 270,
        height: 300,
        thickness: 17,
        color: '#1d5b52',
        picture: 'lake',
        framed: true,
      }),
    ),
  'product-book-detail': () =>
    onPaper(
      productSize,
      ['#efe7db', '#d8cab6'],
      openBook({
        pose: { x: 300, y: 420, turn: -16, tilt: 0.8, scale: 1.75 },
        width: 285,
        height: 402,
        left: [{ name: 'forest', area: [0.1, 0.1, 0.8, 0.8] }],
        right: [{ name: 'lake', area: [0, 0, 1, 1], focus: 0.4 }],
        thickness: 13,
      }),
    ),
  'category-books': () =>
    onTable(
      categorySize,
      openBook({
        pose: { x: 760, y: 282, turn: -7, tilt: 0.82 },
        width: 240,
        height: 340,
        left: wholePage,
        right: collage,
      }),
    ),
  'category-books-classic': () =>
    onPaper(
      categorySize,
      ['#e4ece6', '#bccfc5'],
      closedBook({
        pose: { x: 660, y: 285, turn: -13, tilt: 0.82 },
        width: 250,
        height: 354,
        thickness: 13,
        color: '#1d5b52',
        picture: 'lake',
        framed: true,
        title: 'Album',
      }),
      closedBook({
        pose: { x: 920, y: 310, turn: 8, tilt: 0.82 },
        width: 300,
        height: 212,
        thickness: 11,
        color: '#fdfbf7',
        picture: 'family',
      }),
    ),
  'category-books-mini': () =>
    onPaper(
      categorySize,
      ['#f8e2d6', '#efc4ac'],
      closedBook({
        pose: { x: 690, y: 262, turn: -10, tilt: 0.82 },
        width: 225,
        height: 225,
        thickness: 5,
        color: '#fdfbf7',
        picture: 'poppy',
      }),
      closedBook({
        pose: { x: 905, y: 330, turn: 12, tilt: 0.82 },
        width: 225,
        height: 225,
        thickness: 5,
        color: '#fdfbf7',
        picture: 'shore',
      }),
      print({
        pose: { x: 960, y: 130, turn: -6, tilt: 0.82 },
        width: 150,
        height: 100,
        name: 'beach',
        border: 6,
      }),
    ),
};
