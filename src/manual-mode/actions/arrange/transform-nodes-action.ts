import { inject, Injectable, signal } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { areaOfNode } from '@/canvas/document/page-nodes';
import type { NodeTransform } from '@/canvas/tools/transform/selected-nodes';
import { approxEqual } from '@/core/geometry/geometry';
import { zip } from '@/core/util/arrays';
import { PlacementCorrection } from '../../document/placement-correction';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';

/** Keeps where the customer has moved nodes to, how large they became and how far they turned. */
@Injectable({ providedIn: 'root' })
export class TransformNodesAction extends EditingAction<readonly NodeTransform[]> {
  protected readonly analyticsEvent = undefined;
  readonly canExecute = signal(true).asReadonly();
  private readonly placementCorrection = inject(PlacementCorrection);
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override edit(transforms: readonly NodeTransform[]): void {
    const before = transforms.flatMap(({ nodeId }) => this.query.nodes().get(nodeId) ?? []);
    const places = new Map(transforms.map((transform) => [transform.nodeId, transform]));
    const after = before.map((node) => {
      const { position, rotation } = places.get(node.id) ?? node.common;
      return { ...node, common: { ...node.common, position, rotation } };
    });
    const nodes = areMovedAsOne(before, after) ? this.keptTogether(after) : after;
    this.history.step(() => this.persistor.updateNodes(nodes));
  }

  private keptTogether(nodes: readonly ManualModeNode[]): readonly ManualModeNode[] {
    const area = areaOfNode(this.query.nodes(), nodes[0]?.id ?? '');
    const { productKey } = this.query.metadata();
    return area ? this.placementCorrection.keptTogether(nodes, area, productKey) : nodes;
  }
}

function areMovedAsOne(
  before: readonly ManualModeNode[],
  after: readonly ManualModeNode[],
): boolean {
  const ways = zip(before, after).map(([{ common: from }, { common: to }]) => [
    to.position.centerX - from.position.centerX,
    to.position.centerY - from.position.centerY,
    to.position.width - from.position.width,
    to.rotation - from.rotation,
  ]);
  const [first = []] = ways;
  return ways.every((way) => way.every((part, index) => approxEqual(part, first[index] ?? 0, 3)));
}
