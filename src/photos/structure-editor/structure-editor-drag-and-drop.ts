import { computed, inject, Injectable, signal } from '@angular/core';
import { arraysEqual } from '@/core/util/arrays';
import type {
  DndEndEvent,
  DndEnterEvent,
  DndOverEvent,
  DndStartEvent,
} from '@/ui/drag-drop/dnd-event';
import type { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { LibraryQuery } from '../library/library-query';
import { SectionQuery } from '../library/section-store';
import { SimilarPhotosService } from '../similar/similar-photos-service';
import { sectionsToDndSections } from './dnd-section';
import { startedDrag, steppedDrag } from './keyboard-drag';
import {
  besideTile,
  DRAG_RULES,
  type DragSource,
  type DragTarget,
  type StructureEditorDrag,
} from './section-drag';
import { StructureEditorActions } from './structure-editor-actions';

const DATA_TYPE = 'structureDndDataType';

/** Whether a zone took the drag says less: one released beside all of them counts, too. */
const RELEASES: readonly string[] = ['touchend', 'dragend'];

/** The sections on screen, and what is being dragged among them. Their list provides it. */
@Injectable()
export class StructureEditorDragAndDropService {
  private readonly sectionQuery = inject(SectionQuery);
  private readonly libraryQuery = inject(LibraryQuery);
  private readonly similarPhotosService = inject(SimilarPhotosService);
  private readonly actions = inject(StructureEditorActions);
  private readonly rules = inject(DRAG_RULES);
  private readonly drag = signal<StructureEditorDrag | undefined>(undefined);

  private readonly storedSections = computed(() =>
    sectionsToDndSections(
      {
        sections: this.sectionQuery.sections(),
        library: this.libraryQuery.imagesMap(),
        visibility: this.libraryQuery.state().libraryVisibility,
      },
      this.similarPhotosService,
    ),
  );
  readonly dndSections = computed(() => {
    const [sections, drag] = [this.storedSections(), this.drag()];
    return drag ? this.rules.withDragPreview(sections, drag) : sections;
  });

  start(event: DndStartEvent, source: DragSource, preview: DndPreview): void {
    event.setData({ type: DATA_TYPE, data: source });
    event.setPreview(preview);
  }

  enter(event: DndEnterEvent, target: DragTarget): void {
    const source = event.getData<DragSource>(DATA_TYPE)?.data;
    if (!source || event.defaultPrevented) return;
    this.accept(event);
    this.drag.set({ ...source, ...target });
  }

  /** As `enter`, for a tile with a place of its own. */
  enterTile(event: DndEnterEvent, target: DragTarget): void {
    const source = event.getData<DragSource>(DATA_TYPE)?.data;
    this.enter(event, source ? besideTile(target, source, this.drag()) : target);
  }

  accept(event: DndEnterEvent | DndOverEvent): void {
    if (!event.getData(DATA_TYPE)) return;
    event.preventDefault();
    event.setDropEffect('move');
  }

  /** Moves the source by keys: the first step lifts it. */
  step(source: DragSource, step: number): void {
    const sections = this.storedSections();
    this.drag.set(steppedDrag(sections, this.drag() ?? startedDrag(sections, source), step));
  }

  /** A call or the system's own gesture takes the drag away: then nothing has moved. */
  end({ originalEvent }: DndEndEvent): void {
    if (RELEASES.includes(originalEvent.type)) this.drop();
    else this.drag.set(undefined);
  }

  /** Also for a drag that ended beside all sections: what the customer saw last holds. */
  drop(): void {
    const drag = this.drag();
    this.drag.set(undefined);
    if (!drag) return;
    const before = this.sectionQuery.sections();
    const after = this.rules.sectionsAfterDrop(this.storedSections(), drag);
    if (!arraysEqual(before, after)) this.actions.setSections(after);
  }
}
