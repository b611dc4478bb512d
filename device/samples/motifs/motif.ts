import type { Film } from '../darkroom/film';
import type { Frame, Picture } from '../darkroom/picture';

interface Exposure {
  readonly picture: Picture;
  readonly film: Film;
}

/** Takes one photo; the same motif always gives the same photo. */
export type Motif = (frame: Frame) => Exposure;
