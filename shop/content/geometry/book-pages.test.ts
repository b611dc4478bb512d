import assert from 'node:assert/strict';
import { test } from 'node:test';
import { bookContentAreas, bookGeometry, type BookFormat } from './book-pages.ts';

const startingRight: BookFormat = {
  productKey: 'BOOK',
  trim: { width: 210, height: 297 },
  bleed: 3,
  firstPage: 'right',
  variants: [{ pages: 8, spine: 6 }],
  hasSpine: true,
  hasDoubleLastPage: false,
};
const startingLeft: BookFormat = { ...startingRight, firstPage: 'left', hasDoubleLastPage: true };
const variant = { pages: 8, spine: 6 };

const sheets = (format: BookFormat) =>
  bookContentAreas(format, variant).map((area) => `${area.name}: ${area.contentLayout}`);

test('The pages of a book begin and end with a single page when the first one lies on the right', () => {
  assert.deepEqual(sheets(startingRight), [
    'U1: cover-60',
    '1: page-first',
    '2 – 3: page',
    '4 – 5: page',
    '6 – 7: page',
    '8: page-last',
  ]);
});

test('The pages of a book are spreads only when the first one lies on the left', () => {
  assert.deepEqual(sheets(startingLeft), [
    'U1: cover-60',
    '1 – 2: page',
    '3 – 4: page',
    '5 – 6: page',
    '7 – 8: page-last',
  ]);
});

test('The pages of a book wrap a spine between two covers that carry the bleed on their outer edges', () => {
  const { contentLayouts, layoutRegions } = bookGeometry(startingRight);
  const cover = contentLayouts.find((layout) => layout.id === 'cover-60');
  assert.deepEqual(cover?.bounds, { x: 0, y: 0, width: 432, height: 303 });
  assert.deepEqual(cover?.designRegions[0]?.layoutRegionSets[0]?.layoutRegions, [
    { layoutRegionId: 'backCover', x: 0, y: 0 },
    { layoutRegionId: 'spine-60', x: 213, y: 0 },
    { layoutRegionId: 'frontCover', x: 219, y: 0 },
  ]);
  const front = layoutRegions.find((region) => region.id === 'frontCover');
  assert.deepEqual(front?.bleed, { top: 3, right: 3, bottom: 3, left: 0 });
});

test('Photos on a cover are drawn to the fold on their own side of the spine', () => {
  const foldsOf = (format: BookFormat, id: string) => {
    const layout = bookGeometry(format).contentLayouts.find((each) => each.id === id);
    const lines = layout?.designRegions[0]?.snappingInfo.lines ?? [];
    return lines.map(({ position, snappingThreshold }) => [
      position,
      ...Object.keys(snappingThreshold),
    ]);
  };
  const thin = { ...startingRight, variants: [{ pages: 8, spine: 1.5 }] };
  assert.deepEqual(foldsOf(thin, 'cover-15').slice(0, 2), [
    [213, 'end'],
    [214.5, 'start'],
  ]);
  assert.deepEqual(foldsOf(thin, 'page')[0], [213, 'start', 'center', 'end']);
});
