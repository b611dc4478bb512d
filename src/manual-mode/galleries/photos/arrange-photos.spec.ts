import { type FilteringSettings, PhotoSortOrder } from '@/ui/gallery-bar/gallery-settings';
import { filteringSettingsToFn, sortingSettingsToFn } from './arrange-photos';

const photo = (name: string, usageCount: number, dateAdded: number, dateTaken: number) => ({
  name,
  usageCount,
  dateAdded,
  dateTaken,
});
const photos = [
  photo('See 10.jpg', 0, 3, 1),
  photo('see 2.jpg', 1, 1, 3),
  photo('Boot.jpg', 2, 2, 2),
];
const names = (tiles: typeof photos) => tiles.map(({ name }) => name.replace('.jpg', ''));

it.each([
  [PhotoSortOrder.NAME, true, ['Boot', 'see 2', 'See 10']],
  [PhotoSortOrder.CREATION_DATE, true, ['See 10', 'Boot', 'see 2']],
  [PhotoSortOrder.ADDED_DATE, true, ['See 10', 'Boot', 'see 2']],
  [PhotoSortOrder.ADDED_DATE, false, ['see 2', 'Boot', 'See 10']],
])('sorts by %i, ascending: %s', (order, ascending, expected) => {
  expect(names(photos.toSorted(sortingSettingsToFn({ order, ascending }, 'de')))).toEqual(expected);
});

const all: FilteringSettings = {
  showAlreadyUsedImages: true,
  showNotUsedImages: true,
  showMultiUsedImages: true,
  showSubFoldersSetting: false,
  showSubFolders: false,
  showFileNames: false,
  fileNameFilter: '',
};

it('finds a name whose accents are letters of their own', () => {
  const filter = filteringSettingsToFn({ ...all, fileNameFilter: 'köln' });
  expect(filter(photo('Köln.jpg'.normalize('NFD'), 0, 0, 0))).toBe(true);
});

it.each<[Partial<FilteringSettings>, string[]]>([
  [{}, ['See 10', 'see 2', 'Boot']],
  [{ fileNameFilter: 'SEE' }, ['See 10', 'see 2']],
  [{ fileNameFilter: ' see ' }, ['See 10', 'see 2']],
  [{ fileNameFilter: 's*2.jpg' }, ['see 2']],
  [{ fileNameFilter: '(' }, []],
  [{ showNotUsedImages: false }, ['see 2', 'Boot']],
  [{ showAlreadyUsedImages: false }, ['See 10', 'Boot']],
  [{ showMultiUsedImages: false }, ['See 10', 'see 2']],
])('filters with %o', (settings, expected) => {
  expect(names(photos.filter(filteringSettingsToFn({ ...all, ...settings })))).toEqual(expected);
});
