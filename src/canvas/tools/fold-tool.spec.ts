import { MM } from '@/core/geometry/units';
import type { NodeMap } from '../document/manual-mode-node';
import { isUserEditableAreaNode } from '../document/node-kinds';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { foldTool } from './fold-tool';

/** With two pages of 50 mm, all in one colour. */
function spread(color: string): NodeMap {
  const nodes = samplePage(sampleColor('color', [0, 0, 80, 60], color));
  const area = nodes.get('area');
  if (!area || !isUserEditableAreaNode(area)) throw new Error('no area');
  const regionDistinctions = (['Left', 'Right'] as const).map((position, index) => ({
    id: position,
    type: 'PartialRegion' as const,
    position,
    region: { x: MM(50 * index), y: MM(0), width: MM(50), height: MM(60) },
  }));
  const designRegion = {
    ...area.custom.designRegion,
    region: { x: MM(0), y: MM(0), width: MM(100), height: MM(60) },
    regionDistinctions,
  };
  return new Map(nodes).set('area', { ...area, custom: { ...area.custom, designRegion } });
}

it.each(['#ffffff', '#000000'])('shows where a page in %s is folded', async (color) => {
  const shown = new ShownScene(spread(color), { tools: [foldTool] });
  const flat = await shown.colorAt(20, 40);
  const beside = [await shown.colorAt(49, 40), await shown.colorAt(51, 40)];
  expect(beside.some((each) => each !== flat)).toBe(true);
  expect(await shown.colorAt(80, 40)).toBe(flat);
});
