import {
  albumSelectionCount,
  imagesInDateFilter,
  isAlbumFullySelected,
  newAlbumSelection,
  selectedImagesOfGroups,
  type AlbumImageSelection,
} from './album-selection';

const image = (id: string, ...time: [number, number, number, number?, number?, number?]) => ({
  id,
  creationDate: new Date(...time).getTime(),
});

const evening = image('evening', 2025, 6, 10, 23, 30);
const nextDay = image('next day', 2025, 6, 11, 0, 0, 1);
const before = image('before', 2025, 6, 1);

const selection: AlbumImageSelection = {
  ...newAlbumSelection({ numberOfImages: 10 }),
  selectedImages: [before, evening, nextDay],
};

it('counts the whole last day of the filter', () => {
  const filtered = {
    ...selection,
    filterStartDate: new Date(2025, 6, 2),
    filterEndDate: new Date(2025, 6, 10),
  };
  expect(imagesInDateFilter(filtered)).toEqual([evening]);
  expect(albumSelectionCount(filtered)).toBe(1);
});

it('counts every image of an album that was picked whole', () => {
  const whole = { ...selection, selectAll: true };
  expect([isAlbumFullySelected(selection), isAlbumFullySelected(whole)]).toEqual([false, true]);
  expect(albumSelectionCount(whole)).toBe(10);
});

it('takes an image once, and only from the groups that are chosen', () => {
  const other = { ...selection, selectedImages: [nextDay, image('new', 2025, 7, 1)] };
  const dropped = { ...selection, groupSelected: false, selectedImages: [image('x', 2025, 7, 2)] };
  const ids = selectedImagesOfGroups([selection, dropped, other]).map(({ id }) => id);
  expect(ids).toEqual(['before', 'evening', 'next day', 'new']);
});
