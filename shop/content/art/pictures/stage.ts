import type { Size } from '../../geometry/model.ts';
import { backdrop, oakTable, windowLight } from '../props/surfaces.ts';
import { picture } from '../svg.ts';

/** Product pictures are shown at 8 : 5, category cards much wider with their name at the left. */
export const productSize = { width: 960, height: 600 };
export const categorySize = { width: 1100, height: 520 };

export type Pictures = Readonly<Record<string, () => string>>;

const stage = ({ width, height }: Size, ...layers: readonly string[]): string =>
  picture(width, height, layers.join(''));

export const onTable = (size: Size, ...things: readonly string[]): string =>
  stage(
    size,
    oakTable(size),
    windowLight(size.width * 0.07, 40, size.height * 0.72, 0.5),
    ...things,
  );

export const onWall = (size: Size, ...things: readonly string[]): string =>
  stage(
    size,
    backdrop(size, '#f5efe6', '#e0d3c2'),
    windowLight(size.width * 0.06, 20, size.height * 0.72, 0.6),
    ...things,
  );

export const onPaper = (
  size: Size,
  colors: readonly [string, string],
  ...things: readonly string[]
): string =>
  stage(
    size,
    backdrop(size, ...colors),
    windowLight(size.width * 0.1, 10, size.height * 0.74, 0.4),
    ...things,
  );

/** A table before a wall, seen from the height of what stands on it. */
export const onSideboard = (size: Size, ...things: readonly string[]): string =>
  stage(
    size,
    backdrop(size, '#f1e9dd', '#dccfbd'),
    windowLight(size.width * 0.12, -10, size.height * 0.62, 0.6),
    oakTable(size, size.height * 0.62),
    `<rect y="${size.height * 0.62}" width="${size.width}" height="3" fill="#fff6e6" opacity=".6"/>`,
    ...things,
  );
