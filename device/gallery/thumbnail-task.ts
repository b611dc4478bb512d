import type { Size } from './photo-copies';

/** A part of a picture to cut out, and the size it shall get. */
export interface ThumbnailTask {
  readonly path: string;
  readonly left: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
  readonly target: Size;
}
