import { inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { pageChildren } from '@/canvas/document/page-nodes';
import { ManualModePagePersistor } from '../../document/page-persistor';
import { ManualModePersistor, ManualModeStore } from '../../document/store';
import { bringToFront, type Restack } from './stacking';

/** Changes the drawing order on the shown page, to which the nodes must belong. */
@Injectable({ providedIn: 'root' })
export class ManualModeZIndexPersistor {
  private readonly store = inject(ManualModeStore);
  private readonly persistor = inject(ManualModePersistor);
  private readonly pagePersistor = inject(ManualModePagePersistor);

  /** Puts new nodes on the page, above all others. */
  addNodesToFront(nodes: readonly ManualModeNode[]): void {
    this.pagePersistor.addNodesToCurrentPage(nodes);
    this.restack(
      bringToFront,
      nodes.map(({ id }) => id),
    );
  }

  restack(restack: Restack, ids: readonly string[]): void {
    const { persisted, temporary } = this.store.getValue();
    const children = pageChildren(persisted.nodes, temporary.app.selectedPage);
    this.persistor.updateNodes(restack(children, ids));
  }
}
