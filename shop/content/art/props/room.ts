import type { Rect } from '../../geometry/model.ts';
import { photo } from '../photo.ts';
import type { PhotoName } from '../photographs/photographs.ts';
import { seededRandom } from '../random.ts';
import { blur, filled, filtered, linear, n } from '../svg.ts';
import { shadow } from './surfaces.ts';

/** As it is sold, without a frame: fixed to the wall with paper tape. */
export function poster(name: PhotoName, area: Rect): string {
  const { x, y, width, height } = area;
  const sheet = `<rect x="${x}" y="${y}" width="${width}" height="${height}"`;
  const waves = linear(
    [
      [0, '#ffffff', 0.1],
      [0.3, '#ffffff', 0],
      [0.75, '#2a1e15', 0],
      [1, '#2a1e15', 0.12],
    ],
    [0, 0, 1, 0.6],
  );
  const size = Math.max(26, width * 0.11);
  const tape = (left: number, turn: number) =>
    `<rect x="${n(left - size / 2)}" y="${n(y - size * 0.16)}" width="${n(size)}" height="${n(size * 0.34)}" fill="#e3d2b4" fill-opacity=".86" transform="rotate(${turn} ${n(left)} ${y})"/>`;
  return [
    shadow(`${sheet}/>`, 7, 0.34, 4, 7),
    shadow(`${sheet}/>`, 2, 0.34, 1, 2),
    photo(name, area),
    filled(waves, (fill) => `${sheet} ${fill}/>`),
    tape(x + width * 0.08, -38),
    tape(x + width * 0.92, 36),
  ].join('');
}

export function floor(width: number, top: number, bottom: number): string {
  const wood = linear([
    [0, '#b99a76'],
    [1, '#d8bd99'],
  ]);
  return [
    filled(wood, (fill) => `<rect y="${top}" width="${width}" height="${bottom - top}" ${fill}/>`),
    `<rect y="${top - 9}" width="${width}" height="9" fill="#fbf7f1"/><rect y="${top - 10}" width="${width}" height="1.4" fill="#d9cebf"/>`,
  ].join('');
}

/** A two-seater seen from the front; `y` is the floor it stands on. */
export function sofa(
  x: number,
  y: number,
  width: number,
  colors: readonly [light: string, dark: string] = ['#8fa7a0', '#5f7d76'],
): string {
  const height = width * 0.3;
  const cloth = linear([
    [0, colors[0]],
    [1, colors[1]],
  ]);
  const seat = linear([
    [0, colors[0]],
    [0.2, colors[0]],
    [1, colors[1]],
  ]);
  const arm = width * 0.085;
  const top = y - height - 12;
  const half = (width - 2 * arm) / 2;
  const cushion = (left: number) =>
    `<rect x="${n(left + 1.5)}" y="${n(top + height * 0.1)}" width="${n(half - 3)}" height="${n(height * 0.56)}" rx="13"/>`;
  const seats = (left: number) =>
    `<rect x="${n(left + 1)}" y="${n(top + height * 0.54)}" width="${n(half - 2)}" height="${n(height * 0.26)}" rx="9"/>`;
  const legs = [x + arm, x + width - arm - 6]
    .map((left) => `<path d="M${n(left)} ${n(y - 14)}h6l-1.4 14h-3.2Z" fill="#7a5637"/>`)
    .join('');
  return [
    shadow(`<rect x="${x - 6}" y="${y - 6}" width="${width + 20}" height="10" rx="5"/>`, 8, 0.5),
    legs,
    filled(
      cloth,
      (fill) =>
        `<g ${fill}><rect x="${n(x + 8)}" y="${n(top)}" width="${n(width - 16)}" height="${n(height * 0.9)}" rx="16"/>${cushion(x + arm)}${cushion(x + arm + half)}</g>`,
    ),
    filtered(
      blur(3),
      `<rect x="${n(x + arm)}" y="${n(top + height * 0.5)}" width="${n(2 * half)}" height="7" fill="#24352f" opacity=".55"/>`,
    ),
    filled(seat, (fill) => `<g ${fill}>${seats(x + arm)}${seats(x + arm + half)}</g>`),
    filled(
      cloth,
      (fill) =>
        `<g ${fill}><rect x="${x}" y="${n(top + height * 0.34)}" width="${n(arm)}" height="${n(height * 0.66)}" rx="12"/><rect x="${n(x + width - arm)}" y="${n(top + height * 0.34)}" width="${n(arm)}" height="${n(height * 0.66)}" rx="12"/><rect x="${n(x + 4)}" y="${n(top + height * 0.8)}" width="${n(width - 8)}" height="${n(height * 0.2)}" rx="7"/></g>`,
    ),
    `<path d="M${n(x + arm + half)} ${n(top + height * 0.13)}v${n(height * 0.66)}" stroke="#2f443d" stroke-opacity=".4"/>`,
  ].join('');
}

export function pillow(x: number, y: number, size: number, color: string, turn: number): string {
  const half = Math.round(size / 2);
  const light = linear(
    [
      [0, '#ffffff', 0.34],
      [0.5, '#ffffff', 0],
      [1, '#3a2a1c', 0.24],
    ],
    [0, 0, 1, 1],
  );
  const shape = `<path d="M${-half} ${-half}Q0 ${-half * 0.82} ${half} ${-half}Q${half * 0.84} 0 ${half} ${half}Q0 ${half * 0.86} ${-half} ${half}Q${-half * 0.84} 0 ${-half} ${-half}Z"`;
  return `<g transform="translate(${n(x)} ${n(y)}) rotate(${turn})">${shadow(`${shape}/>`, 4, 0.4, 3, 5)}${shape} fill="${color}"/>${filled(light, (fill) => `${shape} ${fill}/>`)}</g>`;
}

/** An olive tree in a clay pot. */
export function plant(x: number, y: number, height: number, seed = 3): string {
  const random = seededRandom(seed);
  const pot = height * 0.2;
  const crown = y - pot;
  const leaves: string[] = [];
  const stems = Array.from({ length: 7 }, (_, index) => {
    const bend = (index - 3) * height * 0.085 + (random() - 0.5) * 10;
    const tall = height * (0.55 + random() * 0.25) - Math.abs(index - 3) * height * 0.05;
    for (let step = 2; step < 12; step++) {
      const along = step / 11;
      const [left, top] = [x + bend * along ** 1.6, crown - tall * along];
      const side = step % 2 === 0 ? 1 : -1;
      const angle = -90 + side * (38 + random() * 30) + bend * 0.5;
      const color = ['#7f9577', '#5f7a62', '#93a685', '#4d6a55'][Math.floor(random() * 4)];
      leaves.push(
        `<ellipse cx="${n(height * 0.045)}" rx="${n(height * 0.045)}" ry="${n(height * 0.012)}" fill="${color}" transform="translate(${n(left)} ${n(top)}) rotate(${n(angle)})"/>`,
      );
    }
    return `M${n(x)} ${n(crown)}Q${n(x)} ${n(crown - tall * 0.5)} ${n(x + bend)} ${n(crown - tall)}`;
  });
  const clay = linear(
    [
      [0, '#d99a77'],
      [0.35, '#e8b394'],
      [1, '#a8674a'],
    ],
    [0, 0, 1, 0],
  );
  const wide = pot * 0.62;
  return [
    shadow(`<ellipse cx="${x}" cy="${y}" rx="${n(wide * 1.3)}" ry="5"/>`, 5, 0.5, 8, 0),
    `<path d="${stems.join('')}" fill="none" stroke="#7a6a4f" stroke-width="1.6"/>`,
    leaves.join(''),
    filled(
      clay,
      (fill) =>
        `<path d="M${n(x - wide)} ${n(y - pot)}h${n(2 * wide)}l${n(-wide * 0.24)} ${n(pot)}h${n(-wide * 1.52)}Z" ${fill}/>`,
    ),
    `<rect x="${n(x - wide * 1.06)}" y="${n(y - pot - 3)}" width="${n(wide * 2.12)}" height="${n(pot * 0.2)}" rx="1.5" fill="#dba17f"/>`,
  ].join('');
}

/** A glazed mug on a table, seen a little from above. */
export function mug(x: number, y: number): string {
  const glaze = linear(
    [
      [0, '#2c7568'],
      [0.3, '#3f8c7d'],
      [0.62, '#1d5b52'],
      [1, '#123a36'],
    ],
    [0, 0, 1, 0],
  );
  const handle = `M${x + 35} ${y - 62}q30-4 28 20t-32 22`;
  return [
    shadow(`<ellipse cx="${x + 6}" cy="${y - 2}" rx="42" ry="8"/>`, 5, 0.5, 8, 1),
    `<path d="${handle}" fill="none" stroke="#123a36" stroke-width="9"/>`,
    `<path d="${handle}" fill="none" stroke="#2a6b60" stroke-width="5"/>`,
    filled(
      glaze,
      (fill) =>
        `<path d="M${x - 37} ${y - 74}v56q2 18 37 18t37-18v-56Z" ${fill}/><ellipse cx="${x}" cy="${y - 74}" rx="37" ry="9" ${fill}/>`,
    ),
    `<ellipse cx="${x}" cy="${y - 73.5}" rx="33" ry="7" fill="#0e2c29"/><ellipse cx="${x}" cy="${y - 71}" rx="29" ry="5" fill="#4a2f1d"/>`,
  ].join('');
}
