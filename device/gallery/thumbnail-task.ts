import type { PhotoPart } from './known-size';
import type { Size } from './photo-copies';

/** A part of a picture to cut out, and the size it shall get. */
export interface ThumbnailTask extends PhotoPart {
  readonly path: string;
  readonly target: Size;
}
