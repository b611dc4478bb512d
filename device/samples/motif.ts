import type { Film } from './film';
import type { Frame, Picture } from './picture';

interface Exposure {
  readonly picture: Picture;
  readonly film: Film;
}

/** Takes one photo; the same motif always gives the same photo. */
export type Motif = (frame: Frame) => Exposure;
