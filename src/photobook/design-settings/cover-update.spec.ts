import { DEFAULT_DESIGN_COLORS, DEFAULT_DESIGN_SETTINGS } from '@/model/design-settings';
import { newPhotoEntry } from '@/photos/testing/photo-fixture';
import type { BookDesignSettings } from './book-design-settings';
import { computeCoverUpdate, withCovers } from './cover-update';

const photo = newPhotoEntry('photo');
const copy = { ...photo, id: 'copy' };
const deselected = { ...photo, id: 'deselected', selected: false };
const library = [photo, copy, deselected];

const settingsWith = (frontCoverResourceIds: readonly string[]): BookDesignSettings => ({
  title: '',
  style: DEFAULT_DESIGN_SETTINGS,
  color: DEFAULT_DESIGN_COLORS,
  frontCoverResourceIds,
  backCoverResourceIds: [],
});

describe('a new choice for the cover', () => {
  it.each([
    ['keeps the copy that is there', ['copy'], ['copy'], ['photo', 'copy', 'deselected']],
    [
      'adds copies of other photos',
      ['copy'],
      ['copy', 'photo'],
      ['photo', 'copy', 'deselected', 'new'],
    ],
    ['removes what is not on it any more', ['copy'], ['photo'], ['photo', 'deselected', 'new']],
    ['removes a copy that was deselected', ['deselected'], ['deselected'], ['photo', 'copy']],
    ['passes over photos that are gone', [], ['gone'], ['photo', 'copy', 'deselected']],
  ])('%s', (_, present, chosen, expected) => {
    const update = computeCoverUpdate(
      library,
      { frontCoverResourceIds: chosen },
      settingsWith(present),
    );
    const known = new Set(library.map(({ id }) => id));
    const ids = withCovers(library, update).map(({ id }) => (known.has(id) ? id : 'new'));
    expect(ids).toEqual(expected);
  });
});
