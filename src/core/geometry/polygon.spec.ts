/*
 * Tests whether a node overlaps a placement area far enough, and how far it must be pushed if not.
 * The cases slide a square of 100 along x across an area of 200, so each overlap can be read from
 * the numbers. A turned square covers the case where edges are not upright.
 */
import {
  minimalPushVector,
  polygonsOverlap,
  rectCorners,
  toPolygon,
  type Corners,
  type OverlapRequirement,
} from './polygon';

const area = toPolygon(rectCorners({ x: 0, y: 0, width: 200, height: 200 }));

/**
 * With the defaults the node spans 50 to 150 vertically, well inside the area, so x alone decides.
 */
function nodeAt(x: number, y = 50, size = 100) {
  return toPolygon(rectCorners({ x, y, width: size, height: size }));
}

/**
 * Turns about (100, 100), the centre of the area.
 */
function turned(corners: Corners, degrees: number): Corners {
  const angle = (degrees * Math.PI) / 180;
  const turn = ({ x, y }: { readonly x: number; readonly y: number }) => ({
    x: 100 + (x - 100) * Math.cos(angle) - (y - 100) * Math.sin(angle),
    y: 100 + (x - 100) * Math.sin(angle) + (y - 100) * Math.cos(angle),
  });
  return {
    topLeft: turn(corners.topLeft),
    topRight: turn(corners.topRight),
    bottomLeft: turn(corners.bottomLeft),
    bottomRight: turn(corners.bottomRight),
  };
}

describe('Polygons', () => {
  // At 150 half of the node's 100 is inside, at 188 there are 12 and at 192 just 8. At 200 the two
  // touch, which still counts when nothing is required; at 201 there is a gap.
  it.each<[string, Partial<OverlapRequirement>, boolean]>([
    ['inside', { node: nodeAt(50) }, true],
    ['half outside', { node: nodeAt(150) }, false],
    ['half outside, half required', { node: nodeAt(150), requiredOverlapRatio: 0.5 }, true],
    ['12 inside, 10 are enough', { node: nodeAt(188), requiredOverlapAbsolute: 10 }, true],
    ['8 inside, 10 are required', { node: nodeAt(192), requiredOverlapAbsolute: 10 }, false],
    ['sharing an edge, nothing required', { node: nodeAt(200), requiredOverlapRatio: 0 }, true],
    ['apart, nothing required', { node: nodeAt(201), requiredOverlapRatio: 0 }, false],
  ])('overlap enough: %s', (_case, requirement, expected) => {
    const defaults = { node: area, placementArea: area, requiredOverlapRatio: 1 };
    expect(polygonsOverlap({ ...defaults, ...requirement })).toBe(expected);
  });

  it('tell how far to push', () => {
    const requirement = { placementArea: area, requiredOverlapRatio: 1 };
    const push = minimalPushVector({ node: nodeAt(120), ...requirement });
    // The node spans 120 to 220 and sticks out by 20. The sign depends on the direction of the
    // edge that gave the axis, so the length alone is checked.
    expect(Math.abs(push?.x ?? 0)).toBeCloseTo(20);
    expect(push?.y).toBeCloseTo(0);
    expect(minimalPushVector({ node: nodeAt(100), ...requirement })).toBeUndefined();
  });

  it('notice a turned shape whose corners stick out', () => {
    const corners = rectCorners({ x: 10, y: 10, width: 180, height: 180 });
    const requirement = { placementArea: area, requiredOverlapRatio: 1 };
    expect(polygonsOverlap({ node: toPolygon(corners), ...requirement })).toBe(true);
    // Half the diagonal is 90·√2, about 127.3, so the corners reach from -27.3 to 227.3.
    expect(polygonsOverlap({ node: toPolygon(turned(corners, 45)), ...requirement })).toBe(false);
  });
});
