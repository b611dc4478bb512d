import { Degree, MM } from '@/core/geometry/units';
import type { RegionDistinction } from '@/products/catalogue/page-geometry';
import { sampleNode } from '../testing/sample-page';
import { pairRegionDistinctions, remapPositionToRegions } from './region-remapping';

/** A back and a front of 200 mm. The background of the back runs on over the spine. */
function coverWith(spine: number): RegionDistinction[] {
  const region = (position: 'Left' | 'Right' | 'Spine', x: number, width: number) => ({
    id: position,
    type: 'PartialRegion' as const,
    position,
    region: { x: MM(x), y: MM(0), width: MM(width), height: MM(200) },
  });
  return [
    region('Left', 0, 200 + spine),
    region('Right', 200 + spine, 200),
    region('Spine', 200, spine),
  ];
}

const pageOf = (width: number) => ({ x: MM(0), y: MM(0), width: MM(width), height: MM(200) });

it.each([
  { what: 'a photo on the back ends at the fold', from: [20, 200], to: [20, 200] },
  { what: 'a photo on the front begins there', from: [202, 400], to: [212, 410] },
  { what: 'a photo over back and spine still covers both', from: [0, 202], to: [0, 212] },
  { what: 'a photo over the whole cover still covers it', from: [0, 402], to: [0, 412] },
])('when a book gets thicker and thin again, $what', ({ from, to }) => {
  const [thin, thick] = [coverWith(2), coverWith(12)];
  const edgesAfter = ([left = 0, right = 0]: number[], before = thin, after = thick) => {
    const { common } = sampleNode('photo', [left, 50, right - left, 100], { type: 'photo' });
    const place = remapPositionToRegions(pairRegionDistinctions(before, after), common);
    return [-0.5, 0.5].map((part) => Math.round(place.centerX + part * place.width));
  };
  expect(edgesAfter(from)).toEqual(to);
  expect(edgesAfter(to, thick, thin)).toEqual(from);
});

it.each([0, 30, 90, 200])('a photo turned by %d° is as before in its first format', (angle) => {
  const [page, wide] = [pageOf(200), pageOf(300)];
  const { common } = sampleNode('photo', [60, 70, 80, 50], { type: 'photo' });
  const photo = { ...common, rotation: Degree(angle) };
  const position = remapPositionToRegions([{ oldRegion: page, newRegion: wide }], photo);
  expect(position.width * position.height).toBeCloseTo(1.5 * 80 * 50);
  const pairs = [{ oldRegion: wide, newRegion: page }];
  const { width, height } = remapPositionToRegions(pairs, { ...photo, position });
  expect([width, height]).toEqual([expect.closeTo(80), expect.closeTo(50)]);
});
