import { inject, Injectable } from '@angular/core';
import type { ManualModeNode, NodeCommon, PageNode } from '@/canvas/document/manual-mode-node';
import { pageNodeById, userEditableAreaById } from '@/canvas/document/page-nodes';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ManualModePersistor, ManualModeStore } from './manual-mode-store';
import { withNodes, withoutNodes, withResources } from './node-changes';

/** Puts nodes on pages. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModePagePersistor')
export class ManualModePagePersistor {
  private readonly store = inject(ManualModeStore);
  private readonly persistor = inject(ManualModePersistor);
  private readonly logger = inject(Logger);

  /** Those that are there already are replaced. */
  addNodesToPage(added: readonly ManualModeNode[], page: PageNode): void {
    const { nodes } = this.store.getValue().persisted;
    const area = userEditableAreaById(nodes, page.custom.userEditableArea);
    if (!area) {
      this.logger.warn(this, 'No selected user editable area to add nodes to in manual mode.');
      return;
    }
    const resources = new Set([...area.custom.resources, ...added.map(({ id }) => id)]);
    this.persistor.setNodes(withNodes(nodes, [...added, withResources(area, [...resources])]));
  }

  addNodesToPageId(nodes: readonly ManualModeNode[], pageId: string): void {
    const page = pageNodeById(this.store.getValue().persisted.nodes, pageId);
    if (page) this.addNodesToPage(nodes, page);
  }

  addNodesToCurrentPage(nodes: readonly ManualModeNode[]): void {
    const { persisted, temporary } = this.store.getValue();
    const page = pageNodeById(persisted.nodes, temporary.app.selectedPage);
    if (page) this.addNodesToPage(nodes, page);
    else this.logger.warn(this, 'No selected page to add nodes to in manual mode.');
  }
}

/** Moves and deletes what lies on pages. */
@Injectable({ providedIn: 'root' })
export class ManualModeResourcePlacementPersistor {
  private readonly store = inject(ManualModeStore);
  private readonly persistor = inject(ManualModePersistor);

  forceDeleteResourcePlacement(ids: readonly string[]): void {
    this.persistor.setNodes(withoutNodes(this.nodes, new Set(ids)));
  }

  deleteResourcePlacementIfDeletable(ids: readonly string[]): void {
    this.forceDeleteResourcePlacement(
      ids.filter((id) => this.nodes.get(id)?.common.modificationFlags.deletable !== false),
    );
  }

  /** Takes of a position what the customer may change. */
  setPosition(id: string, { centerX, centerY, width, height }: NodeCommon['position']): void {
    const node = this.nodes.get(id);
    if (!node) return;
    const { movable, scalable } = node.common.modificationFlags;
    const position = {
      ...node.common.position,
      ...(movable && { centerX, centerY }),
      ...(scalable && { width, height }),
    };
    this.persistor.updateNodes([{ ...node, common: { ...node.common, position } }]);
  }

  private get nodes() {
    return this.store.getValue().persisted.nodes;
  }
}
