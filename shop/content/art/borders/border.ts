import type { Size } from '../../geometry/model.ts';

/** A photo in its frame. Both are stretched over the photo. */
export interface Border {
  /** Lies over the photo. */
  readonly drawing: string;
  /** The photo is seen only where this is opaque. */
  readonly mask: string;
}

export type DrawBorder = (size: Size) => Border;

export const whole = '<rect width="100%" height="100%"/>';

/** Ends under the frame, or the photo would shine through at the edges of turned ones. */
export const underFrame = '<rect x="2%" y="2%" width="96%" height="96%"/>';

/** A rectangle that is as far from every side. */
export const inside = ({ width, height }: Size, distance: number): string =>
  `M${distance} ${distance}V${height - distance}H${width - distance}V${distance}Z`;

export const stroked = (path: string, color: string, strength: number, more = ''): string =>
  `<path d="${path}" fill="none" stroke="${color}" stroke-width="${strength}" ${more}/>`;
