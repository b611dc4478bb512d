import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { Degree } from '@/core/geometry/units';
import { at, photoNode } from '../../testing/documents';
import { alignNodes, type AlignObjectsDirection, distributeNodes } from './aligning';

const centersOf = (nodes: readonly ManualModeNode[]) =>
  Object.fromEntries(
    nodes.map(({ id, common: { position } }) => [
      id,
      [Math.round(position.centerX), Math.round(position.centerY)],
    ]),
  );

/** The first one lies on its side: its box is 20 wide and 10 high. */
const two = [
  photoNode('lying', 'lake', { position: at(50, 40, 10, 20), rotation: Degree(90) }),
  photoNode('small', 'lake', { position: at(100, 80, 10, 10) }),
];

it.each<[AlignObjectsDirection, readonly number[], readonly number[]]>([
  ['LEFT', [50, 40], [45, 80]],
  ['RIGHT', [95, 40], [100, 80]],
  ['CENTER', [75, 40], [75, 80]],
  ['TOP', [50, 40], [100, 40]],
  ['BOTTOM', [50, 80], [100, 80]],
  ['MIDDLE', [50, 60], [100, 60]],
])('aligns at the %s', (direction, lying, small) => {
  expect(centersOf(alignNodes(two, direction))).toEqual({ lying, small });
});

it.each<[AlignObjectsDirection, AlignObjectsDirection]>([
  ['LEFT', 'BOTTOM'],
  ['RIGHT', 'TOP'],
  ['CENTER', 'MIDDLE'],
  ['TOP', 'LEFT'],
  ['BOTTOM', 'RIGHT'],
  ['MIDDLE', 'CENTER'],
])('takes the %s of a turned page for its %s', (seen, designed) => {
  expect(alignNodes(two, seen, true)).toEqual(alignNodes(two, designed));
});

it('leaves equal gaps between neighbours', () => {
  const three = [0, 100, 10].map((x, index) =>
    photoNode(`photo-${index}`, 'lake', { position: at(x, x / 2, 10, 10) }),
  );
  const across = { 'photo-0': [0, 0], 'photo-1': [100, 50], 'photo-2': [50, 5] };
  const down = { 'photo-0': [0, 0], 'photo-1': [100, 50], 'photo-2': [10, 25] };
  expect(centersOf(distributeNodes(three, 'HORIZONTAL'))).toEqual(across);
  expect(centersOf(distributeNodes(three, 'VERTICAL'))).toEqual(down);
  expect(centersOf(distributeNodes(three, 'HORIZONTAL', true))).toEqual(down);
});
