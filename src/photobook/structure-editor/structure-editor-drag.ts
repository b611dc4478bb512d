import type { Section } from '@/core/project-model/layout';
import { newUuid } from '@/core/values';
import {
  type DndImageTile,
  type DndSection,
  dndSectionToSection,
  type DndTile,
  isImageTile,
} from './dnd-section';

/** What is dragged: a photo, or without one the start of a chapter. Chapters count from 0. */
export interface DragSource {
  readonly sourceSectionNumber: number;
  readonly sourceImageId?: string | undefined;
}

export interface DragTarget {
  readonly targetSectionNumber: number;
  /** The place that the dragged tile takes in the chapter; -1 is the chapter's own start. */
  readonly targetIndex: number;
}

export type StructureEditorDrag = DragSource & DragTarget;

type Sections = readonly DndSection[];

/** Tiles of one chapter; `to` is the first one that is no longer meant. */
interface TileRange {
  readonly sectionNumber: number;
  readonly from: number;
  readonly to: number;
}

/** What would come of a drop. Chapters that the drag does not touch stay the same objects. */
export function withDragPreview(sections: Sections, drag: StructureEditorDrag): Sections {
  if (drag.sourceImageId !== undefined) return withMovedPhoto(sections, drag, { isDragged: true });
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

/** The chapters after the drop; those that stay as they were are the same objects. */
export function sectionsAfterDrop(sections: Sections, drag: StructureEditorDrag): Section[] {
  const isPhotoDragged = drag.sourceImageId !== undefined;
  const changed = isPhotoDragged ? withMovedPhoto(sections, drag) : withMovedStart(sections, drag);
  return changed.map(dndSectionToSection);
}

function withMovedPhoto(
  sections: Sections,
  { sourceSectionNumber, sourceImageId, targetSectionNumber, targetIndex }: StructureEditorDrag,
  look: Partial<DndImageTile> = {},
): Sections {
  const source = sections[sourceSectionNumber];
  const photo = source?.allDndTiles
    .filter(isImageTile)
    .find((tile) => tile.photo.id === sourceImageId);
  if (!photo) return sections;
  const others = changeTiles(sections, sourceSectionNumber, (tiles) =>
    tiles.filter((tile) => tile !== photo),
  );
  const moved = changeTiles(others, targetSectionNumber, (tiles) =>
    tiles.toSpliced(Math.max(0, targetIndex), 0, { ...photo, ...look }),
  );
  if (sourceSectionNumber === targetSectionNumber) return moved;
  return moved.map((section, index) =>
    index === sourceSectionNumber ? { ...section, isLeftByDraggedPhoto: true } : section,
  );
}

/** A chapter takes over all photos between its old and its new start. */
function withMovedStart(sections: Sections, drag: StructureEditorDrag): Sections {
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

function changeTiles(
  sections: Sections,
  sectionNumber: number,
  change: (tiles: readonly DndTile[]) => readonly DndTile[],
): Sections {
  const section = sections[sectionNumber];
  if (!section) return sections;
  return sections.with(sectionNumber, { ...section, allDndTiles: change(section.allDndTiles) });
}

function newDndSection(allDndTiles: readonly DndTile[]): DndSection {
  return { originalSection: { id: newUuid(), items: [], selected: true }, allDndTiles };
}
