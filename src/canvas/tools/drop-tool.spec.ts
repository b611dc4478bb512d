import { TestBed } from '@angular/core/testing';
import { Rect } from 'konva/lib/shapes/Rect';
import type { DndDropEvent, DndOverEvent } from '@/ui/drag-drop/dnd-event';
import { DndRegistry } from '@/ui/drag-drop/dnd-registry';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import type { NodeComponent } from '../scene/scene-node';
import { sampleColor, sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { dropTool, type PageDrop } from './drop-tool';

const plainBox: NodeComponent = ({ group }) => {
  group.add(new Rect({ fill: 'black', ...group.size() }));
  return { draw: () => {} };
};
const page = samplePage(
  sampleNode('frame', [0, 0, 40, 60], { type: 'photo-resource' } as never),
  sampleColor('color', [20, 0, 20, 60], 'red', { zIndex: 1 }),
);

async function dropAt(clientX: number, clientY: number, type: string) {
  const drops: PageDrop[] = [];
  const { scene } = new ShownScene(page, {
    tools: [dropTool({ types: ['photo'], onDrop: (drop) => drops.push(drop) })],
    components: { ...manualModeNodeComponents(), 'photo-resource': plainBox },
  });
  await scene.whenComplete();
  scene.stage.draw();
  const effects: string[] = [];
  const event = {
    clientX,
    clientY,
    getData: (wanted: string) => (wanted === type ? { type, data: 'lake' } : undefined),
    preventDefault: () => effects.push('accepted'),
    setDropEffect: (effect: string) => effects.push(effect),
  };
  const [zone] = TestBed.inject(DndRegistry).zonesOf([scene.stage.container()]);
  zone?.onDndOver(event as unknown as DndOverEvent);
  zone?.onDndDrop(event as unknown as DndDropEvent);
  return { effects, drops: drops.map(({ frame, position }) => [frame?.id, position]) };
}

const welcome = ['accepted', 'move'];

it.each([
  { what: 'takes a photo for a frame', at: [20, 30], effects: welcome, on: 'frame' },
  { what: 'for the page where something covers the frame', at: [40, 30], effects: welcome },
  { what: 'for the page beside all frames', at: [70, 30], effects: welcome },
  { what: 'refuses it beside the area', at: [5, 30], effects: ['none'], isRefused: true },
  {
    what: 'refuses what pages do not take',
    type: 'file',
    at: [70, 30],
    effects: ['none'],
    isRefused: true,
  },
])('$what', async ({ at: [x = 0, y = 0], type = 'photo', effects, on, isRefused }) => {
  const drops = isRefused ? [] : [[on, { x: x - 10, y: y - 10 }]];
  expect(await dropAt(x, y, type)).toEqual({ effects, drops });
});
