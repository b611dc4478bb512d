import type { XywhRect } from '@/core/geometry/geometry';
import { Degree, MM, PPI } from '@/core/geometry/units';
import { BorderType, noBorder } from '@/model/image-placement';
import { WarningType } from '@/model/project-warnings';
import type { ResourcePlacementArea } from '@/products/catalogue/page-geometry';
import { sampleNode } from '../testing/sample-page';
import type { ManualModeNode, NodeData } from './manual-mode-node';
import { correctPlacement, nodePlacementWarning } from './node-placement';
import { clampNodeSize } from './node-size';

type Box = readonly [x: number, y: number, width: number, height: number];

const ppi = PPI(300);

const clipart = { type: 'clipart-resource', bundleId: 'sun', customColors: [] } as const;
const text = (...addons: string[]): NodeData => ({
  type: 'rich-text-resource',
  content: '<p>Hallo</p>',
  addons,
});

function areaAt(
  [x, y, width, height]: Box,
  more: Partial<ResourcePlacementArea> = {},
): ResourcePlacementArea {
  const area: XywhRect<MM> = { x: MM(x), y: MM(y), width: MM(width), height: MM(height) };
  return {
    area,
    scope: 'Correction',
    resourceTypeFilter: [{ type: 'clipartProjectResource' }, { type: 'richTextProjectResource' }],
    addonFilter: [],
    requiredOverlapRatio: 1,
    message: { type: 'ErrorMessage', message: 'TOO_FAR_OUT' },
    ...more,
  };
}

const page = areaAt([0, 0, 200, 100]);
const half = areaAt([0, 0, 200, 100], { requiredOverlapRatio: 0.5 });
const corner = areaAt([0, 0, 200, 100], { requiredOverlapAbsolute: 5 });
const leftAndRight = [areaAt([0, 0, 50, 100]), areaAt([150, 0, 50, 100])];

const boxOf = (node: ManualModeNode | undefined): number[] | undefined => {
  if (!node) return undefined;
  const { centerX, centerY, width, height } = node.common.position;
  return [centerX - width / 2, centerY - height / 2, width, height];
};

describe('correctPlacement', () => {
  it.each<[string, Box, readonly ResourcePlacementArea[], Box]>([
    ['leaves alone what lies well', [10, 10, 40, 20], [page], [10, 10, 40, 20]],
    ['pushes in from the right', [190, 10, 40, 20], [page], [160, 10, 40, 20]],
    ['pushes in from a corner', [-10, -15, 40, 20], [page], [0, 0, 40, 20]],
    ['lets half of it reach out', [190, 10, 40, 20], [half], [180, 10, 40, 20]],
    ['lets all but a corner reach out', [198, 10, 40, 20], [corner], [195, 10, 40, 20]],
    ['shrinks what is too large', [0, 0, 400, 100], [page], [0, 25, 200, 50]],
    ['takes the nearest area', [120, 10, 20, 20], leftAndRight, [150, 10, 20, 20]],
    ['takes the last of equally near areas', [90, 10, 20, 20], leftAndRight, [150, 10, 20, 20]],
  ])('%s', (_case, box, areas, expected) => {
    const corrected = boxOf(correctPlacement(sampleNode('node', box, clipart), areas, ppi));
    // Lengths become whole pixels of less than a tenth of a millimetre.
    for (const [index, length] of expected.entries()) {
      expect(Math.abs((corrected?.[index] ?? NaN) - length)).toBeLessThan(0.1);
    }
  });

  it('keeps a turned node in shape and brings all its corners in', () => {
    const turned = sampleNode('node', [150, 0, 120, 60], clipart, { rotation: Degree(45) });
    const { common } = correctPlacement(turned, [page], ppi) ?? turned;
    const { width, height, centerX, centerY } = common.position;
    expect(width / height).toBeCloseTo(2, 3);
    const reach = (width + height) / 2 / Math.SQRT2;
    expect(centerX + reach).toBeLessThan(200.001);
    expect(centerY + reach).toBeLessThan(100.001);
    expect(centerY - reach).toBeGreaterThan(-0.001);
  });

  it('finds no place for what the page does not take', () => {
    const photosOnly = areaAt([0, 0, 200, 100], {
      resourceTypeFilter: [{ type: 'photoProjectResource' }],
    });
    const node = sampleNode('node', [10, 10, 40, 20], clipart);
    expect(correctPlacement(node, [photosOnly], ppi)).toBeUndefined();
    expect(correctPlacement(node, undefined, ppi)).toBe(node);
  });

  it('gives raised texts areas of their own', () => {
    const raised = areaAt([50, 0, 100, 100], { addonFilter: [{ type: 'RaisedPrintAddOn' }] });
    const place = (custom: NodeData) =>
      boxOf(correctPlacement(sampleNode('node', [0, 0, 40, 20], custom), [page, raised], ppi))?.[0];
    expect(place(text())).toBe(0);
    expect(place(text('RaisedPrintAddOn'))).toBeCloseTo(50, 0);
  });
});

it.each<[string, readonly ResourcePlacementArea[] | undefined, unknown]>([
  ['nothing where all is allowed', undefined, undefined],
  [
    'an error where no area is meant for it',
    [],
    [WarningType.PLACEMENT_HINDERS_RENDERING, undefined],
  ],
  [
    'what the first area says',
    [areaAt([0, 0, 9, 9], { scope: 'Validation' }), areaAt([0, 0, 8, 8], { scope: 'Validation' })],
    [WarningType.PLACEMENT_HINDERS_RENDERING, 'TOO_FAR_OUT'],
  ],
  [
    'a warning',
    [
      areaAt([0, 0, 9, 9], {
        scope: 'Validation',
        message: { type: 'WarningMessage', message: 'EDGE' },
      }),
    ],
    [WarningType.PLACEMENT_INCORRECT, 'EDGE'],
  ],
  [
    'nothing where one area has no message',
    [
      areaAt([0, 0, 9, 9], { scope: 'Validation' }),
      areaAt([0, 0, 9, 9], { scope: 'Validation', message: { type: 'NoneMessage', message: '' } }),
    ],
    undefined,
  ],
])('nodePlacementWarning tells %s', (_case, areas, expected) => {
  const warning = nodePlacementWarning(sampleNode('node', [50, 50, 40, 20], clipart), areas);
  expect(warning && [warning.warning, warning.message]).toEqual(expected);
});

describe('clampNodeSize', () => {
  const frame = (width: number): NodeData => ({
    type: 'photo-resource',
    borderStyle: width ? { type: BorderType.SIMPLE, width, color: '#000000' } : noBorder,
    projectPageResource: {
      isSelected: true,
      imageStyle: { filters: [] },
      imageTransform: {
        rotation: 0,
        mirrorX: false,
        mirrorY: false,
        scaleX: 1,
        scaleY: 1,
        offsetX: 0,
        offsetY: 0,
      },
      addOns: [],
    },
    opacity: 1,
    wasSinglePageImageInAutomaticMode: false,
    wasDoublePageImageInAutomaticMode: false,
  });

  it.each<[string, NodeData, Box, readonly [number, number]]>([
    ['a text to 10 mm', text(), [0, 0, 5, 20], [119, 237]],
    ['a photo to what its border leaves', frame(3), [0, 0, 2, 20], [83, 237]],
    ['what is too long to what can be printed', frame(0), [0, 0, 5080, 2540], [30000, 15000]],
  ])('brings %s', (_case, custom, box, [width, height]) => {
    const clamped = clampNodeSize(sampleNode('node', box, custom), ppi);
    const pixels = (length: number) => (length / 25.4) * 300;
    expect(pixels(clamped.common.position.width)).toBeCloseTo(width, 6);
    expect(pixels(clamped.common.position.height)).toBeCloseTo(height, 6);
    expect(clampNodeSize(clamped, ppi)).toBe(clamped);
  });

  it('leaves what keeps its size', () => {
    const flags = { movable: true, rotatable: true, scalable: false, deletable: true };
    const node = sampleNode('node', [0, 0, 1, 1], text(), { modificationFlags: flags });
    expect(clampNodeSize(node, ppi)).toBe(node);
  });
});
