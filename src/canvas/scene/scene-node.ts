import {
  createEnvironmentInjector,
  effect,
  type EnvironmentInjector,
  linkedSignal,
  type Signal,
  signal,
} from '@angular/core';
import { isEqual } from 'es-toolkit';
import { scaleSize, type Size } from '@/core/geometry/geometry';
import { PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import { toLoadableSize } from '@/photos/crop/framed-picture';
import type { ManualModeNode } from '../document/manual-mode-node';
import { NodeGroup } from './node-group';
import type { Scene } from './scene';

const logger = createNamedLogger('SceneNode');

/** A node of whatever kind, and of whatever document. */
export type AnyNode = ManualModeNode<{ readonly type: string }>;

/**
 * Says how a kind of node is drawn. Called once for each node, where `inject`, `effect` and
 * `DestroyRef` work; they end with the node, and so does all that lies in its group.
 */
export type NodeComponent<Node extends AnyNode = AnyNode> = {
  // As a method, because then the component of one kind fits into a record of all.
  create(sceneNode: SceneNode<Node>): NodeDrawing<Node>;
}['create'];

export interface NodeDrawing<Node extends AnyNode = AnyNode> {
  /** Runs again when the node changes, or a signal that is read here. */
  draw(node: Node): void;
  /**
   * Draws quickly into the group as it is now, while the customer still pulls at it. `custom` is an
   * edit that the document doesn't hold yet.
   */
  renderPreview?(custom?: Node['custom']): void;
}

/** A node while a scene shows it. */
export class SceneNode<Node extends AnyNode = AnyNode> {
  readonly id: string;
  readonly type: string;
  readonly group;
  /** Its newest state in the document. */
  readonly node: Signal<Node>;
  /**
   * The size to load its picture for: the one on screen, as soon as a zoom has come to rest. Far from
   * the view it is that of a page which is not enlarged.
   */
  readonly pixelSize: Signal<Size<PX>>;

  private readonly state;
  private readonly injector: EnvironmentInjector;
  private drawing: NodeDrawing<Node> | undefined;

  constructor(
    readonly scene: Scene,
    node: Node,
    parent: EnvironmentInjector,
  ) {
    this.id = node.id;
    this.type = node.custom.type;
    this.group = new NodeGroup({ id: node.id });
    this.injector = createEnvironmentInjector([], parent);
    this.state = signal(node);
    this.node = this.state.asReadonly();
    this.pixelSize = this.followPixelSize();
    this.resetPlace();
  }

  /** To be called when the group lies where it belongs. */
  start(component: NodeComponent<Node>): void {
    this.injector.runInContext(() => {
      const drawing = component(this);
      this.drawing = drawing;
      effect(() => this.draw(drawing, this.node()));
      for (const { kinds, join } of this.scene.nodeTools) {
        if (kinds === 'all' || kinds.includes(this.type)) join(this);
      }
    });
  }

  update(node: Node): void {
    if (node === this.state()) return;
    this.state.set(node);
    this.resetPlace();
  }

  /** Puts the group where the document has it, for instance after a drag that changed nothing there. */
  resetPlace(): void {
    this.group.place(this.state().common);
  }

  renderPreview(custom?: Node['custom']): void {
    this.drawing?.renderPreview?.(custom);
    this.requestDraw();
  }

  /** Shows what was changed outside `draw`, with the next frame. */
  requestDraw(): void {
    this.group.requestDraw();
  }

  destroy(): void {
    this.injector.destroy();
    this.group.destroy();
  }

  /** One that fails does not keep the others from being drawn. */
  private draw(drawing: NodeDrawing<Node>, node: Node): void {
    try {
      drawing.draw(node);
    } catch (error) {
      logger.error('drawing failed', this.type, this.id, error);
    }
    this.requestDraw();
  }

  private followPixelSize(): Signal<Size<PX>> {
    return linkedSignal<Size, Size<PX>>({
      source: () => {
        this.scene.view();
        return { ...this.node().common.position };
      },
      computation: ({ width, height }, previous) => {
        const { stage } = this.scene;
        const isInView = this.group.isClientRectOnScreen();
        const isNear = this.group.isClientRectOnScreen({ x: stage.width(), y: stage.height() });
        if (previous && isNear && !isInView) return previous.value;
        const { x, y } = this.group.getAbsoluteScale();
        const zoom = isInView ? 1 : stage.scaleX();
        const size = { width: PX(width * Math.abs(x)), height: PX(height * Math.abs(y)) };
        return toLoadableSize(scaleSize(size, 1 / zoom), devicePixelRatio);
      },
      equal: isEqual,
    }).asReadonly();
  }
}
