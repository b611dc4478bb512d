import { clamp } from './geometry/geometry';

declare const percentageTag: unique symbol;

/** A number from 0 to 100. */
export type Percentage = number & { readonly [percentageTag]: true };

export interface Progress {
  readonly finished: number;
  readonly total: number;
  readonly percent: Percentage;
}

export function toPercent(value: number): Percentage {
  return value as Percentage;
}

export function progressOf(finished: number, total: number): Progress {
  const percent = total <= 0 ? 0 : (finished / total) * 100;
  return { finished, total, percent: toPercent(clamp(percent, 0, 100)) };
}
