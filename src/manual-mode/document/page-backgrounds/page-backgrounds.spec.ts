import type { NodeMap } from '@/canvas/document/manual-mode-node';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { inverseOf, transformPoint } from '@/core/geometry/matrix';
import { Degree, PX } from '@/core/geometry/units';
import { ResourceType } from '@/core/resource-kinds';
import { assertDefined } from '@/core/util/assertions';
import { imageTransformMapper } from '@/projects/mapping/resources/image-placement-mapper';
import { backgroundNode, newDocument, UNMOVED } from '../../testing/documents';
import { book, rect } from '../../testing/hand-made-products';
import { fitPageBackgrounds } from './fit-page-backgrounds';
import type { BackgroundSizes, PageBackgroundData, PageBackgroundNode } from './page-backgrounds';

const FULL = ['full', rect(0, 0, 400, 200)] as const;
const HALVES = [
  ['left', rect(0, 0, 200, 200)],
  ['right', rect(200, 0, 200, 200)],
] as const;

type Regions = readonly (readonly [string, ReturnType<typeof rect>])[];

/** A page with these regions and backgrounds. */
function pageWith(regions: Regions, ...backgrounds: readonly PageBackgroundNode[]): NodeMap {
  const contentLayouts = book.contentLayouts.map((layout) => ({
    ...layout,
    designRegions: layout.designRegions.map((designRegion) => ({
      ...designRegion,
      regionDistinctions: regions.map(([id, region]) => {
        const position = (id.slice(0, 1).toUpperCase() + id.slice(1)) as PageOrHalf;
        return { id, type: 'FullRegion' as const, position, region };
      }),
    })),
  }));
  return newDocument({ ...book, contentLayouts }, [backgrounds]).nodes;
}

const colour = (color: string, position: PageOrHalf): PageBackgroundNode => {
  const node = backgroundNode(color, color);
  return { ...node, custom: { ...node.custom, position } };
};

const fit = (
  nodes: NodeMap,
  wanted: readonly PageBackgroundData[] = [],
  { rotation = 0, sizes = new Map() as BackgroundSizes } = {},
) => fitPageBackgrounds(wanted, nodes, 'page-0', { pageRotation: Degree(rotation), sizes });

describe('the backgrounds of a page', () => {
  const red = colour('#ff0000', 'Full').custom;

  it.each<[string, Regions, PageBackgroundNode[], PageBackgroundData[], string[]]>([
    ['one for the whole', [FULL, ...HALVES], [], [red], ['Full #ff0000']],
    ['one for each half', HALVES, [], [red], ['Left #ff0000', 'Right #ff0000']],
    ['that of the other half', HALVES, [colour('#00f', 'Left')], [], ['Left #00f', 'Right #00f']],
    ['white ones', HALVES, [], [], ['Left #ffffff', 'Right #ffffff']],
    ['a white one where there are no halves', [FULL], [], [], ['Full #ffffff']],
  ])('are %s', (_, regions, present, wanted, expected) => {
    const { deleted, upsert } = fit(pageWith(regions, ...present), wanted);
    const described = upsert.map(({ custom }) =>
      custom.type === 'background-color-resource' ? `${custom.position} ${custom.color}` : '',
    );
    expect(described).toEqual(expected);
    expect(deleted).toEqual(present);
  });

  it('lie upright on a page that is turned', () => {
    const [node] = fit(pageWith([FULL]), [red], { rotation: 90 }).upsert;
    const position = { width: expect.closeTo(200), height: expect.closeTo(400) };
    expect(node?.common).toMatchObject({ rotation: -90, position });
  });
});

/** The part of a picture that is seen in its frame, from left to right in its own pixels. */
function seenOf({ common, custom }: PageBackgroundNode, originalSize: Size<PX>) {
  if (custom.type !== 'background-image-resource') throw new Error('There is no picture');
  const type = ResourceType.BACKGROUND_RESOURCE;
  const picture = { id: '', type, bundleId: '', position: 'Full', originalSize } as const;
  const { transformation: imageTransform } = custom;
  const matrix = inverseOf(imageTransformMapper.toFrontend({ imageTransform }, picture));
  const { width } = new AspectRatio(common.position).objectFitContain(originalSize);
  return [-width / 2, width / 2].map((x) => Math.round(transformPoint(matrix, { x, y: 0 }).x));
}

describe('a picture on a whole spread that becomes two pages', () => {
  it.each([
    ['wider than the spread', 1000, 200],
    ['as wide as the spread', 800, 400],
    ['between the spread and a page', 600, 400],
    ['narrower than a page', 300, 600],
  ])('shows the same as before when it is %s', (_, width, height) => {
    const size = { width: PX(width), height: PX(height) };
    const sizes = new Map([['paper', size]]);
    const whole: PageBackgroundData = {
      type: 'background-image-resource',
      bundleId: 'paper',
      transformation: UNMOVED,
      position: 'Full',
      opacity: 1,
    };
    const [full] = fit(pageWith([FULL]), [whole], { sizes }).upsert;
    assertDefined(full);
    const [start = 0, end = 0] = seenOf(full, size);
    // The halves know where the spread was, as its region is still there.
    const nodes = pageWith([FULL, ...HALVES], full);
    const halves = fit(nodes, [colour('#00f', 'Left').custom], { sizes }).upsert;
    const right = halves.find(({ custom }) => custom.position === 'Right');
    assertDefined(right);
    expect(seenOf(right, size)).toEqual([(start + end) / 2, end]);
  });
});
