import { SelectionMode, selectionModeFromEvent } from '@/core/dom/selection-mode';
import type { SelectionDirection } from '../../offered-designs/gallery-selection';

export interface SelectableTiles {
  /** In the order in which the gallery shows them. */
  readonly shownIds: () => readonly string[];
  readonly selectedIds: () => ReadonlySet<string>;
  readonly set: (ids: readonly string[], direction?: SelectionDirection) => void;
  readonly add: (ids: readonly string[]) => void;
  readonly remove: (ids: readonly string[]) => void;
}

type ModifierKeys = Parameters<typeof selectionModeFromEvent>[0];

/** Selects tiles as files are selected: one, one more with Ctrl or a finger, a range with Shift. */
export class TileSelection {
  /** Where the next range begins. */
  private anchor: string | undefined;

  constructor(private readonly tiles: SelectableTiles) {}

  click(id: string, keys: ModifierKeys): void {
    const mode = selectionModeFromEvent(keys);
    if (mode === SelectionMode.Range && this.selectRange(id)) return;
    const isSelected = this.tiles.selectedIds().has(id);
    if (!isSelected) this.anchor = id;
    if (mode === SelectionMode.SingleElement) this.tiles.set(isSelected ? [] : [id]);
    else if (mode === SelectionMode.ToggleExistingSelection && isSelected) this.tiles.remove([id]);
    else this.tiles.add([id]);
  }

  /** For what is about to happen to the selection and is meant for this tile first of all. */
  include(id: string): void {
    if (this.tiles.selectedIds().has(id)) return;
    this.tiles.add([id]);
    // There may be no room left in the selection.
    if (!this.tiles.selectedIds().has(id)) this.tiles.set([id]);
  }

  /** Only a selected tile is dragged together with the others. */
  startDrag(id: string): void {
    if (!this.tiles.selectedIds().has(id)) this.tiles.set([id]);
  }

  private selectRange(id: string): boolean {
    const shown = this.tiles.shownIds();
    const start = this.anchor === undefined ? -1 : shown.indexOf(this.anchor);
    if (start < 0) return false;
    const end = shown.indexOf(id);
    const ids = shown.slice(Math.min(start, end), Math.max(start, end) + 1);
    this.tiles.set(ids, end > start ? 'top-bottom' : 'bottom-top');
    return true;
  }
}
