import { Rect } from 'konva/lib/shapes/Rect';
import { overlayOf, passClicksOn } from '../scene/overlay-layer';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { doubleTapTool } from './double-tap-tool';

it.each([
  { what: 'a double click opens a node', how: {}, opened: ['red'] },
  { what: 'one with the secondary button does not', how: { button: 2 }, opened: [] },
])('$what', async ({ how, opened }) => {
  const heard: string[] = [];
  const kinds = ['background-color-resource'];
  const tool = doubleTapTool({ kinds, onDoubleTap: ({ id }) => heard.push(id) });
  const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));
  const shown = new ShownScene(page, { tools: [tool] });
  await shown.click([40, 40], how);
  expect(heard).toEqual([]);
  await shown.click([40, 40], how);
  expect(heard).toEqual(opened);
});

it('a finger opens what it finds selected, but not what it has selected by resting there', async () => {
  const heard: string[] = [];
  let selected = '';
  const tool = doubleTapTool({
    kinds: ['background-color-resource'],
    isSelected: (id) => id === selected,
    onDoubleTap: ({ id }) => heard.push(id),
  });
  const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));
  const shown = new ShownScene(page, { tools: [tool] });
  const rest = (): void => {
    shown.send('contextmenu', [40, 40]);
    selected = 'red';
  };
  shown.scene.stage.content.addEventListener('touchmove', rest);
  await shown.swipe([40, 40], [40, 40]);
  expect(heard).toEqual([]);
  await shown.swipe([40, 40]);
  expect(heard).toEqual(['red']);
});

it('opens a node also by a handle that the first click has brought over it', async () => {
  const heard: string[] = [];
  const kinds = ['background-color-resource'];
  const tool = doubleTapTool({ kinds, onDoubleTap: ({ id }) => heard.push(id) });
  const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));
  const shown = new ShownScene(page, { tools: [tool] });
  await shown.click([40, 40]);
  const handle = new Rect({ x: 30, y: 30, width: 20, height: 20, fill: 'white' });
  overlayOf(shown.scene).add(handle);
  passClicksOn(handle, shown.scene);
  await shown.click([40, 40]);
  expect(heard).toEqual(['red']);
});
