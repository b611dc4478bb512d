import type { Size } from '@/core/geometry/geometry';
import { requireNumber } from './grid-elements';

/** The grid of a month, ready to be shown at any size. */
export interface FilledGrid extends Size {
  /** As it stands in an address. */
  readonly markup: string;
}

export function toFilledGrid(svg: SVGElement): FilledGrid {
  return {
    width: requireNumber(svg, 'width'),
    height: requireNumber(svg, 'height'),
    markup: encodeURIComponent(new XMLSerializer().serializeToString(svg)),
  };
}

/** The whole grid in the middle of a picture of the given size, drawn anew for every size. */
export function addressOfGrid(grid: FilledGrid, { width, height }: Size): string {
  const viewBox = `0 0 ${grid.width} ${grid.height}`;
  const frame = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${viewBox}">`;
  return `data:image/svg+xml,${encodeURIComponent(frame)}${grid.markup}%3C/svg%3E`;
}
