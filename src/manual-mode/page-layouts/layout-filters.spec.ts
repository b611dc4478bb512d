import { at } from '../testing/documents';
import { frameSlot, newPageLayout, textSlot } from '../testing/page-layouts';
import { IMAGE_RANGES, isInImageRange } from './layout-filters';

it.each([
  { frames: 0, ranges: 'ALL' },
  { frames: 3, ranges: 'ALL 1_3' },
  { frames: 4, ranges: 'ALL 4_6' },
  { frames: 7, ranges: 'ALL 7_MORE' },
  { frames: 9, singlePageLayout: true, ranges: 'ALL 4_6' },
  { frames: 7, singlePageLayout: true, ranges: 'ALL' },
])('finds a layout with $frames frames in $ranges', ({ frames, singlePageLayout, ranges }) => {
  const slots = Array.from({ length: frames }, (_, index) => frameSlot(`${index}`, at(50, 50)));
  const caption = textSlot('caption', at(50, 50), '');
  const layout = newPageLayout([...slots, caption], {
    singlePageLayout: singlePageLayout ?? false,
  });
  const found = IMAGE_RANGES.filter((range) => isInImageRange(layout, range));
  expect(found.map(({ label }) => label.split('.').at(-1)).join(' ')).toBe(ranges);
});
