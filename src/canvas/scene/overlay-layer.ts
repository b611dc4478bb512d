import { Layer } from 'konva/lib/Layer';
import type { KonvaEventObject, Node } from 'konva/lib/Node';
import { Transform } from 'konva/lib/Util';
import type { Scene } from './scene';

/**
 * For what lies over the page and keeps its size on screen however far that is enlarged. It is
 * drawn with each frame of the nodes, so that nothing trails behind them; what follows a node finds
 * its place in `beforeDraw`.
 */
export class OverlayLayer extends Layer {
  override getAbsoluteTransform(): Transform {
    return new Transform();
  }
}

/** The one that all tools of a scene share. */
export function overlayOf({ stage, layer }: Scene): OverlayLayer {
  const existing = stage.getLayers().find((each) => each instanceof OverlayLayer);
  if (existing) return existing;
  const overlay = new OverlayLayer();
  stage.add(overlay);
  layer.on('draw', () => overlay.draw());
  return overlay;
}

/** Around a handle customers see only nodes, and mean them unless they drag it. */
export function passClicksOn(handle: Node, { stage, layer }: Scene): void {
  handle.on('click tap contextmenu wheel', (event: KonvaEventObject<Event>) => {
    event.cancelBubble = true;
    const pointer = stage.getPointerPosition();
    const shape = pointer && layer.getIntersection(pointer);
    shape?.fire(event.type, { evt: event.evt }, true);
  });
}
