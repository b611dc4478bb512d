import { Image } from 'konva/lib/shapes/Image';
import type { Size } from '@/core/geometry/geometry';
import { type Border, BorderType } from '@/model/image-placement';
import { canvasIcons } from '../scene/canvas-icons';
import { drawWhenLoaded } from '../scene/draw-when-loaded';
import type { SceneNode } from '../scene/scene-node';
import { themeColor } from '../scene/theme-color';

const OUTLINE_WIDTH = 0.4;

/** Without a border of its own an empty frame gets a thin one, so that it is found. */
export function borderOfEmptyFrame(border: Border, width = OUTLINE_WIDTH): Border {
  if (border.type !== BorderType.NONE) return border;
  return { type: BorderType.SIMPLE, width, color: themeColor('--color-line-strong') };
}

/** The sign in the middle of a frame that waits for a photo. */
export class EmptyFrame {
  private readonly image = new Image({ image: undefined, visible: false, listening: false });

  constructor(sceneNode: Pick<SceneNode, 'group' | 'scene' | 'requestDraw'>) {
    const { group } = sceneNode;
    group.add(this.image);
    group.on('widthChange heightChange', () => this.place(group.size()));
    drawWhenLoaded(sceneNode, {
      request: () => 'icon',
      load: canvasIcons.photoPlaceholder,
      show: ({ icon }) => {
        this.image.image(icon);
        this.place(group.size());
      },
    });
  }

  show(isShown: boolean): void {
    this.image.visible(isShown);
  }

  private place({ width, height }: Size): void {
    const side = Math.min(width / 4, height / 2);
    const corner = { x: (width - side) / 2, y: (height - side) / 2 };
    this.image.size({ width: side, height: side });
    this.image.position(corner);
  }
}
