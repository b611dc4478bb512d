import { inject, Injectable } from '@angular/core';
import { produce } from 'immer';
import { clampPlacementSelectorSize } from '@/canvas/document/node-size';
import type { PageZoom } from '@/canvas/tools/zoom-tool';
import { clamp, type Size } from '@/core/geometry/geometry';
import { MM, type PPI, PX } from '@/core/geometry/units';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import { Store } from '@/core/state/store';
import { WorkHistory } from '@/core/state/work-history';
import { assertDefined } from '@/core/util/assertions';
import { requireRenderResolution } from '@/products/catalogue/product-attributes';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { type ComponentGroupEditorState, newDesign } from './component-group-editor-state';
import { type GridNode, type GridNodeMap, isSelectorNode } from './grid-nodes';

/** The grid that is being designed. It outlives the screen, so that designers can go on with it. */
@Injectable({ providedIn: 'root' })
export class ComponentGroupEditorStore extends Store<ComponentGroupEditorState> {
  private readonly products = inject(ProductDataRepository);

  constructor() {
    super('component-group-editor', 'device', newDesign());
  }

  /** Whatever is written: nothing is smaller than a printed pixel, only what exists is selected. */
  protected override preUpdate(
    _previous: ComponentGroupEditorState,
    next: ComponentGroupEditorState,
  ): ComponentGroupEditorState {
    const product = this.products.getCachedProduct(next.productKey);
    assertDefined(product, `Product not found in cache ${next.productKey}`);
    const ppi = requireRenderResolution(product);
    const pixel = MM.fromPX(PX(1), ppi);
    return produce(next, (draft) => {
      for (const [id, node] of next.nodes) {
        const position = draft.nodes.get(id)?.common.position;
        if (position) Object.assign(position, allowedSize(node, pixel, ppi));
      }
      if (next.selectedNodeIds.some((id) => !next.nodes.has(id))) {
        draft.selectedNodeIds = next.selectedNodeIds.filter((id) => next.nodes.has(id));
      }
    });
  }
}

function allowedSize(node: GridNode, pixel: MM, ppi: PPI): Size<MM> {
  const { width, height } = node.common.position;
  return isSelectorNode(node)
    ? clampPlacementSelectorSize({ width, height }, pixel, ppi)
    : { width: MM(Math.max(width, pixel)), height: MM(Math.max(height, pixel)) };
}

@Injectable({ providedIn: 'root' })
export class ComponentGroupEditorHistory extends WorkHistory {
  constructor() {
    super('component-group-editor-history', 'device', [
      { name: inject(ComponentGroupEditorStore).storeName },
    ]);
  }
}

/** Changes of the design itself belong into a `step` of its history. */
@Injectable({ providedIn: 'root' })
export class ComponentGroupEditorPersistor {
  private readonly store = inject(ComponentGroupEditorStore);

  setState(state: ComponentGroupEditorState): void {
    this.store.update(state);
  }

  /** Adds or replaces nodes. */
  updateNodes(nodes: readonly GridNode[]): void {
    const changed = nodes.map((node) => [node.id, node] as const);
    this.setNodes(new Map([...this.store.getValue().nodes, ...changed]));
  }

  removeNodesIfDeletable(ids: readonly string[]): void {
    const nodes = [...this.store.getValue().nodes].filter(
      ([id, { common }]) => !ids.includes(id) || !common.modificationFlags.deletable,
    );
    this.setNodes(new Map(nodes));
  }

  setSelection(selectedNodeIds: readonly string[]): void {
    this.store.update({ selectedNodeIds });
  }

  toggleSelection(id: string): void {
    const { selectedNodeIds } = this.store.getValue();
    const others = selectedNodeIds.filter((each) => each !== id);
    this.setSelection(others.length < selectedNodeIds.length ? others : [...selectedNodeIds, id]);
  }

  setZoom(zoom: PageZoom): void {
    this.store.update({ zoom: { ...zoom, level: clamp(zoom.level, 1, MAX_ZOOM_LEVEL) } });
  }

  togglePreviewMode(): void {
    this.store.update({ isPreview: !this.store.getValue().isPreview });
  }

  setCalendariumPreviewDate(calendariumPreviewDate: Date): void {
    this.store.update({ calendariumPreviewDate });
  }

  private setNodes(nodes: GridNodeMap): void {
    this.store.update({ nodes });
  }
}
