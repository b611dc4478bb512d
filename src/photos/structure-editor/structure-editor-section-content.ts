import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  contentChild,
  inject,
  input,
  output,
  TemplateRef,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { GenericBookProjectValidationQuery } from '@/projects/paged-projects/validation/generic-book-project-validation-query';
import type { DndStartEvent } from '@/ui/drag-drop/dnd-event';
import { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';
import { DropZone } from '@/ui/drag-drop/drop-zone';
import { IconPlus } from '@/ui/icons/common-icons';
import type { IntersectionData } from '@/ui/scroll/virtual-scroll-config';
import { type DndSection, type DndTile, isImageTile } from './dnd-section';
import type { DragSource, DragTarget } from './section-drag';
import { StructureEditorActions } from './structure-editor-actions';
import { StructureEditorDragAndDropService } from './structure-editor-drag-and-drop';
import { StructureEditorImageComponent } from './structure-editor-image';
import { StructureEditorNavigation } from './structure-editor-navigation';
import { StructureEditorTileComponent } from './structure-editor-tile';
import { arrowDirectionOf } from './tile-focus';
import { rowCountOf, rowsToDraw, type TileGrid } from './tile-sections-scroll-config';

/** A tile with its place in the section; the section's own start has the place -1. */
interface PlacedTile {
  readonly tile: DndTile;
  readonly index: number;
}

/**
 * The photos of a section. Of a long one, only the rows near the window are drawn. Where sections
 * start with a tile of their own, that can be moved, the content brings it as template `start`.
 */
@Component({
  selector: 'lv-structure-editor-section-content',
  imports: [
    DragDirective,
    DropZone,
    IconPlus,
    NgTemplateOutlet,
    StructureEditorImageComponent,
    StructureEditorTileComponent,
    TranslatePipe,
  ],
  templateUrl: './structure-editor-section-content.html',
  styleUrl: './structure-editor-section-content.css',
})
export class StructureEditorSectionContentComponent {
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly preview = viewChild.required<TemplateRef<{ $implicit: DndTile }>>('preview');

  protected readonly actions = inject(StructureEditorActions);
  protected readonly navigation = inject(StructureEditorNavigation);
  protected readonly dragAndDrop = inject(StructureEditorDragAndDropService);
  protected readonly isImageTile = isImageTile;
  protected readonly warnings = inject(GenericBookProjectValidationQuery)
    .placedResourceValidationWarnings;

  readonly dndSection = input.required<DndSection>();
  /** Counted from 0. */
  readonly sectionNumber = input.required<number>();
  readonly intersection = input.required<IntersectionData>();
  /** Absent while an empty section is being measured. */
  readonly grid = input<TileGrid>();
  /** Scrolls while something is dragged near its edges. */
  readonly scrollContainer = input.required<HTMLElement>();
  readonly addImages = output();
  /** Is given the number of the section. */
  protected readonly start = contentChild<TemplateRef<{ $implicit: number }>>('start');

  private readonly tiles = computed((): readonly PlacedTile[] => {
    const placed = this.dndSection()
      .allDndTiles.map((tile, index) => ({ tile, index }))
      .filter(({ tile }) => tile.sectionMarker || tile.isVisible);
    if (!this.start()) return placed;
    const start = { sectionMarker: true, sectionNumber: this.sectionNumber() } as const;
    return [{ tile: start, index: -1 }, ...placed];
  });
  /** Behind the last photo that is shown. */
  protected readonly end = computed((): DragTarget => {
    const lastPhoto = this.tiles().findLast(({ tile }) => isImageTile(tile));
    return this.placeAt((lastPhoto?.index ?? -1) + 1);
  });

  protected readonly drawn = computed(() => {
    const [tiles, grid] = [this.tiles(), this.grid()];
    if (!grid) return { tiles, height: 0, heightAbove: 0, isEndDrawn: true, emptyPlaces: 0 };
    const { tilesPerRow, rowHeight } = grid;
    const rowCount = rowCountOf(this.dndSection(), grid);
    const { start, end } = rowsToDraw(this.intersection(), grid, rowCount);
    return {
      tiles: tiles.slice(start * tilesPerRow, end * tilesPerRow),
      height: rowCount * rowHeight,
      heightAbove: start * rowHeight,
      isEndDrawn: end === rowCount,
      emptyPlaces: rowCount * tilesPerRow - tiles.length - 1,
    };
  });

  protected placeAt(targetIndex: number): DragTarget {
    return { targetSectionNumber: this.sectionNumber(), targetIndex };
  }

  protected keyOf({ tile, index }: PlacedTile): string {
    if (isImageTile(tile)) return tile.photo.id;
    return index < 0 ? 'start' : 'preview';
  }

  protected startDrag(event: DndStartEvent, tile: DndTile): void {
    const preview = new DndPreview(() =>
      this.viewContainer.createEmbeddedView(this.preview(), { $implicit: tile }),
    );
    this.dragAndDrop.start(event, this.sourceOf(tile), preview);
  }

  /** With the shift key, the arrows take the tile along. */
  protected moveByKey(event: KeyboardEvent, tile: DndTile): void {
    const direction = event.shiftKey ? arrowDirectionOf(event) : undefined;
    if (!direction) return;
    event.preventDefault();
    const step = direction.x + direction.y * (this.grid()?.tilesPerRow ?? 1);
    this.dragAndDrop.step(this.sourceOf(tile), step);
  }

  private sourceOf(tile: DndTile): DragSource {
    const sourceSectionNumber = this.sectionNumber();
    return isImageTile(tile)
      ? { sourceSectionNumber, sourceImageId: tile.photo.id }
      : { sourceSectionNumber };
  }
}
