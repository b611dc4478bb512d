import { computed, inject, Injectable } from '@angular/core';
import { isFilledPhotoNode, isPhotoNode } from '@/canvas/document/node-kinds';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { ManualModePageQuery } from '../../document/page-query';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { ManualModeClipboardPersistor } from '../../view/clipboard';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { EditingAction } from '../editing-action';
import { placePhotoInNode } from '../photos/photo-nodes';
import { isCopyableNode, isCuttableNode, isRemovableNode } from './node-permissions';
import { NodeRemoval } from './node-removal';

@Injectable({ providedIn: 'root' })
@NamedLogger('CopyAction')
export class CopyAction extends EditingAction {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly copied = computed(() =>
    this.selectionQuery.selectedNodesAndBackgrounds().filter(isCopyableNode),
  );

  protected readonly analyticsEvent = AnalyticsEvent.COPY;
  readonly canExecute = computed(() => this.copied().length > 0);

  protected override edit(): void {
    this.clipboardPersistor.copyItemsToClipboard(this.copied(), this.pageQuery.selectedPageId());
  }
}

/** Leaves on the page, and selected, what cannot be cut. */
@Injectable({ providedIn: 'root' })
@NamedLogger('CutAction')
export class CutAction extends EditingAction {
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly removal = inject(NodeRemoval);
  private readonly cut = computed(() =>
    this.selectionQuery.selectedNodesAndBackgrounds().filter(isCuttableNode),
  );

  protected readonly analyticsEvent = AnalyticsEvent.CUT;
  readonly canExecute = computed(() => this.cut().length > 0);
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(): Promise<void> {
    const cut = this.cut();
    const remove = await this.removal.prepare(cut);
    this.history.step(() => {
      this.clipboardPersistor.copyItemsToClipboard(cut, this.pageQuery.selectedPageId());
      remove();
    });
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('RemoveAction')
export class RemoveAction extends EditingAction {
  private readonly removal = inject(NodeRemoval);

  protected readonly analyticsEvent = AnalyticsEvent.REMOVE;
  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return nodes.length > 0 && nodes.every(isRemovableNode);
  });
  readonly followupActions = [inject(SmartLayoutAction)];

  protected override async edit(): Promise<void> {
    this.history.step(await this.removal.prepare(this.selectionQuery.selectedNodes()));
  }
}

/** Takes photos out of their frames, which stay on the page. */
@Injectable({ providedIn: 'root' })
@NamedLogger('RemovePlaceholderContentAction')
export class RemovePlaceholderContentAction extends EditingAction {
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);

  protected readonly analyticsEvent = AnalyticsEvent.REMOVE_PLACEHOLDER_CONTENT;
  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return nodes.length > 0 && nodes.every(isFilledPhotoNode);
  });

  protected override edit(): void {
    const photos = this.selectionQuery.selectedNodes().filter(isPhotoNode);
    this.history.step(() => {
      this.persistor.updateNodes(photos.map((node) => placePhotoInNode(undefined, node)));
      this.selectionPersistor.clearSelectedComponentsWithIds(photos.map(({ id }) => id));
    });
  }
}
