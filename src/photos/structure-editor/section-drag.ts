import { InjectionToken } from '@angular/core';
import type { Section } from '@/model/project/layout';
import {
  type DndImageTile,
  type DndSection,
  dndSectionToSection,
  type DndTile,
  isImageTile,
} from './dnd-section';

/** What is dragged: a photo, or without one the start of a section. Sections count from 0. */
export interface DragSource {
  readonly sourceSectionNumber: number;
  readonly sourceImageId?: string | undefined;
}

export interface DragTarget {
  readonly targetSectionNumber: number;
  /** The place that the dragged tile takes in the section; -1 is the section's own start. */
  readonly targetIndex: number;
}

export type StructureEditorDrag = DragSource & DragTarget;

export type DndSections = readonly DndSection[];

/** What comes of a drag. Sections that it does not touch stay the same objects. */
export interface DragRules {
  readonly withDragPreview: (sections: DndSections, drag: StructureEditorDrag) => DndSections;
  readonly sectionsAfterDrop: (sections: DndSections, drag: StructureEditorDrag) => Section[];
}

/** Photos move. Where something else does too, the screen provides its own rules. */
export const DRAG_RULES = new InjectionToken<DragRules>('DRAG_RULES', {
  providedIn: 'root',
  factory: () => photoDragRules,
});

/**
 * Where a tile goes that enters another one. Once it is shown among them, it is counted with them;
 * the start of a section that enters them from the front has to pass the first one all the same.
 */
export function besideTile(
  target: DragTarget,
  source: DragSource,
  shown: DragTarget = { targetSectionNumber: source.sourceSectionNumber, targetIndex: -1 },
): DragTarget {
  const isCounted =
    shown.targetIndex >= 0 && shown.targetSectionNumber === target.targetSectionNumber;
  const isFromBehind = shown.targetSectionNumber > target.targetSectionNumber;
  if (source.sourceImageId || target.targetIndex < 0 || isCounted || isFromBehind) return target;
  return { ...target, targetIndex: target.targetIndex + 1 };
}

export const photoDragRules: DragRules = {
  withDragPreview: (sections, drag) => withMovedPhoto(sections, drag, { isDragged: true }),
  sectionsAfterDrop: (sections, drag) => withMovedPhoto(sections, drag).map(dndSectionToSection),
};

function withMovedPhoto(
  sections: DndSections,
  { sourceSectionNumber, sourceImageId, targetSectionNumber, targetIndex }: StructureEditorDrag,
  look: Partial<DndImageTile> = {},
): DndSections {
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

export function changeTiles(
  sections: DndSections,
  sectionNumber: number,
  change: (tiles: readonly DndTile[]) => readonly DndTile[],
): DndSections {
  const section = sections[sectionNumber];
  if (!section) return sections;
  return sections.with(sectionNumber, { ...section, allDndTiles: change(section.allDndTiles) });
}
