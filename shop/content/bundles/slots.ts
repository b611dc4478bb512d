import type { Rect } from '../geometry/model.ts';
import { layoutSlot, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { centerBox } from '../geometry/rect.ts';
import { filled } from './photo-rows.ts';

export interface TextLook {
  /** A word that all our languages share, or nothing: the same designs serve every customer. */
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

const evenRows = { 1: 'U', 2: 'W/W', 3: 'W/UU', 4: 'UU/UU' } as const;

const isLong = ({ width, height }: Rect): boolean =>
  Math.max(width, height) > 2 * Math.min(width, height);

/** One to four photos that fill an area. Two in one row of a long one would be mere slits. */
export const arranged = (area: Rect, count: keyof typeof evenRows): readonly Rect[] =>
  filled(area, count === 3 && isLong(area) ? 'W/W/W' : evenRows[count]);
