import type { CenterBox, Edges, Rect, Size } from './model.ts';

export function rect(x: number, y: number, width: number, height: number): Rect {
  return { x, y, width, height };
}

export function fullRect({ width, height }: Size): Rect {
  return rect(0, 0, width, height);
}

/** A page as it is printed, before its edges are cut off. */
export function untrimmed({ trim, bleed }: { readonly trim: Size; readonly bleed: number }): Size {
  return { width: trim.width + 2 * bleed, height: trim.height + 2 * bleed };
}

export function centerBox({ x, y, width, height }: Rect): CenterBox {
  return { centerX: x + width / 2, centerY: y + height / 2, width, height };
}

export function inset({ x, y, width, height }: Rect, by: Edges): Rect {
  return rect(x + by.left, y + by.top, width - by.left - by.right, height - by.top - by.bottom);
}

export function edges(top: number, right: number, bottom: number, left: number): Edges {
  return { top, right, bottom, left };
}

export function allEdges(size: number): Edges {
  return edges(size, size, size, size);
}
