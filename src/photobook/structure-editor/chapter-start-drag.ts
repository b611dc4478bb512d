import { newUuid } from '@/core/values';
import {
  type DndSection,
  dndSectionToSection,
  type DndTile,
} from '@/photos/structure-editor/dnd-section';
import {
  changeTiles,
  type DndSections,
  type DragRules,
  photoDragRules,
  type StructureEditorDrag,
} from '@/photos/structure-editor/section-drag';

/** Tiles of one chapter; `to` is the first one that is no longer meant. */
interface TileRange {
  readonly sectionNumber: number;
  readonly from: number;
  readonly to: number;
}

/** In a book, the starts of the chapters move like its photos. */
export const chapterDragRules: DragRules = {
  withDragPreview: (sections, drag) =>
    isPhotoDragged(drag)
      ? photoDragRules.withDragPreview(sections, drag)
      : withStartPreview(sections, drag),
  sectionsAfterDrop: (sections, drag) =>
    isPhotoDragged(drag)
      ? photoDragRules.sectionsAfterDrop(sections, drag)
      : withMovedStart(sections, drag).map(dndSectionToSection),
};

function isPhotoDragged({ sourceImageId }: StructureEditorDrag): boolean {
  return sourceImageId !== undefined;
}

function withStartPreview(sections: DndSections, drag: StructureEditorDrag): DndSections {
  if (drag.targetIndex < 0) return sections;
  const marked = passedTiles(drag).reduce(
    (preview, { sectionNumber, from, to }) =>
      changeTiles(preview, sectionNumber, (tiles) =>
        tiles.map((tile, index) =>
          index >= from && index < to ? { ...tile, removePreview: true } : tile,
        ),
      ),
    sections,
  );
  const marker = { sectionMarker: true, sectionNumber: drag.sourceSectionNumber } as const;
  return changeTiles(marked, drag.targetSectionNumber, (tiles) =>
    tiles.toSpliced(drag.targetIndex, 0, marker),
  );
}

/** A chapter takes over all photos between its old and its new start. */
function withMovedStart(sections: DndSections, drag: StructureEditorDrag): DndSections {
  const { sourceSectionNumber: source, targetSectionNumber: target } = drag;
  if (drag.targetIndex < 0) return sections;
  const passed = passedTiles(drag);
  const moved = passed.flatMap(
    ({ sectionNumber, from, to }) => sections[sectionNumber]?.allDndTiles.slice(from, to) ?? [],
  );
  if (moved.length === 0) return sections;
  const remaining = passed.reduce(
    (others, { sectionNumber, from, to }) =>
      changeTiles(others, sectionNumber, (tiles) => [...tiles.slice(0, from), ...tiles.slice(to)]),
    sections,
  );
  if (source === target) {
    return source === 0
      ? [newDndSection(moved), ...remaining]
      : changeTiles(remaining, source - 1, (tiles) => [...tiles, ...moved]);
  }
  const isAbsorbed = ({ allDndTiles }: DndSection, index: number) =>
    allDndTiles.length === 0 && passed.some(({ sectionNumber }) => sectionNumber === index);
  return changeTiles(remaining, source, (tiles) =>
    source < target ? [...tiles, ...moved] : [...moved, ...tiles],
  ).filter((section, index) => !isAbsorbed(section, index));
}

/** The tiles between the old and the new start of a chapter, in the order of the book. */
function passedTiles(drag: StructureEditorDrag): TileRange[] {
  const { sourceSectionNumber: source, targetSectionNumber: target, targetIndex } = drag;
  const first = Math.min(source, target) + 1;
  const between = Array.from({ length: Math.max(source, target) - first }, (_, index) => ({
    sectionNumber: first + index,
    from: 0,
    to: Infinity,
  }));
  return target < source
    ? [{ sectionNumber: target, from: targetIndex, to: Infinity }, ...between]
    : [...between, { sectionNumber: target, from: 0, to: targetIndex }];
}

function newDndSection(allDndTiles: readonly DndTile[]): DndSection {
  return { originalSection: { id: newUuid(), items: [], selected: true }, allDndTiles };
}
