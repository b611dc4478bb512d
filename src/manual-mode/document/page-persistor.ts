import { inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { withNodes, withResources } from './node-changes';
import { ManualModePersistor, ManualModeStore } from './store';

/** Puts nodes on the shown page. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModePagePersistor')
export class ManualModePagePersistor {
  private readonly store = inject(ManualModeStore);
  private readonly persistor = inject(ManualModePersistor);
  private readonly logger = inject(Logger);

  /** Nodes that are there already are replaced. */
  addNodesToCurrentPage(added: readonly ManualModeNode[]): void {
    const { persisted, temporary } = this.store.getValue();
    const area = pageAndAreaOf(persisted.nodes, temporary.app.selectedPage)?.userEditableArea;
    if (!area) {
      this.logger.warn(this, 'No selected page to add nodes to in manual mode.');
      return;
    }
    const resources = new Set([...area.custom.resources, ...added.map(({ id }) => id)]);
    const changed = [...added, withResources(area, [...resources])];
    this.persistor.setNodes(withNodes(persisted.nodes, changed));
  }
}
