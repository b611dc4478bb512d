import {
  blur,
  clipped,
  define,
  filled,
  filter,
  filtered,
  linear,
  polygon,
  radial,
  type Paint,
  type Stop,
} from '../svg.ts';
import { below, ridgeLine } from '../ridge.ts';

/** Every photograph is painted on a canvas of this size. */
export const photoWidth = 300;
export const photoHeight = 200;

const whole = `width="${photoWidth}" height="${photoHeight}"`;

export function sky(colors: readonly Stop[], to = photoHeight): string {
  return filled(linear(colors), (fill) => `<rect width="${photoWidth}" height="${to}" ${fill}/>`);
}

export function glow(x: number, y: number, radius: number, color: string, strength = 1): string {
  const light = radial([
    [0, color, strength],
    [0.35, color, strength * 0.45],
    [1, color, 0],
  ]);
  return filled(light, (fill) => `<circle cx="${x}" cy="${y}" r="${radius}" ${fill}/>`);
}

/** Clouds are noise, stretched flat towards the horizon and cut off where it is thin. */
export function clouds(
  seed: number,
  color: readonly [number, number, number],
  cover: number,
  area: { readonly y: number; readonly height: number },
  stretch: readonly [number, number] = [0.008, 0.028],
): string {
  const [red, green, blue] = color.map((value) => (value / 255).toFixed(2));
  const noise = filter(
    `<feTurbulence type="fractalNoise" baseFrequency="${stretch.join(' ')}" numOctaves="5" seed="${seed}"/>` +
      `<feColorMatrix values="0 0 0 0 ${red} 0 0 0 0 ${green} 0 0 0 0 ${blue} 3.4 0 0 0 ${(cover - 2.1).toFixed(2)}"/>`,
    'x="0" y="0" width="100%" height="100%"',
  );
  const fade = linear([
    [0, '#fff', 1],
    [0.75, '#fff', 0.8],
    [1, '#fff', 0],
  ]);
  const shape = `<rect y="${area.y}" width="${photoWidth}" height="${area.height}"`;
  const mask = define((id) => `<mask id="${id}">${shape} fill="${fade.url}"/></mask>`);
  return `${fade.defs}${mask.defs}${noise.defs}<g mask="url(#${mask.id})">${shape} filter="${noise.url}"/></g>`;
}

interface Mountains {
  readonly seed: number;
  readonly base: number;
  readonly rise: number;
  readonly roughness?: number;
  readonly peak?: number;
  readonly colors: readonly [top: string, foot: string];
}

export function mountains({ seed, base, rise, roughness = 0.8, peak, colors }: Mountains): string {
  const line = ridgeLine({ seed, width: photoWidth, base, rise, roughness, peak });
  const [top, foot] = colors;
  const paint = linear([
    [0, top],
    [1, foot],
  ]);
  return filled(paint, (fill) => polygon(below(line, base + 30), fill));
}

/** A mirror image broken up by small waves. */
export function reflection(content: string, surface: number, strength = 0.8, ripple = 7): string {
  const waves = filter(
    `<feTurbulence type="fractalNoise" baseFrequency="0.012 0.16" numOctaves="3" seed="4" result="n"/>` +
      `<feDisplacementMap in="SourceGraphic" in2="n" scale="${ripple}" xChannelSelector="R" yChannelSelector="G"/>` +
      '<feGaussianBlur stdDeviation="0.9 0.3"/>',
    'x="0" y="0" width="100%" height="100%"',
  );
  const water = `<rect y="${surface}" width="${photoWidth}" height="${photoHeight - surface}"/>`;
  const mirrored = `<g transform="matrix(1 0 0 -1 0 ${2 * surface})">${content}</g>`;
  return clipped(water, filtered(waves, mirrored, `opacity="${strength}"`));
}

/** Sunlight or dark on moving water. */
export function glitter(seed: number, top: number, color: string, density: number): string {
  const sparkle = filter(
    `<feTurbulence type="fractalNoise" baseFrequency="0.04 0.42" numOctaves="4" seed="${seed}"/>` +
      `<feColorMatrix values="0 0 0 0 1 0 0 0 0 1 0 0 0 0 1 0 5 0 0 ${(density - 3.1).toFixed(2)}"/>` +
      '<feGaussianBlur stdDeviation="0.5 0.2" result="n"/>' +
      `<feFlood flood-color="${color}"/><feComposite in2="n" operator="in"/>`,
    'x="0" y="0" width="100%" height="100%"',
  );
  return `${sparkle.defs}<rect y="${top}" width="${photoWidth}" height="${photoHeight - top}" filter="${sparkle.url}"/>`;
}

/** Grass, sand or needles: fine noise that keeps the colours under it. */
export function texture(
  seed: number,
  area: { readonly y: number; readonly height: number },
  frequency: string,
  strength: number,
): string {
  const grain = filter(
    `<feTurbulence type="fractalNoise" baseFrequency="${frequency}" numOctaves="3" seed="${seed}"/>` +
      `<feColorMatrix values="0 0 0 0 0 0 0 0 0 0 0 0 0 0 0 ${strength * 4} 0 0 0 ${-strength * 1.7}"/>`,
    'x="0" y="0" width="100%" height="100%"',
  );
  return `${grain.defs}<rect y="${area.y}" width="${photoWidth}" height="${area.height}" filter="${grain.url}"/>`;
}

export function soft(radius: number, content: string): string {
  return filtered(blur(radius), content);
}

/** The darker corners of a real lens, and a breath of warmth in the shadows. */
export function lens(darkness = 0.34): string {
  const vignette: Paint = radial(
    [
      [0.45, '#1b1410', 0],
      [1, '#1b1410', darkness],
    ],
    [0.5, 0.48, 0.75],
  );
  return `${filled(vignette, (fill) => `<rect ${whole} ${fill}/>`)}<rect ${whole} fill="#f4b98a" opacity=".05"/>`;
}
