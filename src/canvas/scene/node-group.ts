import { partition } from 'es-toolkit';
import { HitCanvas, type SceneCanvas } from 'konva/lib/Canvas';
import type { Container } from 'konva/lib/Container';
import { Group } from 'konva/lib/Group';
import type { Node } from 'konva/lib/Node';
import { clamp, type Point } from '@/core/geometry/geometry';
import type { NodeCommon } from '../document/manual-mode-node';
import { StillPictures } from './still-pictures';

/** The attribute by which siblings are ordered; Konva keeps `zIndex` for the place in its own list. */
export const Z_INDEX = 'nodeZIndex';

/** What a node draws in: its origin is the node's top left corner, and it turns about the centre. */
export class NodeGroup extends Group {
  /** To be set while a handle or a pinch changes the group with every frame; drags are noticed. */
  isTransformed = false;
  /** For what always lies in front, such as the grid of a month: of what it covers, only backgrounds can't be touched. */
  isTouchedLast = false;

  private readonly stillPictures = new StillPictures();

  /** Only the node's own box, so that markers and guides outside don't count when it is aligned. */
  override getClientRect(config: Parameters<Group['getClientRect']>[0] = {}) {
    const box = { x: 0, y: 0, width: this.width(), height: this.height() };
    return config.skipTransform ? box : this._transformedRect(box, config.relativeTo);
  }

  /** From a point of the stage, and zero where it lies under that. */
  distanceTo(point: Point): number {
    const { x, y } = this.getAbsoluteTransform().copy().invert().point(point);
    const scale = this.getAbsoluteScale();
    const [nearestX, nearestY] = [clamp(x, 0, this.width()), clamp(y, 0, this.height())];
    return Math.hypot((x - nearestX) * scale.x, (y - nearestY) * scale.y);
  }

  isMoving(): boolean {
    return this.isTransformed || this.isDragging();
  }

  /** Shows with the next frame what has changed inside, however often it is called. */
  requestDraw(): void {
    this.forgetPictures();
    this.getLayer()?.batchDraw();
  }

  override _drawChildNodes(method: string, canvas: SceneCanvas | HitCanvas, top?: Node): void {
    if (canvas instanceof HitCanvas) return this.drawTargets(canvas, top);
    const moving = this.children.filter((child) => child instanceof NodeGroup && child.isMoving());
    const isOnScreen = method === 'drawScene' && !top;
    if (isOnScreen && this.stillPictures.draw(this, canvas, moving)) return;
    super._drawChildNodes(method, canvas, top);
  }

  place({ position, rotation, zIndex }: NodeCommon): void {
    const { centerX, centerY, width, height } = position;
    const offset = { offsetX: width / 2, offsetY: height / 2 };
    this.setAttrs({
      x: centerX,
      y: centerY,
      width,
      height,
      ...offset,
      rotation,
      [Z_INDEX]: zIndex,
    });
  }

  /** A touch reaches what is drawn last. */
  private drawTargets(canvas: HitCanvas, top?: Node): void {
    const isBackground = (child: Node) => zIndexOf(child) === Number.MIN_SAFE_INTEGER;
    const isTouchedLast = (child: Node) => child instanceof NodeGroup && child.isTouchedLast;
    const [backgrounds, contents] = partition(this.children, isBackground);
    const [below, above] = partition(contents, isTouchedLast);
    for (const child of [...backgrounds, ...below, ...above]) child.drawHit(canvas, top);
  }

  private forgetPictures(): void {
    if (this.isMoving()) return;
    this.stillPictures.forget();
    const parent = this.getParent();
    if (parent instanceof NodeGroup) parent.forgetPictures();
  }
}

/** Equal ones keep their order; what has no attribute lies below all others. */
export function sortByZIndex(container: Container): void {
  container.children.sort((a, b) => zIndexOf(a) - zIndexOf(b));
  container._setChildrenIndices();
}

function zIndexOf(child: Node): number {
  return Number(child.getAttr(Z_INDEX) ?? Number.MIN_SAFE_INTEGER);
}
