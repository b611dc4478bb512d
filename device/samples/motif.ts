import type { Film } from './film';
import type { Picture } from './picture';

export interface Frame {
  readonly width: number;
  readonly height: number;
}

export interface Exposure {
  readonly picture: Picture;
  readonly film: Film;
}

/** Takes one photo; the same motif always gives the same photo. */
export type Motif = (frame: Frame) => Exposure | ImageData;
