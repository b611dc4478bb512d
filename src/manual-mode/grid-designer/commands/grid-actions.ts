import { inject, Injectable, signal } from '@angular/core';
import { MM } from '@/core/geometry/units';
import { deepEqual } from '@/core/util/equality';
import { newUuid } from '@/core/values';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  CalendariumDynamicTextFieldGeneratorType as Start,
  type CalendariumTextSettings,
  type CalendariumV2Configuration,
  type DynamicTextFieldSettings,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import {
  type AlignObjectsDirection,
  alignNodes,
  type DistributeDirection,
  distributeNodes,
} from '../../actions/arrange/aligning';
import { placedAt } from '../../document/node-changes';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import {
  ComponentGroupEditorHistory,
  ComponentGroupEditorPersistor,
} from '../model/component-group-editor-store';
import {
  type GridNode,
  type GridRectData,
  isDynamicTextNode,
  isGridContentNode,
} from '../model/grid-nodes';
import { importedModel } from '../model/grid-page';
import { newDynamicText, newGrid, newHolidayList, newRect } from '../model/new-grid';
import { bringToFront, type Move, restacked } from '../model/stacking';

const PASTE_OFFSET = 10;

/** All that changes the designed grid. Each is one step of undo. */
@Injectable({ providedIn: 'root' })
export class GridActions {
  private readonly query = inject(ComponentGroupEditorQuery);
  private readonly persistor = inject(ComponentGroupEditorPersistor);
  private readonly history = inject(ComponentGroupEditorHistory);
  private readonly products = inject(ProductDataRepository);

  private readonly copied = signal<readonly GridNode[]>([]);
  /** It lasts longer than the screen. */
  readonly clipboard = this.copied.asReadonly();

  addRect(): void {
    const rect = newRect();
    this.history.step(() => {
      this.persistor.updateNodes([rect]);
      this.persistor.updateNodes(restacked(this.query.nodes(), [rect.id], bringToFront));
      this.persistor.setSelection([rect.id]);
    });
  }

  addHolidayList(): void {
    const list = newHolidayList();
    this.history.step(() => {
      this.persistor.updateNodes([list]);
      this.persistor.setSelection([list.id]);
    });
  }

  /** It counts from the same day as most of the others. */
  addDynamicText(): void {
    const starts = this.query.dynamicTextNodes().map(({ custom }) => custom.settings.generatorType);
    const countOf = (start: Start) => starts.filter((each) => each === start).length;
    const mostFrequent = [...new Set(starts)].reduce(
      (best, start) => (countOf(start) >= countOf(best) ? start : best),
      starts[0] ?? Start.StartsWithMonday,
    );
    this.write([newDynamicText(mostFrequent)]);
  }

  /** Takes the place of all texts but the lists of holidays. */
  async addCalendariumAndRemoveExistingDynamicTextFields(generatorType: Start): Promise<void> {
    const product = await this.products.getProduct(this.query.productKey());
    const present = this.query.dynamicTextNodes().map(({ id }) => id);
    this.history.step(() => {
      this.persistor.removeNodesIfDeletable(present);
      this.persistor.updateNodes(newGrid(generatorType, product));
    });
  }

  /** Takes the place of the whole design, on the page for which the grid was made. */
  async importModel(model: CalendariumV2Configuration): Promise<void> {
    const imported = importedModel(model, await this.products.getProduct(model.productKey));
    this.history.step(() => this.persistor.setState(imported));
  }

  /** What was copied before stays where nothing can be. */
  copySelectedNodesToClipboard(): void {
    const nodes = this.query.selectedNodes().filter(isGridContentNode);
    if (nodes.length > 0) this.copied.set(nodes);
  }

  /** Beside the copied ones, and the next time beside these. */
  pasteNodesFromClipboard(): void {
    const pasted = this.copied().map((node) => {
      const { position } = node.common;
      const centerX = MM(position.centerX + PASTE_OFFSET);
      const centerY = MM(position.centerY + PASTE_OFFSET);
      return { ...placedAt(node, { ...position, centerX, centerY }), id: newUuid() };
    });
    if (pasted.length === 0) return;
    this.history.step(() => {
      this.persistor.updateNodes(pasted);
      this.persistor.setSelection(pasted.map(({ id }) => id));
    });
    this.copied.set(pasted);
  }

  removeSelectedNodes(): void {
    const ids = this.query.selectedNodeIds();
    this.history.step(() => {
      this.persistor.removeNodesIfDeletable(ids);
      this.persistor.setSelection([]);
    });
  }

  restack(move: Move): void {
    this.write(restacked(this.query.nodes(), this.query.selectedNodeIds(), move));
  }

  alignSelectedNodes(direction: AlignObjectsDirection): void {
    this.write(alignNodes(this.selectedMovable(), direction));
  }

  distributeObjects(direction: DistributeDirection): void {
    this.write(distributeNodes(this.selectedMovable(), direction));
  }

  changeFields(change: Partial<DynamicTextFieldSettings>): void {
    const fields = this.query.selectedNodes().filter(isDynamicTextNode);
    this.write(
      fields.map((node) => {
        const { custom } = node;
        return { ...node, custom: { ...custom, settings: { ...custom.settings, ...change } } };
      }),
    );
  }

  changeTexts(change: Partial<CalendariumTextSettings>): void {
    this.write(
      this.query.selectedTexts().map((node) => {
        const textSettings = { ...node.custom.textSettings, ...change };
        return { ...node, custom: { ...node.custom, textSettings } };
      }),
    );
  }

  changeRects(change: Partial<GridRectData>): void {
    this.write(
      this.query
        .selectedRects()
        .map((node) => ({ ...node, custom: { ...node.custom, ...change } })),
    );
  }

  /** Leaves no step where all is as it was, as when a field is left without a change. */
  write(nodes: readonly GridNode[]): void {
    const present = this.query.nodes();
    const changed = nodes.filter((node) => !deepEqual(present.get(node.id), node));
    if (changed.length > 0) this.history.step(() => this.persistor.updateNodes(changed));
  }

  private selectedMovable(): readonly GridNode[] {
    return this.query.selectedNodes().filter(({ common }) => common.modificationFlags.movable);
  }
}
