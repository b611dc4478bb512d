import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import {
  areaChildren,
  type PageOrHalf,
  sideOfPoint,
  splitAreaNodesBySide,
} from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { unreachable } from '@/core/util/assertions';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeAddResourcesQuery } from '../view/add-positions';
import {
  canBeSelected,
  ManualModeSelectionPersistor,
  ManualModeSelectionQuery,
} from '../view/selection';
import type { ManualModeUserActionEvent, UserAction } from './user-action';

export type SelectActionArgs =
  | { readonly type: 'set'; readonly selectedNodes: readonly string[] }
  | { readonly type: 'toggle'; readonly nodeId: string }
  | { readonly type: 'all' }
  | { readonly type: 'side'; readonly side: 'left' | 'right' }
  /** The half of the spread on which the context menu was opened. */
  | { readonly type: 'current-page' };

/** Selects on the shown page. Selecting is no step that can be undone. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SelectAction')
export class SelectAction implements UserAction<SelectActionArgs> {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly addResourcesQuery = inject(ManualModeAddResourcesQuery);
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly area = computed(() => this.pageQuery.selectedPageAndArea().userEditableArea);

  readonly nodesPerPageSide = computed(() => {
    const { nodesLeft, nodesRight } = splitAreaNodesBySide(this.query.nodes(), this.area());
    return {
      nodesLeft: nodesLeft.filter(isSelectedWithOthers),
      nodesRight: nodesRight.filter(isSelectedWithOthers),
    };
  });
  readonly allSelectableNodeIds = computed(() =>
    idsOf(areaChildren(this.query.nodes(), this.area().id).filter(isSelectedWithOthers)),
  );
  readonly canExecuteLeft = computed(() => this.nodesPerPageSide().nodesLeft.length > 0);
  readonly canExecuteRight = computed(() => this.nodesPerPageSide().nodesRight.length > 0);
  readonly canExecute = computed(() => this.allSelectableNodeIds().length > 0);

  __execute(event: ManualModeUserActionEvent, args: SelectActionArgs): void {
    switch (args.type) {
      case 'set':
        return this.selectionPersistor.selectOnly(args.selectedNodes);
      case 'toggle':
        return this.toggle(args.nodeId);
      case 'all':
        this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.SELECT_ALL, event);
        return this.selectSide('Full');
      case 'side':
        return this.selectSide(args.side === 'left' ? 'Left' : 'Right');
      case 'current-page':
        return this.selectCurrentPage();
      default:
        return unreachable(args);
    }
  }

  private toggle(id: string): void {
    if (this.selectionQuery.selectedNodeIds().includes(id)) {
      this.selectionPersistor.clearSelectedComponentsWithIds([id]);
    } else {
      this.selectionPersistor.addSelectedComponents([id]);
    }
  }

  private selectSide(side: PageOrHalf): void {
    const { nodesLeft, nodesRight } = this.nodesPerPageSide();
    if (side === 'Full') this.selectionPersistor.selectContent(this.allSelectableNodeIds());
    else this.selectionPersistor.selectContent(idsOf(side === 'Left' ? nodesLeft : nodesRight));
  }

  private selectCurrentPage(): void {
    const position = this.addResourcesQuery.lastContextMenuPosition();
    if (position) this.selectSide(sideOfPoint(this.area(), position));
  }
}

/** The text on the spine is selected by itself only. */
function isSelectedWithOthers(node: ManualModeNode): boolean {
  return canBeSelected(node) && !isSpineTextNode(node);
}

function idsOf(nodes: readonly ManualModeNode[]): string[] {
  return nodes.map(({ id }) => id);
}
