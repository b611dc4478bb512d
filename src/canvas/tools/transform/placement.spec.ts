import { roundTo } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { growthBy, type Placement, type Side, stretchedBy } from './placement';

const lying = (...[centerX, centerY, width, height, rotation]: readonly number[]): Placement => ({
  position: {
    centerX: MM(centerX ?? 0),
    centerY: MM(centerY ?? 0),
    width: MM(width ?? 0),
    height: MM(height ?? 0),
  },
  rotation: Degree(rotation ?? 0),
});

describe('a node that is pulled at a handle', () => {
  it.each<{ what: string; side: Side; rotation?: number; way: [number, number]; is: number[] }>([
    {
      what: 'becomes wider to one side',
      side: { x: 1, y: 0 },
      way: [10, 7],
      is: [55, 50, 50, 20],
    },
    {
      what: 'and to the other',
      side: { x: -1, y: 0 },
      way: [-10, 7],
      is: [45, 50, 50, 20],
    },
    {
      what: 'keeps the ratio of its sides at a corner',
      side: { x: -1, y: -1 },
      way: [-20, -10],
      is: [40, 45, 60, 30],
    },
    {
      what: 'follows the pointer when it is turned',
      side: { x: 1, y: 0 },
      rotation: 90,
      way: [3, 10],
      is: [50, 55, 50, 20],
    },
    {
      what: 'never turns inside out',
      side: { x: 1, y: 0 },
      way: [-100, 0],
      is: [32.5, 50, 5, 20],
    },
  ])('$what', ({ side, rotation = 0, way: [x, y], is }) => {
    const start = lying(50, 50, 40, 20, rotation);
    const { position } = stretchedBy(start, side, growthBy(start, side, { x, y }));
    const { centerX, centerY, width, height } = position;
    expect([centerX, centerY, width, height].map((each) => roundTo(each, 3))).toEqual(is);
  });
});
