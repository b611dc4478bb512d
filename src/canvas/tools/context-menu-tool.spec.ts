import { Rect } from 'konva/lib/shapes/Rect';
import { overlayOf, passClicksOn } from '../scene/overlay-layer';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { contextMenuTool } from './context-menu-tool';

it('asks about a node also where a handle lies over it', async () => {
  const asked: string[] = [];
  const tool = contextMenuTool({
    kinds: ['background-color-resource'],
    onContextMenu: (_event, _place, { id }) => asked.push(id),
  });
  const page = samplePage(sampleColor('red', [0, 0, 80, 60], 'red'));
  const shown = new ShownScene(page, { tools: [tool] });
  const handle = new Rect({ x: 30, y: 30, width: 20, height: 20, fill: 'white' });
  overlayOf(shown.scene).add(handle);
  passClicksOn(handle, shown.scene);
  await shown.scene.whenComplete();
  shown.scene.stage.draw();
  shown.send('contextmenu', [40, 40]);
  expect(asked).toEqual(['red']);
});
