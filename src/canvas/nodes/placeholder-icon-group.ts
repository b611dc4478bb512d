import { Group } from 'konva/lib/Group';
import { Image } from 'konva/lib/shapes/Image';
import { Rect } from 'konva/lib/shapes/Rect';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import type { CanvasIcon } from '../scene/canvas-icons';
import { themeColor } from '../scene/theme-color';

/** The part of the node that the icon may fill, and how large it gets in millimetres. */
const FILLED_PART = 0.8;
const LARGEST: Size = { width: 40, height: 45 };

/** Shows where there is an empty text: an outline with an icon in its middle. */
export class PlaceholderIconGroup extends Group {
  private readonly outline = new Rect({
    stroke: themeColor('--color-line-strong'),
    strokeWidth: 0.8,
    strokeScaleEnabled: false,
  });
  private readonly image: Image;

  constructor(private readonly icon: CanvasIcon) {
    super({ listening: false });
    this.image = new Image({ image: icon.icon });
    this.add(this.outline, this.image);
  }

  fill(size: Size): void {
    this.outline.size(size);
    const { width, height } = placeholderIconSize(this.icon.size, size);
    this.image.size({ width, height });
    this.image.position({ x: (size.width - width) / 2, y: (size.height - height) / 2 });
  }
}

function placeholderIconSize(icon: Size, node: Size): Size {
  const room = scaleSize(node, FILLED_PART);
  const { width, height } = new AspectRatio(icon).objectFitContain(room);
  return { width: Math.min(width, LARGEST.width), height: Math.min(height, LARGEST.height) };
}
