import { Group } from 'konva/lib/Group';
import type { Shape } from 'konva/lib/Shape';
import { Image } from 'konva/lib/shapes/Image';
import { Rect } from 'konva/lib/shapes/Rect';
import {
  clamp,
  isInRange,
  type Point,
  range,
  type Size,
  type XywhRect,
} from '@/core/geometry/geometry';
import { insetRect } from '@/core/geometry/rectangles';
import { isTextNode } from '../../document/node-kinds';
import { canvasIcons } from '../../scene/canvas-icons';
import { passClicksOn } from '../../scene/overlay-layer';
import type { SceneNode } from '../../scene/scene-node';
import { themeColor } from '../../scene/theme-color';
import { HAS_THUMBS, TARGET_SIZE } from '../target-size';
import type { Side } from './placement';

/** Corners lie above the middles of the sides. */
const SIDES: readonly Side[] = [
  { x: 0, y: -1 },
  { x: 1, y: 0 },
  { x: 0, y: 1 },
  { x: -1, y: 0 },
  { x: -1, y: -1 },
  { x: 1, y: -1 },
  { x: 1, y: 1 },
  { x: -1, y: 1 },
];
const LINE_WIDTH = 3;
/** A mouse needs less to be seen, and hides less. */
const HANDLE_SIZE = HAS_THUMBS ? 20 : 14;
const SMALLEST_HANDLE = 10;
/** Handles lie so far apart that what is lower or narrower can still be seen between them. */
const SHORTEST_SIDE = 2.2 * HANDLE_SIZE;
const TURN_HANDLE_DISTANCE = 30;
/** On shorter sides the handles of the corners would lie on the one between them. */
const SHORTEST_WITH_MIDDLE = 3 * HANDLE_SIZE;
/** On shorter ones it would leave no room to drag the node itself. */
const SHORTEST_WITH_TURN_HANDLE = 5 * TURN_HANDLE_DISTANCE;
const RESIZE_CURSORS = ['ew-resize', 'nwse-resize', 'ns-resize', 'nesw-resize'];

/** What may be done with all that is selected. */
export interface FrameAbilities {
  readonly canResize: boolean;
  readonly canTurn: boolean;
  readonly isAlone: boolean;
}

/** The frame around a selected node, with its handles. All lengths are pixels of the screen. */
export class HandleFrame extends Group {
  readonly handles: readonly { readonly side: Side; readonly shape: Shape }[];
  readonly turnHandle = new Image({ image: undefined, visible: false });

  private turnHandleY = 0;
  private readonly border = new Rect({
    stroke: themeColor('--color-primary'),
    strokeWidth: LINE_WIDTH,
    listening: false,
  });

  constructor(
    private readonly sceneNode: SceneNode,
    readonly abilities: FrameAbilities,
    /** On the canvas. */
    private readonly roomForHandles: () => XywhRect,
  ) {
    super();
    const { canResize, canTurn } = abilities;
    this.handles = (canResize ? SIDES : []).map((side) => ({ side, shape: this.handleAt(side) }));
    this.add(this.border, ...this.handles.map(({ shape }) => shape), this.turnHandle);
    passClicksOn(this, sceneNode.scene);
    if (canTurn) void this.showTurnHandle();
  }

  /** Lies around the node wherever that is now, and around a small one at some distance. */
  follow(): void {
    const { group } = this.sceneNode;
    const transform = group.getAbsoluteTransform();
    const { rotation, scaleX, scaleY } = transform.decompose();
    const center = transform.point({ x: group.width() / 2, y: group.height() / 2 });
    const [width, height] = [group.width() * scaleX, group.height() * scaleY];
    // Handles of many small nodes would hide all of them.
    const hasHandles = this.abilities.isAlone || Math.max(width, height) >= SHORTEST_SIDE;
    const shortest = hasHandles ? SHORTEST_SIDE : 0;
    const size = { width: Math.max(shortest, width), height: Math.max(shortest, height) };
    this.setAttrs({ ...center, ...size, offsetX: size.width / 2, offsetY: size.height / 2 });
    this.rotation(rotation);
    this.drawBorder({ width, height });
    const handle = clamp(Math.min(width, height) / 5, SMALLEST_HANDLE, HANDLE_SIZE);
    for (const { side, shape } of this.handles) {
      shape.setAttrs({ width: handle, height: handle, cornerRadius: handle / 2 });
      shape.offset({ x: handle / 2, y: handle / 2 });
      shape.position({ x: ((side.x + 1) / 2) * size.width, y: ((side.y + 1) / 2) * size.height });
      shape.visible(hasHandles && this.hasRoomFor(side, size));
    }
    if (!this.turnHandle.isDragging()) this.turnHandleY = this.findTurnHandleY(size);
    this.turnHandle.position({ x: size.width / 2, y: this.turnHandleY });
    this.turnHandle.visible(hasHandles && this.turnHandle.image() !== undefined);
  }

  /** A text is made wider for its lines; what else is small keeps its shape. */
  private hasRoomFor({ x, y }: Side, { width, height }: Size): boolean {
    const isRoomy = (length: number) => length >= SHORTEST_WITH_MIDDLE;
    if (isTextNode(this.sceneNode.node())) {
      return !x || !y || (isRoomy(width) && isRoomy(height));
    }
    return (!!x || isRoomy(width)) && (!!y || isRoomy(height));
  }

  /** Shows what the node really covers, and hides nothing of it, however small it is. */
  private drawBorder({ width, height }: Size): void {
    const [outerWidth, outerHeight] = [width + LINE_WIDTH, height + LINE_WIDTH];
    this.border.size({ width: outerWidth, height: outerHeight });
    this.border.position({
      x: (this.width() - outerWidth) / 2,
      y: (this.height() - outerHeight) / 2,
    });
  }

  private findTurnHandleY({ width, height }: Size): number {
    const above = -TURN_HANDLE_DISTANCE;
    const below = height + TURN_HANDLE_DISTANCE;
    const inside = height >= SHORTEST_WITH_TURN_HANDLE ? [TURN_HANDLE_DISTANCE] : [];
    const room = insetRect(this.roomForHandles(), this.turnHandle.height() / 2);
    const hasRoom = (y: number) => contains(room, this.getTransform().point({ x: width / 2, y }));
    return [above, below, ...inside].find(hasRoom) ?? above;
  }

  private handleAt(side: Side): Rect {
    const handle = new Rect({
      fill: themeColor('--color-surface'),
      stroke: themeColor('--color-primary'),
      strokeWidth: LINE_WIDTH,
      draggable: true,
      dragDistance: 0,
    });
    handle.hitFunc((context) => {
      const half = handle.width() / 2;
      const [left, right] = reach(side.x, this.width(), half);
      const [top, bottom] = reach(side.y, this.height(), half);
      context.beginPath();
      context.rect(left, top, right - left, bottom - top);
      context.closePath();
      context.fillShape(handle);
    });
    const angle = (Math.atan2(side.y, side.x) * 180) / Math.PI;
    this.showCursor(handle, () => resizeCursor(angle + this.rotation()));
    return handle;
  }

  private async showTurnHandle(): Promise<void> {
    const { icon, size } = await canvasIcons.rotateHandle();
    const offset = { x: size.width / 2, y: size.height / 2 };
    this.turnHandle.setAttrs({ image: icon, ...size, offset, draggable: true });
    this.showCursor(this.turnHandle, () => 'grab');
    this.getLayer()?.batchDraw();
  }

  private showCursor(handle: Shape, cursor: () => string): void {
    const show = (shown: string) => {
      const stage = this.getStage();
      if (stage) stage.content.style.cursor = shown;
    };
    handle.on('mouseenter', () => show(cursor()));
    handle.on('mouseleave', () => show(''));
  }
}

/** A handle reaches outwards where the node is small, so that this can still be dragged itself. */
function reach(side: Side['x'], length: number, half: number): readonly [from: number, to: number] {
  const inwards = clamp(length / 4, half / 2, TARGET_SIZE / 2);
  const outwards = TARGET_SIZE - inwards;
  const [before, after] = {
    '-1': [outwards, inwards],
    '0': [TARGET_SIZE / 2, TARGET_SIZE / 2],
    '1': [inwards, outwards],
  }[`${side}`] as [number, number];
  return [half - before, half + after];
}

function contains({ x, y, width, height }: XywhRect, point: Point): boolean {
  return isInRange(point.x, range(x, x + width)) && isInRange(point.y, range(y, y + height));
}

function resizeCursor(angle: number): string {
  return RESIZE_CURSORS[(Math.round(angle / 45) + 8) % 4] ?? '';
}
