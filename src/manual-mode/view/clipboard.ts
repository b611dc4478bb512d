import { computed, inject, Injectable } from '@angular/core';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import type { Degree } from '@/core/geometry/units';
import { Query } from '@/core/state/query';
import { Store } from '@/core/state/store';
import { ManualModeFeatureDataQuery } from '../document/features';

export interface CopiedNodes {
  /** As they were on their page. */
  readonly data: readonly ManualModeNode[];
  readonly pageId: string;
  /** How far the pages were turned then. */
  readonly pageRotation: Degree;
  /** Whether they are all that lay on one side of the page, to be pasted as such. */
  readonly pageContentFlag: boolean;
}

interface ClipboardState {
  readonly clipboard: CopiedNodes | undefined;
}

@Injectable({ providedIn: 'root' })
class ManualModeClipboardStore extends Store<ClipboardState> {
  constructor() {
    super('manual-mode-clipboard', 'open-page-based', { clipboard: undefined });
  }
}

/** What was copied or cut. It lasts until the project is left. */
@Injectable({ providedIn: 'root' })
export class ManualModeClipboardQuery extends Query<ClipboardState> {
  constructor() {
    super(inject(ManualModeClipboardStore));
  }

  readonly clipboard = computed(() => this.state().clipboard);
}

@Injectable({ providedIn: 'root' })
export class ManualModeClipboardPersistor {
  private readonly store = inject(ManualModeClipboardStore);
  private readonly rotatePageFeature = inject(ManualModeFeatureDataQuery).rotatePageFeature;

  copyItemsToClipboard(nodes: readonly ManualModeNode[], pageId: string): void {
    this.copy({ data: nodes, pageId, pageContentFlag: false });
  }

  copyItemsToClipboardAsPageContent(nodes: readonly ManualModeNode[], pageId: string): void {
    this.copy({ data: nodes, pageId, pageContentFlag: true });
  }

  /** Where nothing was copied, the last copy stays. */
  copy({ data, ...copied }: Omit<CopiedNodes, 'pageRotation'>): void {
    if (data.length === 0) return;
    const { rotation: pageRotation } = this.rotatePageFeature();
    this.store.update({
      clipboard: { ...copied, pageRotation, data: data.map(withoutPlaceInLayout) },
    });
  }

  reset(): void {
    this.store.reset();
  }
}

/** Only one node can take a place in a layout. */
function withoutPlaceInLayout(node: ManualModeNode): ManualModeNode {
  return { ...node, common: { ...node.common, layoutObjectIdentifier: undefined } };
}
