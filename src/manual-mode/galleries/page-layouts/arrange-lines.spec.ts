import { at } from '../../testing/documents';
import { frameSlot, newPageLayout } from '../../testing/page-layouts';
import { linesOf, placesOf, samePlace } from './arrange-lines';

const layout = (id: string, imageCount: number, singlePageLayout = false) => {
  const slots = Array.from({ length: imageCount }, (_, index) => frameSlot(`${index}`, at(50, 50)));
  return { id, layout: newPageLayout(slots, { singlePageLayout }), picture: '' };
};

/** A layout for single pages has its frames twice. */
const layouts = [
  layout('a', 3),
  layout('b', 2),
  layout('c', 3),
  layout('d', 4, true),
  layout('e', 3),
];

it.each([
  { columns: 1, height: 100, lines: '2 b d 3 a c e', offsets: [0, 34, 142, 250, 284, 392, 500] },
  { columns: 2, height: 48, lines: '2 b+d 3 a+c e', offsets: [0, 34, 90, 124, 180] },
])('groups layouts by their photos in $columns columns', ({ columns, height, ...expected }) => {
  const lines = linesOf(layouts, columns);
  expect(lines.map(({ key }) => key.replace(' ', '+')).join(' ')).toBe(expected.lines);
  const { offsets, totalHeight } = placesOf(lines, height);
  expect(offsets).toEqual(expected.offsets);
  expect(totalHeight).toBe((expected.offsets.at(-1) ?? 0) + height + 8);
});

it.each([
  { line: 'a heading', one: 250, two: 90 },
  { line: 'the first layout of two', one: 284, two: 124 },
  { line: 'a layout alone', one: 500, two: 180 },
])('keeps $line at the top when the columns change', ({ one, two }) => {
  const arranged = (columns: number, height: number) => {
    const lines = linesOf(layouts, columns);
    return { lines, places: placesOf(lines, height) };
  };
  for (const scrolledPast of [-0.5, 5]) {
    expect(samePlace(one + scrolledPast, arranged(1, 100), arranged(2, 48))).toBe(two);
    expect(samePlace(two + scrolledPast, arranged(2, 48), arranged(1, 100))).toBe(one);
  }
});
