import { MM } from '@/core/geometry/units';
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
