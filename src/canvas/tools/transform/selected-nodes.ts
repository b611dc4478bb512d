import { computed, linkedSignal, type Signal } from '@angular/core';
import type { Point } from '@/core/geometry/geometry';
import { arraysEqual } from '@/core/util/arrays';
import { inDrawingOrder } from '../../document/drawing-order';
import type { ModificationFlags, NodeCommon } from '../../document/manual-mode-node';
import { NodeGroup, sortByZIndex, Z_INDEX } from '../../scene/node-group';
import type { Scene } from '../../scene/scene';
import type { SceneNode } from '../../scene/scene-node';
import { type Placement, placementOf } from './placement';

export interface NodeTransform extends Placement {
  readonly nodeId: string;
}

export interface SelectedNodesOptions {
  readonly kinds: readonly string[];
  readonly selectedNodeIds: Signal<readonly string[]>;
  readonly isSelectionChangeAllowed: Signal<boolean>;
  /** Comes when customers pull at a node that isn't selected yet. */
  readonly onSelect: (nodeIds: readonly string[]) => void;
  /** Brings the new places into the document. Nodes that it didn't take over go back afterwards. */
  readonly onTransform: (changes: readonly NodeTransform[]) => Promise<void> | void;
}

/** Moves all that is selected as one. The document changes once, at the end. */
export class SelectedNodes {
  /** Ahead of the document while that takes over what was selected by a drag. */
  private readonly ids = linkedSignal(() => this.options.selectedNodeIds());
  readonly nodes = computed(() => this.findNodes(this.ids()), { equal: arraysEqual });
  readonly areMovable = computed(() => allow(this.nodes(), 'movable'));
  readonly areRotatable = computed(() => allow(this.nodes(), 'rotatable'));

  private starts: ReadonlyMap<SceneNode, Placement> = new Map();
  /** The groups don't tell: an earlier change may just come back from the document. */
  private places: ReadonlyMap<SceneNode, Placement> = new Map();

  constructor(
    private readonly scene: Scene,
    private readonly options: SelectedNodesOptions,
  ) {}

  canSelect({ id, node }: SceneNode, isAdded: boolean): boolean {
    return (
      this.options.isSelectionChangeAllowed() &&
      node().common.selectable &&
      allow(this.findNodes(this.idsWith(id, isAdded)), 'movable')
    );
  }

  /** The screen hears of it with `tellSelection`. */
  select({ id }: SceneNode, isAdded: boolean): void {
    this.ids.set(this.idsWith(id, isAdded));
  }

  tellSelection(): void {
    if (this.ids() !== this.options.selectedNodeIds()) this.options.onSelect(this.ids());
  }

  begin(): readonly Placement[] {
    const nodes = this.nodes();
    this.starts = new Map(nodes.map((each) => [each, placementOf(each.group)]));
    this.places = this.starts;
    for (const { group } of nodes) group.isTransformed = true;
    return [...this.starts.values()];
  }

  /** A way on screen, in the millimetres of what the nodes lie on. */
  wayOnPage(way: Point): Point {
    const toPage = this.nodes()[0]?.group.getParent()?.getAbsoluteTransform().copy().invert();
    if (!toPage) return way;
    const [from, to] = [toPage.point({ x: 0, y: 0 }), toPage.point(way)];
    return { x: to.x - from.x, y: to.y - from.y };
  }

  isMoving(): boolean {
    return this.starts.size > 0;
  }

  /** Shows each node where it comes to from its place at the beginning. */
  show(change: (start: Placement) => Placement): void {
    this.places = new Map([...this.starts].map(([each, start]) => [each, change(start)]));
    for (const [sceneNode, placement] of this.places) place(sceneNode, placement);
    this.scene.layer.batchDraw();
  }

  async end(): Promise<void> {
    const changes = [...this.places].map(([{ id }, place]) => ({ nodeId: id, ...place }));
    const nodes = this.rest();
    try {
      await this.options.onTransform(changes);
    } finally {
      for (const sceneNode of nodes) this.putBack(sceneNode);
      this.scene.layer.batchDraw();
    }
  }

  giveUp(): void {
    this.show((start) => start);
    this.rest();
    this.ids.set(this.options.selectedNodeIds());
  }

  private rest(): readonly SceneNode[] {
    const nodes = [...this.starts.keys()];
    for (const { group } of nodes) group.isTransformed = false;
    this.scene.layer.batchDraw();
    this.starts = new Map();
    return nodes;
  }

  private putBack(sceneNode: SceneNode): void {
    if (sceneNode.group.isMoving()) return;
    place(sceneNode, (this.scene.nodes().get(sceneNode.id) ?? sceneNode.node()).common);
  }

  private idsWith(id: string, isAdded: boolean): readonly string[] {
    return isAdded ? [...this.ids(), id] : [id];
  }

  private findNodes(ids: readonly string[]): SceneNode[] {
    const sceneNodes = this.scene.sceneNodes();
    return ids
      .flatMap((id) => sceneNodes.get(id) ?? [])
      .filter(({ type }) => this.options.kinds.includes(type));
  }
}

function allow(nodes: readonly SceneNode[], flag: keyof ModificationFlags): boolean {
  return nodes.length > 0 && nodes.every((each) => each.node().common.modificationFlags[flag]);
}

/** The pointer in the millimetres of what the node lies on. */
export function pointerAround({ group }: SceneNode): Point {
  return group.getParent()?.getRelativePointerPosition() ?? { x: 0, y: 0 };
}

function place(sceneNode: SceneNode, { position, rotation }: Placement): void {
  const { group } = sceneNode;
  const { width, height } = group.size();
  const zIndex = group.getAttr(Z_INDEX);
  group.place(inOrder(sceneNode, { position, rotation }));
  const parent = group.getParent();
  if (parent instanceof NodeGroup && group.getAttr(Z_INDEX) !== zIndex) {
    sortByZIndex(parent);
    parent.requestDraw();
  }
  if (position.width !== width || position.height !== height) sceneNode.renderPreview();
}

/** A sticker is seen over the month already while it is brought there. */
function inOrder({ id, scene, group, node }: SceneNode, placement: Placement): NodeCommon {
  const kept = scene.nodes().get(id) ?? node();
  const moved = { ...kept, common: { ...kept.common, ...placement } };
  const months = [...scene.sceneNodes().values()]
    .filter((each) => each.group.isTouchedLast && each.group.parent === group.parent)
    .map((each) => each.node());
  const [ordered = moved] = inDrawingOrder([moved, ...months]);
  return ordered.common;
}
