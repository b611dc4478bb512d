import { inject, Injectable } from '@angular/core';
import { pageChildren } from '@/canvas/document/page-nodes';
import { ManualModePersistor, ManualModeStore } from '../../model/manual-mode-store';
import { bringBackward, bringForward, bringToBack, bringToFront, type Restack } from './stacking';

/** Changes the drawing order on the shown page, to which the nodes must belong. */
@Injectable({ providedIn: 'root' })
export class ManualModeZIndexPersistor {
  private readonly store = inject(ManualModeStore);
  private readonly persistor = inject(ManualModePersistor);

  bringNodesToFront(ids: readonly string[]): void {
    this.restack(bringToFront, ids);
  }

  bringNodesToBack(ids: readonly string[]): void {
    this.restack(bringToBack, ids);
  }

  bringNodesForward(ids: readonly string[]): void {
    this.restack(bringForward, ids);
  }

  bringNodesBackward(ids: readonly string[]): void {
    this.restack(bringBackward, ids);
  }

  private restack(restack: Restack, ids: readonly string[]): void {
    const { persisted, temporary } = this.store.getValue();
    const children = pageChildren(persisted.nodes, temporary.app.selectedPage);
    this.persistor.updateNodes(restack(children, ids));
  }
}
