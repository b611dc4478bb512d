import { signal } from '@angular/core';
import { Rect } from 'konva/lib/shapes/Rect';
import { IDENTITY_MATRIX } from '@/core/geometry/matrix';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import type { AnyNode, NodeComponent } from '../scene/scene-node';
import { sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { finishOpenGestures } from './open-gestures';
import { pictureTool } from './picture-tool';

const photo = sampleNode('photo', [0, 0, 40, 40], { type: 'photo-resource' } as never);
const other = sampleNode('other', [50, 0, 30, 40], { type: 'photo-resource' } as never);

const plainBox: NodeComponent = ({ group }) => {
  group.add(new Rect({ fill: 'black', ...group.size() }));
  return { draw: () => {} };
};

async function turnWheelOver(isPageZoomed: boolean, goOn?: (replace: () => void) => void) {
  let pictureId = 'lake';
  const selectedNodeIds = signal(['photo']);
  const changes: AnyNode[] = [];
  const { scene } = new ShownScene(samplePage(photo, other), {
    components: { ...manualModeNodeComponents(), 'photo-resource': plainBox },
    tools: [
      pictureTool({
        selectedNodeIds,
        isPageZoomed: signal(isPageZoomed),
        pictureOf: (node) => ({
          id: pictureId,
          size: { width: 400, height: 400 },
          opening: { width: 40, height: 40 },
          matrix: IDENTITY_MATRIX,
          lyingBy: ({ a }) => ({ ...photo, id: `${node.id} ${a.toFixed(2)}` }),
        }),
        onChange: (node) => void changes.push(node),
      }),
    ],
  });
  await scene.whenComplete();
  scene.stage.draw();
  const wheel = { clientX: 20, clientY: 20, deltaY: -100, bubbles: true, cancelable: true };
  const events = [new WheelEvent('wheel', wheel), new WheelEvent('wheel', wheel)];
  for (const event of events) scene.stage.content.dispatchEvent(event);
  const untilThen = changes.length;
  if (goOn) goOn(() => (pictureId = 'boat'));
  else selectedNodeIds.set(['other']);
  await scene.whenComplete();
  const isTaken = events.every((event) => event.defaultPrevented);
  return { untilThen, isTaken, changes: changes.map(({ id }) => id) };
}

describe('pictureTool', () => {
  it.each([
    ['something else is selected', undefined],
    ['the work is needed as it is seen', () => finishOpenGestures()],
  ])('keeps a zoom once, and at the latest when %s', async (_, goOn) => {
    expect(await turnWheelOver(false, goOn)).toEqual({
      untilThen: 0,
      isTaken: true,
      changes: ['photo 1.21'],
    });
  });

  it('leaves the wheel to an enlarged page', async () => {
    expect(await turnWheelOver(true)).toEqual({ untilThen: 0, isTaken: false, changes: [] });
  });

  it('leaves a picture alone that has taken the place of the zoomed one', async () => {
    const { changes } = await turnWheelOver(false, (replace) => {
      replace();
      finishOpenGestures();
    });
    expect(changes).toEqual([]);
  });
});
