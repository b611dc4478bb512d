import { inject, Injectable } from '@angular/core';
import { partition } from 'es-toolkit';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { withNodes, withoutNodes } from '../../document/node-changes';
import { withPageBackgrounds } from '../../document/page-backgrounds/fit-page-backgrounds';
import { PageBackgroundContextQuery } from '../../document/page-backgrounds/page-background-context-query';
import {
  isPageBackground,
  whiteBackgroundCustom,
} from '../../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { CanvasAnnouncer } from '../../view/canvas-announcer';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { placePhotoInNode } from '../photos/photo-nodes';

/** Takes things off the shown page. */
@Injectable({ providedIn: 'root' })
export class NodeRemoval {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly announcer = inject(CanvasAnnouncer);
  private readonly contextQuery = inject(PageBackgroundContextQuery);

  /** Answers what removes the nodes, to be called in a step of the history. */
  async prepare(removed: readonly ManualModeNode[]): Promise<() => void> {
    const pageId = this.pageQuery.selectedPageId();
    const white = removed
      .filter(isPageBackground)
      .map(({ custom }) => whiteBackgroundCustom(custom.position ?? 'Full'));
    const context = await this.contextQuery.contextForAllowed(white, pageId);
    return () => {
      const remaining = withoutRemoved(this.query.nodes(), removed);
      const nodes = context ? withPageBackgrounds(remaining, pageId, white, context) : remaining;
      this.persistor.setNodes(nodes);
      this.selectionPersistor.clearSelectedComponentsWithIds(removed.map(({ id }) => id));
      this.announcer.tellRemoved(removed);
    };
  }
}

/** Frames that cannot be deleted are emptied. All else that cannot be deleted stays. */
function withoutRemoved(nodes: NodeMap, removed: readonly ManualModeNode[]): NodeMap {
  const [deleted, kept] = partition(removed, ({ common }) => common.modificationFlags.deletable);
  const emptied = kept.filter(isPhotoNode).map((node) => placePhotoInNode(undefined, node));
  return withNodes(withoutNodes(nodes, new Set(deleted.map(({ id }) => id))), emptied);
}
