import { arraysEqual } from '@/core/util/arrays';
import type { Section } from '@/model/project/layout';
import {
  isPhotoEntry,
  LibraryVisibility,
  type PlaceablePhoto,
  type PlaceableResource,
} from '@/model/project/library';
import { NO_GROUP_ID } from '@/model/project/photo';
import type { SimilarPhotosData, SimilarPhotosService } from '../similar/similar-photos-service';

export interface DndImageTile {
  readonly sectionMarker: false;
  readonly photo: PlaceablePhoto;
  readonly isVisible: boolean;
  /** All photos of the same, this one among them. */
  readonly similarImagesCount: number;
  /** Those of them that hide behind this one and go where it goes. */
  readonly hiddenSimilarImageIds: readonly string[];
  /** Shown where it would land. */
  readonly isDragged?: boolean;
  /** Would go to another section with the start that is being dragged. */
  readonly removePreview?: boolean;
}

/** Shows where a section would start. */
interface DndSectionMarkerTile {
  readonly sectionMarker: true;
  readonly sectionNumber: number;
}

export type DndTile = DndImageTile | DndSectionMarkerTile;

/** A chapter of a book or a month of a calendar, as the customer sees it. */
export interface DndSection {
  readonly originalSection: Section;
  readonly allDndTiles: readonly DndTile[];
  /** Keeps its height, so that nothing moves beneath the pointer while one of its photos is away. */
  readonly isLeftByDraggedPhoto?: boolean;
}

export interface ProjectStructure {
  readonly sections: readonly Section[];
  readonly library: ReadonlyMap<string, PlaceableResource>;
  readonly visibility: LibraryVisibility;
}

export function isImageTile(tile: DndTile): tile is DndImageTile {
  return !tile.sectionMarker;
}

/** The places that its photos take. */
export function placeCountOf({ allDndTiles, isLeftByDraggedPhoto }: DndSection): number {
  const shown = allDndTiles.filter((tile) => tile.sectionMarker || tile.isVisible);
  return shown.length + (isLeftByDraggedPhoto ? 1 : 0);
}

/** Of photos that look alike, those left out stand behind the best one, wherever that is. */
export function sectionsToDndSections(
  { sections, library, visibility }: ProjectStructure,
  similarPhotosService: SimilarPhotosService,
): DndSection[] {
  const photosBySection = sections.map(({ items }) => photosAmong(items, library));
  const similar = similarPhotosService.similarPhotosDataOf(
    photosBySection.flat().filter(({ resource }) => resource.structureData.groupId !== NO_GROUP_ID),
  );
  const showsAll = visibility === LibraryVisibility.SHOW_ALL_IMAGES;
  return sections.map((originalSection, index) => ({
    originalSection,
    allDndTiles: (photosBySection[index] ?? [])
      .filter((photo) => similarPhotosService.isPhotoVisibleInStructureEditor(photo, similar))
      .map((photo) => tileOf(photo, similar, showsAll)),
  }));
}

/** A section whose photos stay is the same object as before. */
export function dndSectionToSection({ originalSection, allDndTiles }: DndSection): Section {
  const items = allDndTiles
    .filter(isImageTile)
    .flatMap(({ photo, hiddenSimilarImageIds }) => [photo.id, ...hiddenSimilarImageIds]);
  return arraysEqual(items, originalSection.items)
    ? originalSection
    : { ...originalSection, items };
}

function photosAmong(
  ids: readonly string[],
  library: ProjectStructure['library'],
): readonly PlaceablePhoto[] {
  return ids.flatMap((id) => {
    const entry = library.get(id);
    return entry && isPhotoEntry(entry) ? [entry] : [];
  });
}

function tileOf(
  photo: PlaceablePhoto,
  { groups }: SimilarPhotosData,
  showsAll: boolean,
): DndImageTile {
  const group = groups.get(photo.resource.structureData.groupId);
  const hidden =
    group?.imageToDisplay === photo
      ? group.photos.filter((other) => other !== photo && !other.selected)
      : [];
  return {
    sectionMarker: false,
    photo,
    isVisible: photo.selected || showsAll,
    similarImagesCount: group?.photos.length ?? 0,
    hiddenSimilarImageIds: hidden.map(({ id }) => id),
  };
}
