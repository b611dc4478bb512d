import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Rect } from '../geometry/model.ts';
import type { PhotoName } from './photographs/photographs.ts';
import { define, n } from './svg.ts';

/** Every photograph has the proportions of 3 : 2. */
const photoWidth = 300;
const photoHeight = 200;

/** Frames up to this width show the small copy of a photograph. */
const smallFrame = 150;

const addresses = new Map<string, string>();

function addressOf(file: string): string {
  const known = addresses.get(file);
  if (known) return known;
  const bytes = readFileSync(join(import.meta.dirname, 'photographs', `${file}.webp`));
  const address = `data:image/webp;base64,${bytes.toString('base64')}`;
  addresses.set(file, address);
  return address;
}

/** A photograph cut to the given frame; where the frame is narrower, `focus` says what stays in view. */
export function photo(name: PhotoName, { x, y, width, height }: Rect, focus = 0.5): string {
  const scale = Math.max(width / photoWidth, height / photoHeight);
  const address = addressOf(`${name}-${scale * photoWidth > smallFrame ? 'large' : 'small'}`);
  const image = define(
    (id) => `<image id="${id}" width="${photoWidth}" height="${photoHeight}" href="${address}"/>`,
  );
  const frame = define(
    (id) => `<clipPath id="${id}"><rect width="${n(width)}" height="${n(height)}"/></clipPath>`,
  );
  const left = (width - photoWidth * scale) * focus;
  const top = (height - photoHeight * scale) / 2;
  const place = `matrix(${scale.toFixed(3)} 0 0 ${scale.toFixed(3)} ${n(left)} ${n(top)})`;
  return `${image.defs}${frame.defs}<g transform="translate(${n(x)} ${n(y)})" clip-path="${frame.url}"><use href="#${image.id}" transform="${place}"/></g>`;
}
