import { MM } from '@/core/geometry/units';
import type { SnappingLine } from '@/products/catalogue/page-geometry';
import { applySnapping, type SnappingProps } from './snapping';

const near = { threshold: MM(1) };
const anywhere = { start: near, center: near, end: near };

const vertical = (position: number, line: Partial<SnappingLine> = {}): SnappingLine => ({
  position: MM(position),
  orientation: 'Vertical',
  snappingThreshold: anywhere,
  ...line,
});
const horizontal = (position: number) => vertical(position, { orientation: 'Horizontal' });
const box = (left: number, top: number, width: number, height: number) => ({
  centerX: left + width / 2,
  centerY: top + height / 2,
  width,
  height,
});

interface Case extends Omit<SnappingProps, 'box' | 'snappingInfo'> {
  readonly what: string;
  readonly lines?: readonly SnappingLine[];
  readonly expected: ReturnType<typeof box>;
}

/** The moved box always reaches from 10 to 30 and from 10 to 20. */
const BEFORE = box(10, 10, 20, 10);

describe('applySnapping', () => {
  it.each<Case>([
    { what: 'moves an edge to a line', lines: [vertical(9.5)], expected: box(9.5, 10, 20, 10) },
    { what: 'moves the middle', lines: [horizontal(15.5)], expected: box(10, 10.5, 20, 10) },
    {
      what: 'moves in both directions at once',
      lines: [horizontal(20.5), vertical(30.5)],
      expected: box(10.5, 10.5, 20, 10),
    },
    { what: 'leaves what is just as far as the threshold', lines: [vertical(9)], expected: BEFORE },
    {
      what: 'passes a line that draws no left edges',
      lines: [vertical(9.5, { snappingThreshold: { end: near } })],
      expected: BEFORE,
    },
    {
      what: 'takes the nearest line, and of equals the last',
      lines: [vertical(9.2), vertical(9.5), vertical(10.5), horizontal(9.5), horizontal(9.9)],
      expected: box(10.5, 9.9, 20, 10),
    },
    {
      what: 'aligns with other nodes',
      neighbours: [box(30.5, 50, 9, 9)],
      expected: box(10.5, 10, 20, 10),
    },
    {
      what: 'resizes at a side, the opposite one stays',
      anchor: 'middle-left',
      lines: [vertical(9.5), horizontal(9.5)],
      expected: box(9.5, 10, 20.5, 10),
    },
    {
      what: 'resizes at a corner in the ratio of the sides',
      anchor: 'top-left',
      lines: [horizontal(9.5)],
      expected: box(9, 9.5, 21, 10.5),
    },
    {
      what: 'knows where the top of a turned node is',
      anchor: 'top-center',
      rotation: 90,
      lines: [vertical(30.5), horizontal(9.5)],
      expected: box(10, 10, 20.5, 10),
    },
    {
      what: 'knows where the corner of a node upside down is',
      anchor: 'bottom-right',
      rotation: 180,
      lines: [horizontal(9.5), horizontal(20.1)],
      expected: box(9, 9.5, 21, 10.5),
    },
    {
      what: 'does not resize what lies at an angle',
      anchor: 'middle-left',
      rotation: 45,
      lines: [vertical(9.5)],
      expected: BEFORE,
    },
    { what: 'does not turn', anchor: 'rotater', lines: [vertical(9.5)], expected: BEFORE },
  ])('$what', ({ lines = [], expected, ...props }) => {
    const snappingInfo = { defaultSnappingThreshold: MM(1), lines };
    const snapped = applySnapping({ box: BEFORE, snappingInfo, ...props }).box;
    for (const key of ['centerX', 'centerY', 'width', 'height'] as const) {
      expect(snapped[key], key).toBeCloseTo(expected[key]);
    }
  });

  it('never resizes a node to nothing', () => {
    const thin = box(10, 10, 0.4, 10);
    const snappingInfo = { defaultSnappingThreshold: MM(1), lines: [vertical(10.5)] };
    expect(applySnapping({ box: thin, anchor: 'middle-left', snappingInfo }).box).toEqual(thin);
  });

  it('tells to which lines it went, for their guides and messages', () => {
    const [top, left] = [
      horizontal(9.5),
      vertical(9.5, { snappingThreshold: { start: { ...near, snapMessage: 'FOLD' }, end: near } }),
    ];
    const snappingInfo = { defaultSnappingThreshold: MM(1), lines: [top, left, vertical(50)] };
    const snapped = applySnapping({ box: BEFORE, snappingInfo });
    expect(snapped).toMatchObject({ lines: [left, top], messages: ['FOLD'] });
    const atRightEdge = { ...BEFORE, centerX: BEFORE.centerX - BEFORE.width };
    expect(applySnapping({ box: atRightEdge, snappingInfo }).messages).toEqual([]);
  });
});
