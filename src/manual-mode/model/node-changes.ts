import type {
  ManualModeNode,
  NodeMap,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import { isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import { RecordMap } from '@/core/state/record-map';

/** Nodes as the store keeps them, of which a changed copy costs next to nothing. */
export type NodeRecords = RecordMap<ManualModeNode>;

export function asNodeRecords(nodes: NodeMap): NodeRecords {
  return nodes instanceof RecordMap ? nodes : RecordMap.from(nodes);
}

/** Adds or replaces nodes, but puts none on a page. */
export function withNodes(nodes: NodeMap, changed: readonly ManualModeNode[]): NodeRecords {
  return asNodeRecords(nodes).with(changed.map((node) => [node.id, node]));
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

export function withResources(
  area: UserEditableAreaNode,
  resources: readonly string[],
): UserEditableAreaNode {
  return { ...area, custom: { ...area.custom, resources } };
}
