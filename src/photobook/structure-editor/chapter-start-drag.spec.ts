import { LibraryVisibility, type PlaceablePhoto } from '@/core/project-model/library';
import { seededRandom } from '@/core/util/seeded-random';
import { SimilarPhotosService } from '@/photos/similar/similar-photos-service';
import { type DndSection, sectionsToDndSections } from '@/photos/structure-editor/dnd-section';
import { startedDrag, steppedDrag } from '@/photos/structure-editor/keyboard-drag';
import type { StructureEditorDrag } from '@/photos/structure-editor/section-drag';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { chapterDragRules } from './chapter-start-drag';

const { sectionsAfterDrop, withDragPreview } = chapterDragRules;

const START = undefined;

interface BookParts {
  readonly photos?: readonly PlaceablePhoto[];
  readonly visibility?: LibraryVisibility;
}

/** Chapters are written as words, their photos as letters. */
function newBook(chapters: string, { photos = [], visibility }: BookParts = {}): DndSection[] {
  const letters = [...chapters].filter((letter) => letter !== ' ');
  const entries = [...letters.map((id) => newPhotoEntry(id)), ...photos];
  return sectionsToDndSections(
    {
      sections: chapters.split(' ').map((items, index) => ({
        id: `chapter ${index}`,
        items: [...items],
        selected: true,
      })),
      library: new Map(entries.map((entry) => [entry.id, entry])),
      visibility: visibility ?? LibraryVisibility.SHOW_ALL_IMAGES,
    },
    new SimilarPhotosService(),
  );
}

const drag = (
  [sourceSectionNumber, sourceImageId]: readonly [number, string | undefined],
  [targetSectionNumber, targetIndex]: readonly [number, number],
): StructureEditorDrag => ({
  sourceSectionNumber,
  sourceImageId,
  targetSectionNumber,
  targetIndex,
});

const chaptersAfter = (book: readonly DndSection[], done: StructureEditorDrag) =>
  sectionsAfterDrop(book, done)
    .map(({ items }) => items.join(''))
    .join(' ');

describe('a photo', () => {
  it.each([
    ['further back in its chapter', 'abcdef gh', [0, 'c'], [0, 5], 'abdefc gh'],
    ['to the front of its chapter', 'abcdef gh', [0, 'f'], [0, 2], 'abfcde gh'],
    ['in front of one of another chapter', 'ab cd', [0, 'b'], [1, 1], 'a cbd'],
    ['to the start of another chapter', 'ab cd', [0, 'b'], [1, -1], 'a bcd'],
    ['behind the last one', 'ab cd', [1, 'c'], [0, 2], 'abc d'],
    ['out of a chapter that stays empty', 'a bc', [0, 'a'], [1, 0], ' abc'],
  ] as const)('goes %s', (_, chapters, source, target, expected) => {
    expect(chaptersAfter(newBook(chapters), drag(source, target))).toBe(expected);
  });

  it('takes along those that hide behind it, also from other chapters', () => {
    const alike = { structureData: { groupId: 7 } };
    const photos = [
      newPhotoEntry('b', alike),
      newPhotoEntry('c', alike, { selected: false }),
      newPhotoEntry('e', alike, { selected: false }),
    ];
    const book = newBook('abc de fg', { photos });
    expect(chaptersAfter(book, drag([0, 'b'], [2, 1]))).toBe('a d fbceg');
  });

  it('that was left out does not hide behind another one that it does not resemble', () => {
    const photos = ['a', 'b', 'c'].map((id) => newPhotoEntry(id, {}, { selected: false }));
    expect(newBook('abc', { photos })[0]?.allDndTiles).toHaveLength(3);
  });
});

describe('the start of a chapter', () => {
  it.each([
    ['within its chapter', 'ab cdef g', [1, START], [1, 3], 'abcde f g'],
    ['within the first chapter', 'abcd ef', [0, START], [0, 3], 'abc d ef'],
    ['behind all photos of its chapter', 'ab cd e', [1, START], [1, 2], 'abcd  e'],
    ['over whole chapters before it', 'a bc d ef gh', [4, START], [1, 0], 'a bcdefgh'],
    ['behind a later chapter', 'a b c de f', [1, START], [3, 2], 'a bcde f'],
    ['into a later chapter', 'a b c de f', [1, START], [3, 1], 'a bcd e f'],
    ['onto another start', 'ab cd ef', [2, START], [0, -1], 'ab cd ef'],
  ] as const)('moves %s', (_, chapters, source, target, expected) => {
    expect(chaptersAfter(newBook(chapters), drag(source, target))).toBe(expected);
  });

  it('also takes over photos that are not shown', () => {
    const photos = [newPhotoEntry('c', {}, { selected: false })];
    const book = newBook('ab cd', { photos, visibility: LibraryVisibility.HIDE_DESELECTED_IMAGES });
    expect(chaptersAfter(book, drag([1, START], [1, 1]))).toBe('abc d');
  });
});

it('leaves all chapters alone that a drag does not touch', () => {
  const book = newBook('ab cd ef gh');
  const preview = withDragPreview(book, drag([0, 'a'], [2, 1]));
  expect(preview.map((section, index) => section === book[index])).toEqual([
    false,
    true,
    false,
    true,
  ]);
  const unmoved = sectionsAfterDrop(book, drag([0, 'a'], [0, 0]));
  expect(unmoved.every((section, index) => section === book[index]?.originalSection)).toBe(true);
});

it('leads photos by keys through the whole book, and skips what is not shown', () => {
  const photos = [newPhotoEntry('b', {}, { selected: false })];
  const book = newBook('abc de', { photos, visibility: LibraryVisibility.HIDE_DESELECTED_IMAGES });
  let current = startedDrag(book, { sourceSectionNumber: 0, sourceImageId: 'a' });
  const walk = [1, 1, 1, 1, 1, -4].map((step) => {
    current = steppedDrag(book, current, step);
    return chaptersAfter(book, current);
  });
  expect(walk).toEqual(['bca de', 'bc ade', 'bc dae', 'bc dea', 'bc dea', 'bc ade']);
});

it('never loses or doubles a photo, whatever is dragged where', () => {
  const random = seededRandom(3);
  const book = newBook('abc  def g hijkl');
  for (let round = 0; round < 500; round++) {
    const sourceSectionNumber = random.below(book.length);
    const items = book[sourceSectionNumber]?.originalSection.items ?? [];
    const sourceImageId = random.pick([undefined, ...items]);
    const target = random.below(book.length);
    const index = random.below((book[target]?.allDndTiles.length ?? 0) + 2) - 1;
    const after = chaptersAfter(book, drag([sourceSectionNumber, sourceImageId], [target, index]));
    expect([...after.replaceAll(' ', '')].sort().join('')).toBe('abcdefghijkl');
  }
});
