import { newAlbumSelection } from '@/model/album-selection';
import { newAlbum, newPhoto } from '../../testing/photo-fixture';
import { AlbumPhotosChoice } from './album-photos-choice';
import type { AlbumPhotosSelection } from './album-photos-selection';

const photos = ['1', '2', '3'].map((id) => newPhoto(id));
const album = newAlbum('trip', photos);
const before: AlbumPhotosSelection = newAlbumSelection(album);

function choose(
  steps: string,
  rules = {},
  selection: Partial<AlbumPhotosSelection> = {},
): AlbumPhotosChoice {
  const choice = new AlbumPhotosChoice(
    { ...before, ...selection },
    { isMultiSelection: true, maxSelectablePhotos: undefined, ...rules },
  );
  choice.show(photos);
  for (const step of steps) {
    const photo = photos.find(({ id }) => id === step);
    if (photo) choice.toggle(photo);
    else choice.selectAll(step === '+');
  }
  return choice;
}

const resultOf = (choice: AlbumPhotosChoice) => {
  const { selectAll, selectedImages } = choice.result();
  return [selectAll, selectedImages.map(({ id }) => id).join('')];
};

it.each([
  { steps: '31', result: [false, '13'] },
  { steps: '+', result: [true, '123'] },
  { steps: '+2', result: [false, '13'] },
  { steps: '+-', result: [false, ''] },
  { steps: '123', result: [false, '123'], isAllSelected: true },
  { steps: '123', rules: { maxSelectablePhotos: 2 }, result: [false, '12'] },
  { steps: '1213', rules: { maxSelectablePhotos: 2 }, result: [false, '23'] },
  { steps: '12', rules: { isMultiSelection: false }, result: [false, '2'] },
  { steps: '11', rules: { isMultiSelection: false }, result: [false, ''] },
  { steps: '', selection: { selectAll: true }, result: [true, ''], isAllSelected: true },
  { steps: '2', selection: { selectAll: true }, result: [false, '13'] },
])('choosing $steps with $rules from $selection', (example) => {
  const choice = choose(example.steps, example.rules, example.selection);
  expect(resultOf(choice)).toEqual(example.result);
  if (example.isAllSelected) expect(choice.isAllSelected()).toBe(true);
});

it('keeps what is chosen when photos come and go, and takes new ones into a whole album', () => {
  const changed = [...photos.slice(1), newPhoto('4')];
  const some = choose('12');
  some.show(changed);
  expect(resultOf(some)).toEqual([false, '2']);
  const all = choose('+');
  all.show(changed);
  expect(resultOf(all)).toEqual([true, '234']);
});
