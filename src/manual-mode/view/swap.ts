import { computed, inject, Injectable } from '@angular/core';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { ManualModeQuery } from '../document/query';
import { ManualModeStore } from '../document/store';

/** The photo that waits for another one to change places with. */
@Injectable({ providedIn: 'root' })
export class ManualModeSwapQuery {
  private readonly query = inject(ManualModeQuery);

  /** A photo that is gone waits no longer. */
  readonly swapNodeId = computed(() => {
    const node = this.query.nodes().get(this.query.pluginData().swap?.swapNodeId ?? '');
    return node && isFilledPhotoNode(node) ? node.id : undefined;
  });
}

@Injectable({ providedIn: 'root' })
export class ManualModeSwapPersistor {
  private readonly store = inject(ManualModeStore);

  setSwapData(swapNodeId: string): void {
    this.store.update(({ temporary: { pluginData } }) => {
      pluginData.swap = { swapNodeId };
    });
  }

  clearSwapData(): void {
    this.store.update(({ temporary: { pluginData } }) => {
      delete pluginData.swap;
    });
  }
}
