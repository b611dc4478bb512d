import { linkedSignal } from '@angular/core';
import { Group } from 'konva/lib/Group';
import type { PhotoData, PhotoNode } from '../document/manual-mode-node';
import { isPlaceholderNode } from '../document/node-kinds';
import type { NodeComponent } from '../scene/scene-node';
import { designedBorder } from './designed-border';
import { EmptyFrame } from './empty-frame';
import { FramedPhoto, type PhotoOptions } from './framed-photo';

export interface PhotoComponentOptions extends PhotoOptions {
  /** Whether empty frames are seen. */
  readonly showImagePlaceholders?: boolean | undefined;
}

const EMPTY_FRAME_OPACITY = 0.8;

/** A photo in its frame, or a frame that waits for one. */
export const photoComponent =
  (options: PhotoComponentOptions): NodeComponent<PhotoNode> =>
  (sceneNode) => {
    const { group, node } = sceneNode;
    /** With what the customer is about to change. */
    const shown = linkedSignal<PhotoData>(() => node().custom);
    const framed = new Group();
    const photo = new FramedPhoto(sceneNode, shown, options);
    framed.add(photo.shape);
    group.add(framed);
    const border = designedBorder(sceneNode, framed, shown);
    const emptyFrame = options.showImagePlaceholders ? new EmptyFrame(sceneNode) : undefined;
    return {
      draw(photoNode) {
        const isEmpty = isPlaceholderNode(photoNode);
        group.visible(!isEmpty || emptyFrame !== undefined);
        group.opacity(isEmpty ? EMPTY_FRAME_OPACITY : 1);
        emptyFrame?.show(isEmpty);
        border.update();
      },
      renderPreview(custom) {
        shown.set(custom ?? node().custom);
        photo.expectChanges();
      },
    };
  };
