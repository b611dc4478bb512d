import type { Rect } from '../geometry/model.ts';
import { layoutSlot, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { centerBox } from '../geometry/rect.ts';

export interface TextLook {
  /** Digits or nothing: the same designs serve every language. */
  readonly text: string;
  readonly font: string;
  /** Pixels of the text layout, three in a millimetre. */
  readonly size: number;
  readonly color: string;
  readonly align: 'left' | 'center' | 'right';
}

export const plainText: TextLook = {
  text: '',
  font: 'lv-Roboto',
  size: 16,
  color: '#22282b',
  align: 'left',
};

export function photoSlot(id: string, area: Rect): LayoutSlot {
  return layoutSlot({ id, type: 'placeHolderProjectResource', mimeType: '' }, centerBox(area));
}

export const photoSlots = (id: string, areas: readonly Rect[]): readonly LayoutSlot[] =>
  areas.map((area, index) => photoSlot(`${id}-photo-${index + 1}`, area));

export function textSlot(id: string, area: Rect, look: TextLook = plainText): LayoutSlot {
  const style = `font-size: ${look.size}px; font-family: ${look.font}; color: ${look.color}; line-height: 1.2`;
  const run = look.text ? `<span style="${style}">${look.text}</span>` : '';
  const resource = {
    id,
    type: 'richTextProjectResource',
    mimeType: 'image/png',
    content: `<p style="text-align: ${look.align}; ${style}">${run}</p>`,
    padding: { top: 0, right: 0, bottom: 0, left: 0 },
  };
  return layoutSlot(resource, centerBox(area));
}

export function clipartSlot(
  id: string,
  area: Rect,
  bundleId: string,
  customColors: readonly string[],
): LayoutSlot {
  const resource = {
    id,
    type: 'clipartProjectResource',
    mimeType: 'image/png',
    bundleId,
    customColors,
  };
  return layoutSlot(resource, centerBox(area));
}

/** One to four photos that fill an area: alone, one above the other, or a large one over two. */
export function arranged(area: Rect, count: 1 | 2 | 3 | 4, gap: number): readonly Rect[] {
  const { x, y, width, height } = area;
  const [half, column] = [(height - gap) / 2, (width - gap) / 2];
  const row = (top: number, rowHeight: number): readonly Rect[] => [
    { x, y: top, width: column, height: rowHeight },
    { x: x + column + gap, y: top, width: column, height: rowHeight },
  ];
  const [below, large] = [y + half + gap, height * 0.6];
  switch (count) {
    case 1:
      return [area];
    case 2:
      return [
        { x, y, width, height: half },
        { x, y: below, width, height: half },
      ];
    case 3:
      return [{ x, y, width, height: large }, ...row(y + large + gap, height - large - gap)];
    case 4:
      return [...row(y, half), ...row(below, half)];
  }
}
