import { limitToCanvas, newCanvas } from '../canvas';
import type { DecodedPhoto } from './decode-photo';

/** For each EXIF orientation where the photo's own right and down point to when it is upright. */
const directions: readonly (readonly [number, number, number, number])[] = [
  [1, 0, 0, 1],
  [-1, 0, 0, 1],
  [-1, 0, 0, -1],
  [1, 0, 0, -1],
  [0, 1, 1, 0],
  [0, 1, -1, 0],
  [0, -1, -1, 0],
  [0, -1, 1, 0],
];

/** Gives a whole photo the side up that its EXIF orientation names. */
export function turnUpright({ picture, size }: DecodedPhoto, orientation: number): DecodedPhoto {
  const { width, height } = size;
  const [a, b, c, d] = directions[orientation - 1] ?? [1, 0, 0, 1];
  const turned = a === 0 ? { width: height, height: width } : size;
  const drawn = limitToCanvas(turned);
  const context = newCanvas(drawn.width, drawn.height);
  // Whatever points left or up would lie outside.
  const left = (a < 0 ? width : 0) + (c < 0 ? height : 0);
  const top = (b < 0 ? width : 0) + (d < 0 ? height : 0);
  context.scale(drawn.width / turned.width, drawn.height / turned.height);
  context.transform(a, b, c, d, left, top);
  context.drawImage(picture, 0, 0);
  picture.close();
  return { picture: context.canvas.transferToImageBitmap(), size: turned };
}
