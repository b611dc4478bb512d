import { signal } from '@angular/core';
import { Rect } from 'konva/lib/shapes/Rect';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import type { NodeComponent } from '../scene/scene-node';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { swapTool } from './swap-tool';

const whiteBox: NodeComponent = ({ group }) => {
  group.add(new Rect({ fill: 'white', ...group.size() }));
  return { draw: () => {} };
};
const photo = (id: string, x: number) =>
  sampleNode(id, [x, 0, 30, 60], { type: 'photo-resource' } as never);

it('marks the photos with which one can change places, and tells what is clicked', async () => {
  const swapNodeId = signal<string | undefined>(undefined);
  const heard: string[] = [];
  const shown = new ShownScene(samplePage(photo('left', 0), photo('right', 40)), {
    components: { ...manualModeNodeComponents(), 'photo-resource': whiteBox },
    tools: [
      swapTool({
        swapNodeId,
        onSwap: (source, target) => heard.push(`${source} with ${target}`),
        onCancel: () => heard.push('cancelled'),
      }),
    ],
  });
  const white = '255, 255, 255, 255';
  await shown.click([25, 20]);
  expect([heard, await shown.colorAt(55, 20)]).toEqual([[], white]);
  swapNodeId.set('left');
  expect(await shown.colorAt(55, 15)).not.toBe(white);
  expect(await shown.colorAt(15, 15)).toBe(white);
  await shown.click([55, 15]);
  await shown.click([25, 20]);
  expect(heard).toEqual(['left with right', 'cancelled']);
});
