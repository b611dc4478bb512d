import { inject, Injectable, signal } from '@angular/core';
import type { NodeTransform } from '@/canvas/tools/transform/selected-nodes';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { EditingAction } from '../editing-action';

/** Keeps where the customer has moved nodes to, how large they became and how far they turned. */
@Injectable({ providedIn: 'root' })
export class TransformNodesAction extends EditingAction<readonly NodeTransform[]> {
  protected readonly analyticsEvent = undefined;
  readonly canExecute = signal(true).asReadonly();
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override edit(transforms: readonly NodeTransform[]): void {
    const nodes = transforms.flatMap(({ nodeId, position, rotation }) => {
      const node = this.query.nodes().get(nodeId);
      return node ? [{ ...node, common: { ...node.common, position, rotation } }] : [];
    });
    this.history.step(() => this.persistor.updateNodes(nodes));
  }
}
