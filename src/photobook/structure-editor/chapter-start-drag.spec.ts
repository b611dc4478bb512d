import { seededRandom } from '@/core/testing/seeded-random';
import { LibraryVisibility } from '@/model/project/library';
import { type DndSection, isImageTile } from '@/photos/structure-editor/dnd-section';
import { besideTile, type StructureEditorDrag } from '@/photos/structure-editor/section-drag';
import {
  letteredSections,
  newDrag,
  wordsAfterDrop,
} from '@/photos/structure-editor/testing/lettered-sections';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import { chapterDragRules } from './chapter-start-drag';

const START = undefined;

const chaptersAfter = (book: readonly DndSection[], drag: StructureEditorDrag) =>
  wordsAfterDrop(chapterDragRules, book, drag);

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
    expect(chaptersAfter(letteredSections(chapters), newDrag(source, target))).toBe(expected);
  });

  it('also takes over photos that are not shown', () => {
    const photos = [newPhotoEntry('c', {}, { selected: false })];
    const visibility = LibraryVisibility.HIDE_DESELECTED_IMAGES;
    const book = letteredSections('ab cd', { photos, visibility });
    expect(chaptersAfter(book, newDrag([1, START], [1, 1]))).toBe('abc d');
  });
});

/** Enters the photos one after the other, each where the screen shows it by then. */
function dragOver(chapters: string, source: number, photos: string): string {
  const book = letteredSections(chapters);
  let drag: StructureEditorDrag | undefined;
  for (const photo of photos) {
    const shown = drag ? chapterDragRules.withDragPreview(book, drag) : book;
    const places = shown.map(({ allDndTiles }) =>
      allDndTiles.findIndex((tile) => isImageTile(tile) && tile.photo.id === photo),
    );
    const targetSectionNumber = places.findIndex((index) => index >= 0);
    const target = { targetSectionNumber, targetIndex: places[targetSectionNumber] ?? -1 };
    const start = { sourceSectionNumber: source };
    drag = { ...start, ...besideTile(target, start, drag) };
  }
  return drag ? chaptersAfter(book, drag) : chapters;
}

it.each([
  ['forward', 1, 'e', 'de', 'abcde f g'],
  ['into a later chapter', 0, 'd', 'bcd', 'abcd ef g'],
  ['back', 1, 'b', 'cb', 'a bcdef g'],
] as const)('passes the photo it is dropped on, however fast it is dragged %s', (...row) => {
  const [, source, fast, slow, expected] = row;
  expect([fast, slow].map((photos) => dragOver('abc def g', source, photos))).toEqual([
    expected,
    expected,
  ]);
});

it('never loses or doubles a photo, whatever is dragged where', () => {
  const random = seededRandom(3);
  const book = letteredSections('abc  def g hijkl');
  for (let round = 0; round < 500; round++) {
    const chapter = random.below(book.length);
    const photo = random.pick([START, ...(book[chapter]?.originalSection.items ?? [])]);
    const target = random.below(book.length);
    const index = random.below((book[target]?.allDndTiles.length ?? 0) + 2) - 1;
    const after = chaptersAfter(book, newDrag([chapter, photo], [target, index]));
    expect([...after.replaceAll(' ', '')].sort().join('')).toBe('abcdefghijkl');
  }
});
