import { computed } from '@angular/core';
import { Group } from 'konva/lib/Group';
import { drawFramedPicture } from '@/photos/crop/framed-picture';
import type { PhotoNode } from '../document/manual-mode-node';
import type { NodeComponent } from '../scene/scene-node';
import { themeColor } from '../scene/theme-color';
import { designedBorder } from './designed-border';
import { borderOfEmptyFrame, EmptyFrame } from './empty-frame';
import { frameShape } from './frame-shape';

interface PhotoPlaceOptions {
  /** Otherwise the place is a plain area. */
  readonly showsIcon: boolean;
}

/** These pictures stand beside those that the shop has of its layouts. */
const PLAIN_COLOR = '#d5dbdd';

/** Small pictures lose thinner lines. */
const OUTLINE_WIDTH = 0.8;

/** In pictures of designs: a frame for any photo, whether it has one or not. */
export const photoPlaceComponent =
  ({ showsIcon }: PhotoPlaceOptions): NodeComponent<PhotoNode> =>
  (sceneNode) => {
    const { group, node } = sceneNode;
    const missing = showsIcon ? themeColor('--color-surface') : PLAIN_COLOR;
    const framed = new Group();
    framed.add(
      frameShape(group, (context, frame) => {
        const { borderStyle } = node().custom;
        const border = showsIcon ? borderOfEmptyFrame(borderStyle, OUTLINE_WIDTH) : borderStyle;
        drawFramedPicture(context, { frame, border, missing });
      }),
    );
    group.add(framed);
    const border = designedBorder(
      sceneNode,
      framed,
      computed(() => node().custom),
    );
    if (showsIcon) new EmptyFrame(sceneNode).show(true);
    return { draw: () => border.update() };
  };
