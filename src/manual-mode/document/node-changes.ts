import type {
  ManualModeNode,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import { userEditableAreaById } from '@/canvas/document/page-nodes';
import type { AnyNode } from '@/canvas/scene/scene-node';
import type { CenterRect } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import { RecordMap } from '@/core/state/record-map';
import { deepEqual } from '@/core/util/equality';

/** Nodes as the store keeps them, of which a changed copy costs next to nothing. */
export type NodeRecords = RecordMap<ManualModeNode>;

export function asNodeRecords(nodes: NodeMap): NodeRecords {
  return nodes instanceof RecordMap ? nodes : RecordMap.from(nodes);
}

/** Adds or replaces nodes, but puts none on a page. */
export function withNodes(nodes: NodeMap, changed: readonly ManualModeNode[]): NodeRecords {
  return asNodeRecords(nodes).with(changed.map((node) => [node.id, node]));
}

/** Nodes that a write has only copied stay the objects they were, and so does the whole map. */
export function withEqualNodesKept(previous: NodeRecords, next: NodeRecords): NodeRecords {
  const kept = next.changesSince(previous).replaced.flatMap((id) => {
    const node = previous.get(id);
    return node && deepEqual(node, next.get(id)) ? [node] : [];
  });
  const result = withNodes(next, kept);
  return result.equals(previous, (a, b) => a === b) ? previous : result;
}

export function placedAt<Node extends AnyNode>(node: Node, position: CenterRect<MM>): Node {
  return { ...node, common: { ...node.common, position } };
}

export function movedBy<Node extends AnyNode>(node: Node, x: number, y = 0): Node {
  const { position } = node.common;
  const centerX = MM(position.centerX + x);
  const centerY = MM(position.centerY + y);
  return placedAt(node, { ...position, centerX, centerY });
}

/** Takes nodes off their pages and out of the document. */
export function withoutNodes(nodes: NodeMap, ids: ReadonlySet<string>): NodeRecords {
  if (ids.size === 0) return asNodeRecords(nodes);
  const areas = [...nodes.values()]
    .filter(isUserEditableAreaNode)
    .filter(({ custom }) => custom.resources.some((id) => ids.has(id)))
    .map((area) =>
      withResources(
        area,
        area.custom.resources.filter((id) => !ids.has(id)),
      ),
    );
  return withNodes(nodes, areas).without(ids);
}

/** What comes to a page, is replaced there and goes. */
export interface PageContentChange {
  readonly upsert: readonly ManualModeNode[];
  readonly deleted: readonly ManualModeNode[];
}

export function applyNodeChangesToArea(
  nodes: NodeMap,
  areaId: string,
  { upsert, deleted }: PageContentChange,
): NodeMap {
  const area = userEditableAreaById(nodes, areaId);
  if (!area || upsert.length + deleted.length === 0) return nodes;
  const deletedIds = new Set(deleted.map(({ id }) => id));
  const resources = new Set([...area.custom.resources, ...upsert.map(({ id }) => id)]);
  const kept = [...resources].filter((id) => !deletedIds.has(id));
  const remaining = asNodeRecords(nodes).without(deletedIds);
  return withNodes(remaining, [...upsert, withResources(area, kept)]);
}

export function withResources(
  area: UserEditableAreaNode,
  resources: readonly string[],
): UserEditableAreaNode {
  return { ...area, custom: { ...area.custom, resources } };
}
