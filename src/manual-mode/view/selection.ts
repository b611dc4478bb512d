import { computed, inject, Injectable, type Signal } from '@angular/core';
import { partition } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import {
  isBackgroundColorNode,
  isPageBackgroundNode,
  isPhotoNode,
} from '@/canvas/document/node-kinds';
import { transaction } from '@/core/state/transaction';
import { arraysEqual } from '@/core/util/arrays';
import { hasNonWhitePageBackground } from '../document/page-backgrounds/page-backgrounds';
import { ManualModeQuery } from '../document/query';
import { ManualModeStore } from '../document/store';

/** What the customer has selected on the page. */
@Injectable({ providedIn: 'root' })
export class ManualModeSelectionQuery {
  private readonly query = inject(ManualModeQuery);

  readonly selectedNodeIds: Signal<readonly string[]> = computed(
    () => this.query.pluginData().selection?.selectedComponents ?? [],
    { equal: arraysEqual },
  );
  readonly selectedNodes: Signal<readonly ManualModeNode[]> = computed(
    () => this.selectedNodeIds().flatMap((id) => this.query.nodes().get(id) ?? []),
    { equal: arraysEqual },
  );
  /** What belongs to them when they are taken to another page. */
  readonly selectedNodesAndBackgrounds = computed(() => [
    ...(this.query.pluginData().selection?.backgrounds ?? []).flatMap(
      (id) => this.query.nodes().get(id) ?? [],
    ),
    ...this.selectedNodes(),
  ]);
  readonly selectedPhotos = computed(() => this.selectedNodes().filter(isPhotoNode));
  readonly isSuggestion = computed(() => this.query.pluginData().selection?.isSuggestion ?? false);
  readonly isBackgroundSelected = computed(() => this.selectedNodes().some(isPageBackgroundNode));
}

@Injectable({ providedIn: 'root' })
export class ManualModeSelectionPersistor {
  private readonly store = inject(ManualModeStore);

  clearSelectedComponents(): void {
    this.change(() => []);
  }

  clearSelectedComponentsWithIds(ids: readonly string[]): void {
    this.change((selected) => selected.filter((id) => !ids.includes(id)));
  }

  /** In place of what is selected. */
  selectOnly(ids: readonly string[]): void {
    transaction(() => {
      this.clearSelectedComponents();
      this.addSelectedComponents(ids);
    });
  }

  /** All of a page: its backgrounds are only selected where nothing lies on them. */
  selectContent(ids: readonly string[]): void {
    const { nodes } = this.store.getValue().persisted;
    const content = ids.flatMap((id) => nodes.get(id) ?? []).filter(canBeSelected);
    const [backgrounds, others] = partition(content, isPageBackgroundNode);
    const [selected, along] = others.length > 0 ? [others, backgrounds] : [backgrounds, []];
    this.store.update(({ temporary: { pluginData } }) => {
      pluginData.selection = {
        selectedComponents: selected.map(({ id }) => id),
        backgrounds: along.map(({ id }) => id),
      };
    });
  }

  /** Behind those that are selected already. What cannot be selected is left out. */
  addSelectedComponents(ids: readonly string[]): void {
    const { nodes } = this.store.getValue().persisted;
    const added = ids.filter((id) => canBeSelected(nodes.get(id)));
    this.change((selected) => [...new Set([...selected, ...added])]);
  }

  /** Selects the node until the customer selects something. */
  suggest(id: string): void {
    this.store.update(({ temporary: { pluginData } }) => {
      pluginData.selection = { selectedComponents: [id], isSuggestion: true };
    });
  }

  private change(change: (selected: readonly string[]) => string[]): void {
    this.store.update(({ temporary: { pluginData } }) => {
      const selected = pluginData.selection?.selectedComponents ?? [];
      pluginData.selection = { selectedComponents: change(selected) };
    });
  }
}

/** A white background is the page itself to customers, so they can't select it. */
export function canBeSelected(node: ManualModeNode | undefined): boolean {
  if (!node?.common.selectable) return false;
  return !isBackgroundColorNode(node) || hasNonWhitePageBackground(node);
}
