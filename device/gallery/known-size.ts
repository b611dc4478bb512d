import type { Size } from './photo-copies';

export interface PhotoPart extends Size {
  readonly left: number;
  readonly top: number;
}

interface KnownPart extends PhotoPart {
  /** The photo's own pixels for each one that the project knows. */
  readonly scale: number;
}

/**
 * What a project shows of a photo that it knows by that size. Photos that were held upright once came
 * in with their sides exchanged: such a project keeps its pages as they are and shows the middle.
 */
export function knownPart(photo: Size, known: Size): KnownPart {
  const isExchanged = known.width === photo.height && known.height === photo.width;
  if (!isExchanged) return { left: 0, top: 0, ...sizeOf(photo, 1), scale: 1 };
  const scale = Math.min(photo.width / known.width, photo.height / known.height);
  const { width, height } = sizeOf(known, scale);
  const [left, top] = [(photo.width - width) / 2, (photo.height - height) / 2];
  return { left, top, width, height, scale };
}

const sizeOf = ({ width, height }: Size, scale: number): Size => ({
  width: width * scale,
  height: height * scale,
});
