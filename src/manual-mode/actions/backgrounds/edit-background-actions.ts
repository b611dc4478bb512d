import { computed, inject, Injectable } from '@angular/core';
import type { BackgroundImageNode } from '@/canvas/document/manual-mode-node';
import { isBackgroundImageNode } from '@/canvas/document/node-kinds';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { UndoRedoHistory } from '@/core/state/undo-redo-history';
import { hasSingleElement } from '@/core/util/arrays';
import { ManualModeHistory } from '../../document/history';
import { isPageBackground } from '../../document/page-backgrounds/page-backgrounds';
import { ManualModeQuery } from '../../document/query';
import { ManualModePersistor } from '../../document/store';
import { ManualModeSelectionQuery } from '../../view/selection';
import type { ManualModeUserActionEvent, UserAction } from '../user-action';

/**
 * Keeps how the customer has moved or zoomed the picture behind a page, who may have selected
 * something else meanwhile.
 */
@Injectable({ providedIn: 'root' })
export class UpdateBackgroundAction implements UserAction<BackgroundImageNode> {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly persistor = inject(ManualModePersistor);

  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return hasSingleElement(nodes) && isBackgroundImageNode(nodes[0]);
  });

  __execute(_event: ManualModeUserActionEvent, node: BackgroundImageNode): void {
    this.history.step(() => this.persistor.updateNodes([node]));
  }
}

@Injectable({ providedIn: 'root' })
export class ManualModeBackgroundOpacityPersistor {
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);

  setBackgroundOpacity(id: string, opacity: number): void {
    const node = this.query.nodes().get(id);
    if (!node || !isPageBackground(node)) return;
    this.persistor.updateNodes([{ ...node, custom: { ...node.custom, opacity } }]);
  }
}

export interface SetBackgroundOpacityArgs {
  readonly backgroundId: string;
  readonly opacity: number;
  /** From before the customer began to pull a slider, which shows each opacity at once. */
  readonly history?: UndoRedoHistory | undefined;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('SetBackgroundOpacityAction')
export class SetBackgroundOpacityAction implements UserAction<SetBackgroundOpacityArgs> {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly opacityPersistor = inject(ManualModeBackgroundOpacityPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = computed(() => {
    const nodes = this.selectionQuery.selectedNodes();
    return hasSingleElement(nodes) && isPageBackground(nodes[0]);
  });

  __execute(
    event: ManualModeUserActionEvent,
    { backgroundId, opacity, history }: SetBackgroundOpacityArgs,
  ): void {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SET_TRANSPARENCY, event);
    const write = () => this.opacityPersistor.setBackgroundOpacity(backgroundId, opacity);
    // A held arrow key finishes the change with each repetition.
    this.history.repeatableStep(`opacity of ${backgroundId}`, write, history);
  }
}
