import { clamp } from '@/core/geometry/geometry';
import { type DndSection, type DndTile, isImageTile } from './dnd-section';
import type { DragSource, StructureEditorDrag } from './section-drag';

/** Begins where the dragged tile is. */
export function startedDrag(sections: readonly DndSection[], source: DragSource) {
  const { sourceSectionNumber: targetSectionNumber, sourceImageId } = source;
  const tiles = sections[targetSectionNumber]?.allDndTiles ?? [];
  const index = tiles.findIndex((tile) => isImageTile(tile) && tile.photo.id === sourceImageId);
  return { ...source, targetSectionNumber, targetIndex: Math.max(0, index) };
}

/** Moves the target by some shown photos. Beyond the end of its section it goes on in the next. */
export function steppedDrag(
  sections: readonly DndSection[],
  drag: StructureEditorDrag,
  step: number,
): StructureEditorDrag {
  const { targetSectionNumber, targetIndex } = drag;
  const places = placesIn(sections[targetSectionNumber], drag);
  const place = places.findIndex((index) => index >= targetIndex);
  const next = clamp(place + step, 0, places.length - 1);
  if (next !== place) return { ...drag, targetIndex: places[next] ?? 0 };
  const neighbour = targetSectionNumber + Math.sign(step);
  if (!sections[neighbour]) return drag;
  const last = placesIn(sections[neighbour], drag).at(-1) ?? 0;
  return { ...drag, targetSectionNumber: neighbour, targetIndex: step < 0 ? last : 0 };
}

/** Where the dragged tile stands among those that are shown, counted from 1. */
export function placeOfDragged(sections: readonly DndSection[]) {
  const isDragged = (tile: DndTile) => tile.sectionMarker || tile.isDragged === true;
  const tiles = sections
    .find(({ allDndTiles }) => allDndTiles.some(isDragged))
    ?.allDndTiles.filter((tile) => tile.sectionMarker || tile.isVisible);
  return tiles && { place: tiles.findIndex(isDragged) + 1, count: tiles.length };
}

/** In front of each photo that is shown, and behind the last one. */
function placesIn(section: DndSection | undefined, { sourceImageId }: DragSource): number[] {
  const others = (section?.allDndTiles ?? [])
    .filter(isImageTile)
    .filter(({ photo }) => photo.id !== sourceImageId);
  const shown = others.flatMap(({ isVisible }, index) => (isVisible ? [index] : []));
  return [...shown, (shown.at(-1) ?? -1) + 1];
}
