import { filled, linear, picture } from '../svg.ts';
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

const dotted = 'stroke="#b9b4ac" stroke-width=".35"';

export const choicePictures: Pictures = {
  'choice-portrait': () => formatIcon(46, 64),
  'choice-landscape': () => formatIcon(64, 46),
  'choice-square': () => formatIcon(56, 56),
  'choice-paper-matt': () => paperIcon(0),
  'choice-paper-silk': () => paperIcon(1),
  'page-element-postcard-back': () =>
    picture(
      148,
      105,
      `<path d="M74 10v85M82 58h56M82 69h56M82 80h56M82 91h36" ${dotted}/><rect x="118" y="10" width="20" height="24" fill="none" ${dotted}/>`,
    ),
};
