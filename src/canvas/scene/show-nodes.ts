import { DestroyRef, effect, EnvironmentInjector, inject, untracked } from '@angular/core';
import type { Container } from 'konva/lib/Container';
import type { Node } from 'konva/lib/Node';
import { createNamedLogger } from '@/core/logger/logger';
import { NodeGroup, sortByZIndex } from './node-group';
import type { Scene } from './scene';
import { type AnyNode, SceneNode } from './scene-node';

const logger = createNamedLogger('Scene');

/**
 * Keeps these nodes in a layer or group, in the order of their `zIndex`. Signals that `nodes` reads
 * are followed.
 */
export function showNodes(
  scene: Scene,
  container: Container,
  nodes: () => readonly AnyNode[],
): void {
  const shown = new ShownNodes(scene, container, inject(EnvironmentInjector));
  effect(() => {
    const wanted = nodes();
    untracked(() => shown.update(wanted));
  });
  inject(DestroyRef).onDestroy(() => shown.update([]));
}

class ShownNodes {
  private readonly shown = new Map<string, SceneNode>();

  constructor(
    private readonly scene: Scene,
    private readonly container: Container,
    private readonly injector: EnvironmentInjector,
  ) {}

  update(nodes: readonly AnyNode[]): void {
    const kinds = new Map(nodes.map(({ id, custom }) => [id, custom.type]));
    const gone = [...this.shown.values()].filter(({ id, type }) => kinds.get(id) !== type);
    for (const sceneNode of gone) this.remove(sceneNode);
    for (const node of nodes) this.shown.get(node.id)?.update(node);
    const come = nodes.flatMap((node) => (this.shown.has(node.id) ? [] : (this.add(node) ?? [])));
    if (gone.length || come.length) this.scene.exchange(gone, come);
    sortByZIndex(this.container);
    if (this.container instanceof NodeGroup) this.container.requestDraw();
    else this.container.getLayer()?.batchDraw();
  }

  private remove(sceneNode: SceneNode): void {
    this.shown.delete(sceneNode.id);
    sceneNode.destroy();
  }

  private add(node: AnyNode): SceneNode | undefined {
    const component = this.scene.components[node.custom.type];
    if (!component || isInside(this.container, node.id)) {
      logger.warn(component ? 'a node lies on itself' : 'no component for this kind', node);
      return undefined;
    }
    const sceneNode = new SceneNode(this.scene, node, this.injector);
    this.shown.set(node.id, sceneNode);
    this.container.add(sceneNode.group);
    sceneNode.start(component);
    return sceneNode;
  }
}

function isInside(container: Container, nodeId: string): boolean {
  for (let each: Node | null = container; each; each = each.getParent()) {
    if (each.id() === nodeId) return true;
  }
  return false;
}
