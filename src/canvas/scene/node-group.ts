import { Group } from 'konva/lib/Group';
import type { Container } from 'konva/lib/Container';
import type { NodeCommon } from '../document/manual-mode-node';

/** The attribute by which siblings are ordered; Konva keeps `zIndex` for the place in its own list. */
export const Z_INDEX = 'superDuperSpecialZIndex';

/** What a node draws in: its origin is the node's top left corner, and it turns about the centre. */
export class NodeGroup extends Group {
  /** Only the node's own box, so that markers and guides outside don't count when it is aligned. */
  override getClientRect(config: Parameters<Group['getClientRect']>[0] = {}) {
    const box = { x: 0, y: 0, width: this.width(), height: this.height() };
    return config.skipTransform ? box : this._transformedRect(box, config.relativeTo);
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
}

/** Equal ones keep their order; what has no attribute lies below all others. */
export function sortByZIndex(container: Container): void {
  const zIndex = (child: { getAttr(name: string): unknown }) =>
    Number(child.getAttr(Z_INDEX) ?? Number.MIN_SAFE_INTEGER);
  container.children.sort((a, b) => zIndex(a) - zIndex(b));
  container._setChildrenIndices();
}
