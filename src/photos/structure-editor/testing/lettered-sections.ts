import { LibraryVisibility, type PlaceablePhoto } from '@/model/project/library';
import { SimilarPhotosService } from '../../similar/similar-photos-service';
import { newPhotoEntry } from '../../testing/photo-fixture';
import { type DndSection, sectionsToDndSections } from '../dnd-section';
import type { DragRules, StructureEditorDrag } from '../section-drag';

interface OtherParts {
  /** Take the place of the letters with their ids. */
  readonly photos?: readonly PlaceablePhoto[];
  readonly visibility?: LibraryVisibility;
}

/** Sections are written as words, their photos as letters. */
export function letteredSections(
  words: string,
  { photos = [], visibility = LibraryVisibility.SHOW_ALL_IMAGES }: OtherParts = {},
): DndSection[] {
  const letters = [...words].filter((letter) => letter !== ' ');
  const entries = [...letters.map((id) => newPhotoEntry(id)), ...photos];
  return sectionsToDndSections(
    {
      sections: words.split(' ').map((items, index) => ({
        id: `section ${index}`,
        items: [...items],
        selected: true,
      })),
      library: new Map(entries.map((entry) => [entry.id, entry])),
      visibility,
    },
    new SimilarPhotosService(),
  );
}

export function newDrag(
  [sourceSectionNumber, sourceImageId]: readonly [number, string | undefined],
  [targetSectionNumber, targetIndex]: readonly [number, number],
): StructureEditorDrag {
  return { sourceSectionNumber, sourceImageId, targetSectionNumber, targetIndex };
}

export function wordsAfterDrop(
  rules: DragRules,
  sections: readonly DndSection[],
  drag: StructureEditorDrag,
): string {
  return rules
    .sectionsAfterDrop(sections, drag)
    .map(({ items }) => items.join(''))
    .join(' ');
}
