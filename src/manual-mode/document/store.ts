import { inject, Injectable } from '@angular/core';
import { castDraft, produce } from 'immer';
import type { ManualModeNode, NodeMap } from '@/canvas/document/manual-mode-node';
import { Store } from '@/core/state/store';
import { transaction } from '@/core/state/transaction';
import { arraysEqual } from '@/core/util/arrays';
import type { AddOnReference } from '@/model/project/stored-project';
import type { ManualModeMetadata } from './metadata';
import { asNodeRecords, withNodes } from './node-changes';
import { PlacementCorrection } from './placement-correction';
import {
  fromManualModeData,
  initialManualModeState,
  type ManualModeData,
  type ManualModeDocument,
  type ManualModeState,
} from './state';

/** The project that is designed by hand, and what its screens share. */
@Injectable({ providedIn: 'root' })
export class ManualModeStore extends Store<ManualModeState> {
  private readonly placementCorrection = inject(PlacementCorrection);

  constructor() {
    super('manual-mode', 'open-page-based', initialManualModeState);
  }

  /** Keeps the product, which the screens go on asking for until they are gone. */
  override reset(): void {
    const { productKey } = this.getValue().persisted.app.metadata;
    transaction(() => {
      super.reset();
      this.update((draft) => {
        draft.persisted.app.metadata.productKey = productKey;
      });
    });
  }

  /** Whatever is written: all lies where it may, a page is shown, only what exists is selected. */
  protected override preUpdate(previous: ManualModeState, next: ManualModeState): ManualModeState {
    const { pages, metadata } = next.persisted.app;
    const nodes = this.placementCorrection.correct(
      asNodeRecords(previous.persisted.nodes),
      asNodeRecords(next.persisted.nodes),
      metadata.productKey,
    );
    const { selectedComponents: selected } = next.temporary.pluginData.selection ?? {};
    const existing = (selected ?? []).filter((id) => nodes.has(id));
    return produce(next, ({ persisted, temporary }) => {
      persisted.nodes = castDraft(nodes);
      if (!pages.includes(temporary.app.selectedPage)) temporary.app.selectedPage = pages[0] ?? '';
      if (!arraysEqual(selected, existing)) {
        temporary.pluginData.selection = { selectedComponents: existing };
      }
    });
  }
}

/** Whoever writes several things does so in one transaction. */
@Injectable({ providedIn: 'root' })
export class ManualModePersistor {
  private readonly store = inject(ManualModeStore);

  setState(data: ManualModeData): void {
    this.store.update(fromManualModeData(data));
  }

  setPersistedState(persisted: ManualModeDocument): void {
    this.store.update({ persisted });
  }

  setMetadata(metadata: ManualModeMetadata): void {
    const { persisted } = this.store.getValue();
    this.setPersistedState({ ...persisted, app: { ...persisted.app, metadata } });
  }

  /** Adds or replaces nodes, but puts none on a page. */
  updateNodes(nodes: readonly ManualModeNode[]): void {
    this.setNodes(withNodes(this.store.getValue().persisted.nodes, nodes));
  }

  setNodes(nodes: NodeMap): void {
    this.setPersistedState({ ...this.store.getValue().persisted, nodes });
  }

  addAddOn(addOn: AddOnReference): void {
    this.changeAddOns((present) =>
      present.some((each) => isSameAddOn(each, addOn)) ? present : [...present, addOn],
    );
  }

  removeAddOn(addOn: AddOnReference): void {
    this.changeAddOns((present) => present.filter((each) => !isSameAddOn(each, addOn)));
  }

  private changeAddOns(
    change: (present: readonly AddOnReference[]) => readonly AddOnReference[],
  ): void {
    const { metadata } = this.store.getValue().persisted.app;
    this.setMetadata({ ...metadata, selectedAddOns: change(metadata.selectedAddOns) });
  }
}

function isSameAddOn(a: AddOnReference, b: AddOnReference): boolean {
  return a.addOnOptionProductKey === b.addOnOptionProductKey;
}
