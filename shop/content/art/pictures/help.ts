import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { closedBook, openBook } from '../props/book.ts';
import { wallCalendar } from '../props/calendar.ts';
import { device, gallery, selection } from '../props/devices.ts';
import { print } from '../props/paper.ts';
import { monthOnPaper } from '../props/printed-month.ts';
import { plant } from '../props/room.ts';
import { backdrop, shadow } from '../props/surfaces.ts';
import { filled, group, linear, picture } from '../svg.ts';
import { onPaper, onTable, onWall, type Pictures } from './stage.ts';

const cardSize = { width: 800, height: 500 };
const slideSize = { width: 900, height: 640 };

const library: readonly PhotoName[] = ['beach', 'family', 'forest', 'poppy', 'sailing', 'cake'];

const phone = (x: number, y: number, turn: number, scale = 1) =>
  device({
    pose: { x, y, turn, tilt: 0.9, scale },
    width: 214,
    height: 430,
    radius: 30,
    screen: `<rect x="18" y="24" width="86" height="10" rx="5" fill="#22282b"/>${gallery({ x: 10, y: 52, width: 172, height: 300 }, 2, library, [0, 1, 3, 4])}<rect x="36" y="360" width="122" height="32" rx="16" fill="#1d5b52"/>`,
  });

const page = (x: number) =>
  `<rect x="${x}" y="52" width="166" height="232" fill="#fff" stroke="#d9cebf" stroke-width=".6"/>`;

/** A tablet on which somebody designs by hand. */
const editor = (shown: string) =>
  device({
    pose: { x: 400, y: 252, turn: 0, tilt: 1, scale: 1.12 },
    width: 540,
    height: 350,
    screen: [
      '<rect width="524" height="36" rx="8" fill="#fff"/><rect x="14" y="13" width="60" height="9" rx="4" fill="#22282b"/><rect x="440" y="8" width="70" height="20" rx="10" fill="#1d5b52"/>',
      group('translate(50 0)', shown),
      gallery({ x: 14, y: 52, width: 52, height: 230 }, 1, ['beach', 'poppy', 'sailing', 'cake']),
    ].join(''),
  });

function spread(): string {
  const picked: Rect = { x: 262, y: 74, width: 136, height: 96 };
  return [
    page(80),
    page(246),
    photo('lake', { x: 80, y: 52, width: 166, height: 232 }, 0.3),
    photo('family', picked),
    photo('forest', { x: 262, y: 182, width: 64, height: 84 }),
    photo('beach', { x: 334, y: 182, width: 64, height: 84 }),
    selection(picked),
    '<path d="M246 52v232" stroke="#3a2a1c" stroke-opacity=".25" stroke-width="2"/>',
  ].join('');
}

function calendarPage(): string {
  const picked: Rect = { x: 175, y: 64, width: 142, height: 116 };
  return [
    page(163),
    photo('sailing', picked),
    monthOnPaper('classic-portrait', { x: 175, y: 188, width: 142, height: 80 }),
    selection(picked),
  ].join('');
}

function designChoice(): string {
  const looks: readonly (readonly [string, PhotoName])[] = [
    ['#bfd4da', 'sailing'],
    ['#e8875b', 'poppy'],
    ['#1d5b52', 'forest'],
  ];
  return looks
    .map(([color, name], index) => {
      const x = 130 + index * 186;
      const page = `<rect x="${x}" y="96" width="166" height="232" rx="3"`;
      const frame = index === 1 ? selection({ x: x - 10, y: 86, width: 186, height: 252 }) : '';
      return `${shadow(`${page}/>`, 8, 0.35, 5, 8)}${page} fill="${color}"/>${photo(name, { x: x + 18, y: 116, width: 130, height: 118 })}<rect x="${x + 43}" y="256" width="80" height="9" rx="4" fill="#faf8f5"/><rect x="${x + 58}" y="276" width="50" height="6" rx="3" fill="#faf8f5" opacity=".7"/>${frame}`;
    })
    .join('');
}

/** A parcel on the doorstep, the book on top of its tissue paper. */
function parcel(): string {
  const card = linear([
    [0, '#d6b48b'],
    [1, '#b98f62'],
  ]);
  const box = '<path d="M220 300l230-70 250 80-230 84Z"/>';
  return [
    shadow('<path d="M210 470l250 90 260-96-20-60-480-20Z"/>', 18, 0.5, 14, 8),
    filled(card, (fill) => `<path d="M220 300l250 94v150l-250-92Z" ${fill}/>`),
    '<path d="M470 394l230-84v146l-230 88Z" fill="#a47c52"/>',
    shadow('<path d="M220 300l250 94v58l-262-98ZM470 394l230-84 12 54-242 88Z"/>', 5, 0.4, 0, 5),
    '<path d="M220 300l250 94v58l-262-98Z" fill="#d9b88f"/>',
    '<path d="M470 394l230-84 12 54-242 88Z" fill="#bd9364"/>',
    `<g fill="#6d4f33">${box}</g>`,
    '<path d="M240 298l210-62 230 76-212 74Z" fill="#f6efe5"/>',
    '<path d="M220 300l-74-58 226-66 78 54ZM700 310l70-62-228-70-92 52Z" fill="#dfc09a"/>',
    closedBook({
      pose: { x: 462, y: 318, turn: 17, tilt: 0.42 },
      width: 210,
      height: 250,
      thickness: 9,
      color: '#1d5b52',
      picture: 'family',
      framed: true,
    }),
  ].join('');
}

/** Shows the strip that the cutter takes away. Drawn without ground: it lies on a dark overlay. */
function trimmedPage(width: number, height: number, content: string, fold = false): string {
  const cut = 16;
  const inner = `<rect x="${cut}" y="${cut}" width="${width - 2 * cut}" height="${height - 2 * cut}"`;
  const strip = `M0 0h${width}v${height}h${-width}ZM${cut} ${cut}v${height - 2 * cut}h${width - 2 * cut}v${2 * cut - height}Z`;
  const middle = fold
    ? `<path d="M${width / 2} 0v${height}" stroke="#2a1e15" stroke-opacity=".35" stroke-width="3"/>`
    : '';
  const scissors = `<g transform="translate(${width - 74} ${cut})" fill="none" stroke="#e8875b" stroke-width="3.4" stroke-linecap="round"><circle cx="30" cy="-9" r="6.5" fill="#faf8f5"/><circle cx="30" cy="9" r="6.5" fill="#faf8f5"/><path d="M24-6L-8 8M24 6L-8-8"/></g>`;
  return picture(
    width + 40,
    height + 40,
    group(
      'translate(20 20)',
      `<rect width="${width}" height="${height}" fill="#fdfbf7"/>${content}${middle}<path d="${strip}" fill="#faf8f5" opacity=".55"/>${inner} fill="none" stroke="#e8875b" stroke-width="2.6" stroke-dasharray="10 7"/>${scissors}`,
    ),
  );
}

function raisedLettering(word: string, x: number, y: number, size: number): string {
  const gold = linear([
    [0, '#fdf0c0'],
    [0.45, '#dcae4c'],
    [0.55, '#b98527'],
    [1, '#f3d98f'],
  ]);
  const text = (dx: number, dy: number, paint: string) =>
    `<text x="${x + dx}" y="${y + dy}" font-family="Georgia, 'Times New Roman', serif" font-size="${size}" text-anchor="middle" letter-spacing="3" ${paint}>${word}</text>`;
  return [
    shadow(text(3, 4, ''), 2, 0.7),
    text(-1.2, -1.4, 'fill="#fff8dc"'),
    text(1.2, 1.6, 'fill="#7d5a2a"'),
    filled(gold, (fill) => text(0, 0, fill)),
  ].join('');
}

const bareFrame = (name: PhotoName, width: number, height: number) =>
  picture(width, height, photo(name, { x: 0, y: 0, width, height }));

const closeUp = (colors: readonly [string, string], ...things: readonly string[]) =>
  picture(560, 350, backdrop({ width: 560, height: 350 }, ...colors) + things.join(''));

const bookCover = (width: number) =>
  closeUp(
    ['#2c6f64', '#123a36'],
    photo('lake', { x: width * 0.25, y: 46, width: width * 0.5, height: 150 }),
    raisedLettering('Album', width / 2, 286, 64),
  );

export const helpPictures: Pictures = {
  'mode-automatic': () =>
    onTable(
      cardSize,
      phone(170, 270, -8, 0.92),
      openBook({
        pose: { x: 540, y: 272, turn: -5, tilt: 0.84 },
        width: 190,
        height: 268,
        left: [{ name: 'beach', area: [0, 0, 1, 1] }],
        right: [
          { name: 'family', area: [0.08, 0.07, 0.84, 0.42] },
          { name: 'oldTown', area: [0.08, 0.52, 0.84, 0.41] },
        ],
      }),
    ),
  'mode-automatic-calendar': () =>
    onTable(
      cardSize,
      phone(170, 270, -8, 0.92),
      group(
        'translate(410 36) rotate(4)',
        wallCalendar({
          area: { x: 0, y: 0, width: 300, height: 424 },
          photos: [{ name: 'beach', area: { x: 20, y: 22, width: 260, height: 226 } }],
          month: monthOnPaper('classic-portrait', { x: 20, y: 258, width: 260, height: 146 }),
        }),
      ),
    ),
  'mode-manual': () => onPaper(cardSize, ['#e4ece6', '#bccfc5'], editor(spread())),
  'mode-manual-calendar': () => onPaper(cardSize, ['#e4ece6', '#bccfc5'], editor(calendarPage())),
  'mode-template': () =>
    onPaper(cardSize, ['#f6efe5', '#dfcfba'], group('translate(0 38)', designChoice())),
  'onboarding-1': () =>
    onPaper(
      slideSize,
      ['#e7eff1', '#bfd4da'],
      phone(450, 330, -5, 1.25),
      print({
        pose: { x: 190, y: 240, turn: -12, tilt: 0.9 },
        width: 210,
        height: 140,
        name: 'beach',
        border: 8,
      }),
      print({
        pose: { x: 730, y: 420, turn: 10, tilt: 0.9 },
        width: 210,
        height: 140,
        name: 'poppy',
        border: 8,
      }),
    ),
  'onboarding-2': () =>
    onTable(
      slideSize,
      openBook({
        pose: { x: 450, y: 350, turn: -6, tilt: 0.84 },
        width: 270,
        height: 380,
        left: [{ name: 'lake', area: [0, 0, 1, 1], focus: 0.3 }],
        right: [
          { name: 'family', area: [0.09, 0.07, 0.82, 0.44] },
          { name: 'forest', area: [0.09, 0.54, 0.39, 0.36] },
          { name: 'beach', area: [0.52, 0.54, 0.39, 0.36] },
        ],
      }),
    ),
  'onboarding-3': () =>
    onWall(
      slideSize,
      wallCalendar({
        area: { x: 290, y: 70, width: 340, height: 481 },
        photos: [{ name: 'sailing', area: { x: 22, y: 24, width: 296, height: 260 } }],
        month: monthOnPaper('classic-portrait', { x: 22, y: 295, width: 296, height: 166 }),
      }),
      plant(150, 646, 330),
    ),
  'onboarding-4': () => onPaper(slideSize, ['#f8e6db', '#eac5ad'], parcel()),
  'whats-new-1-15': () =>
    onPaper(
      cardSize,
      ['#e4ece6', '#bccfc5'],
      openBook({
        pose: { x: 330, y: 280, turn: -6, tilt: 0.84 },
        width: 185,
        height: 262,
        left: [{ name: 'poppy', area: [0, 0, 1, 1] }],
        right: [{ name: 'shore', area: [0.08, 0.2, 0.84, 0.5] }],
      }),
      phone(660, 270, 7, 0.86),
    ),
  'ftus-border-bleed-photobook': () =>
    trimmedPage(
      440,
      310,
      photo('lake', { x: 0, y: 0, width: 220, height: 310 }, 0.3) +
        photo('family', { x: 248, y: 70, width: 164, height: 170 }),
      true,
    ),
  'ftus-border-bleed-calendar': () =>
    trimmedPage(
      250,
      350,
      photo('sailing', { x: 0, y: 0, width: 250, height: 206 }) +
        monthOnPaper('classic-portrait', { x: 34, y: 218, width: 182, height: 102 }),
    ),
  'ftus-border-bleed-print': () =>
    trimmedPage(420, 300, photo('poppy', { x: 0, y: 0, width: 420, height: 300 })),
  ideal_classic_selection_square: () => bareFrame('family', 400, 400),
  ideal_classic_selection_classic: () => bareFrame('family', 480, 320),
  ideal_classic_selection_landscape: () => bareFrame('family', 600, 300),
  'raised-print-photobook-preview': () => bookCover(560),
  'raised-print-preview': () =>
    closeUp(['#fdfbf7', '#e9e1d6'], raisedLettering('Foto', 280, 200, 84)),
};
