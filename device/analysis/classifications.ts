import type { XywhRect } from '@/core/geometry/geometry';
import type { Face } from './face-finder';
import {
  measureColourfulness,
  measureContrast,
  measureExposure,
  measureSharpness,
} from './measures';

export type ClassifierKind = 'aesthetic' | 'content' | 'face';

/** A classifier's answer: the share from 0 to 1, or the number, of each label, and where faces lie. */
export type Classification = Readonly<Record<string, number | readonly XywhRect[]>>;

export const classifyFaces = (faces: readonly Face[]): Classification => ({
  count: faces.length,
  largest: Math.min(1, Math.max(0, ...faces.map(({ width, height }) => width * height))),
  areas: faces.map(({ x, y, width, height }) => ({ x, y, width, height })),
});

/** What most people like in a photo before they look at its subject. */
export function classifyAesthetic(picture: ImageData): Classification {
  const sharp = (measureSharpness(picture) - 2.2) * 1.6;
  const light = 0.6 - 3 * Math.abs(measureExposure(picture) + 0.12);
  const colour = (measureColourfulness(picture) - 38) / 30;
  const contrast = (measureContrast(picture) - 0.18) * 6;
  return { good: 1 / (1 + Math.exp(-(sharp + light + colour + contrast) * 0.8)) };
}

export function classifyContent(picture: ImageData, faces: readonly Face[]): Classification {
  const { nature, paper, colourless } = colourShares(picture);
  const people = Math.min(1, faces.length * 0.6);
  return {
    people,
    landscape: Math.min(1, nature * 1.3) * (1 - people * 0.7),
    document: paper * smooth(0.85, 1, colourless),
  };
}

const smooth = (from: number, to: number, value: number): number =>
  Math.min(1, Math.max(0, (value - from) / (to - from)));

/** Sky, water and plants; white as paper; anything without colour. */
function colourShares({ data }: ImageData) {
  const points = data.length / 4;
  let nature = 0;
  let paper = 0;
  let colourless = 0;
  for (let point = 0; point < data.length; point += 4) {
    const red = data[point]!;
    const green = data[point + 1]!;
    const blue = data[point + 2]!;
    const vividness = Math.max(red, green, blue) - Math.min(red, green, blue);
    if (vividness > 20 && (green > red * 1.04 || blue > red * 1.12)) nature++;
    if (vividness <= 24) colourless++;
    if (vividness <= 24 && green > 222) paper++;
  }
  return { nature: nature / points, paper: paper / points, colourless: colourless / points };
}
