import { once } from 'es-toolkit';
import {
  ArrowLeftRight,
  Crop,
  type IconNode,
  Image as ImageIcon,
  ImagePlus,
  RotateCw,
  TextSelect,
} from 'lucide';
import { loadImageElement } from '@/core/dom/images';
import type { Size } from '@/core/geometry/geometry';
import { iconAddress } from '@/ui/icons/line-icon';
import { themeColor } from './theme-color';

/** A picture for canvases; its size is the one on screen. */
export interface CanvasIcon {
  readonly icon: HTMLImageElement;
  readonly size: Size;
}

const PLACEHOLDER_SIZE = { width: 32, height: 36 };
const EMPTY_PAGE_SIZE = { width: 24, height: 24 };
const BADGE_SIZE = { width: 40, height: 40 };

/** Each is drawn when it is first needed. */
export const canvasIcons = {
  richTextPlaceholder: once(() =>
    canvasIcon(TextSelect, PLACEHOLDER_SIZE, themeColor('--color-line-strong')),
  ),
  emptyPage: once(() => canvasIcon(ImagePlus, EMPTY_PAGE_SIZE, themeColor('--color-line-strong'))),
  photoPlaceholder: once(() =>
    canvasIcon(ImageIcon, PLACEHOLDER_SIZE, themeColor('--color-line-strong')),
  ),
  rotateHandle: once(() => badge(RotateCw)),
  swapImages: once(() => badge(ArrowLeftRight)),
  moveImage: once(() => badge(Crop)),
};

/** On a disc, so that it is seen on every photo. */
function badge(drawing: IconNode): Promise<CanvasIcon> {
  const disc = { cx: 12, cy: 12, r: 11.5, 'stroke-width': 0.5 };
  const fill = themeColor('--color-surface');
  const transform = 'translate(5.4 5.4) scale(0.55)';
  const shapes = drawing.map<IconNode[number]>(([name, look]) => [name, { ...look, transform }]);
  const color = themeColor('--color-primary');
  return canvasIcon([['circle', { ...disc, fill }], ...shapes], BADGE_SIZE, color);
}

async function canvasIcon(drawing: IconNode, size: Size, stroke: string): Promise<CanvasIcon> {
  return { icon: await loadImageElement(iconAddress(drawing, { ...size, stroke })), size };
}
