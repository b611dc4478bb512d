import { LibraryVisibility } from '@/model/project/library';
import { newPhotoEntry } from '../testing/photo-fixture';
import type { DndSection } from './dnd-section';
import { startedDrag, steppedDrag } from './keyboard-drag';
import { photoDragRules, type StructureEditorDrag } from './section-drag';
import { letteredSections, newDrag, wordsAfterDrop } from './testing/lettered-sections';

const after = (sections: readonly DndSection[], drag: StructureEditorDrag) =>
  wordsAfterDrop(photoDragRules, sections, drag);

describe('a photo', () => {
  it.each([
    ['further back in its section', 'abcdef gh', [0, 'c'], [0, 5], 'abdefc gh'],
    ['to the front of its section', 'abcdef gh', [0, 'f'], [0, 2], 'abfcde gh'],
    ['in front of one of another section', 'ab cd', [0, 'b'], [1, 1], 'a cbd'],
    ['to the start of another section', 'ab cd', [0, 'b'], [1, -1], 'a bcd'],
    ['behind the last one', 'ab cd', [1, 'c'], [0, 2], 'abc d'],
    ['out of a section that stays empty', 'a bc', [0, 'a'], [1, 0], ' abc'],
  ] as const)('goes %s', (_, words, source, target, expected) => {
    expect(after(letteredSections(words), newDrag(source, target))).toBe(expected);
  });

  it('takes along those that hide behind it, also from other sections', () => {
    const alike = { structureData: { groupId: 7 } };
    const photos = [
      newPhotoEntry('b', alike),
      newPhotoEntry('c', alike, { selected: false }),
      newPhotoEntry('e', alike, { selected: false }),
    ];
    const sections = letteredSections('abc de fg', { photos });
    expect(after(sections, newDrag([0, 'b'], [2, 1]))).toBe('a d fbceg');
  });

  it('that was left out does not hide behind another one that it does not resemble', () => {
    const photos = ['a', 'b', 'c'].map((id) => newPhotoEntry(id, {}, { selected: false }));
    expect(letteredSections('abc', { photos })[0]?.allDndTiles).toHaveLength(3);
  });
});

it('leaves all sections alone that a drag does not touch', () => {
  const sections = letteredSections('ab cd ef gh');
  const preview = photoDragRules.withDragPreview(sections, newDrag([0, 'a'], [2, 1]));
  expect(preview.map((section, index) => section === sections[index])).toEqual([
    false,
    true,
    false,
    true,
  ]);
  const unmoved = photoDragRules.sectionsAfterDrop(sections, newDrag([0, 'a'], [0, 0]));
  expect(unmoved.every((section, index) => section === sections[index]?.originalSection)).toBe(
    true,
  );
});

it('leads photos by keys through all sections, and skips what is not shown', () => {
  const photos = [newPhotoEntry('b', {}, { selected: false })];
  const visibility = LibraryVisibility.HIDE_DESELECTED_IMAGES;
  const sections = letteredSections('abc de', { photos, visibility });
  let current = startedDrag(sections, { sourceSectionNumber: 0, sourceImageId: 'a' });
  const walk = [1, 1, 1, 1, 1, -4].map((step) => {
    current = steppedDrag(sections, current, step);
    return after(sections, current);
  });
  expect(walk).toEqual(['bca de', 'bc ade', 'bc dae', 'bc dea', 'bc dea', 'bc ade']);
});
