import { Konva } from 'konva/lib/Global';
import { assertDefined } from '@/core/util/assertions';
import type { BackgroundColorNode } from '../document/manual-mode-node';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import { sampleColor, sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { drawWhenLoaded } from './draw-when-loaded';
import type { NodeComponent } from './scene-node';

const RED = '255, 0, 0, 255';
const LIME = '0, 255, 0, 255';
const BLUE = '0, 0, 255, 255';
const NOTHING = '0, 0, 0, 0';

const red = sampleColor('red', [0, 0, 80, 60], 'red', { zIndex: 1 });
const blue = sampleColor('blue', [60, 0, 60, 60], 'blue', { zIndex: 2 });

describe('Scene', () => {
  it('shows what lies on a page in its order, and cuts off what sticks out of the area', async () => {
    const shown = new ShownScene(samplePage(blue, red));
    expect(await shown.colorAt(5, 5)).toBe(NOTHING);
    expect(await shown.colorAt(40, 40)).toBe(RED);
    expect(await shown.colorAt(80, 40)).toBe(BLUE);
    expect(await shown.colorAt(95, 40)).toBe(NOTHING);
  });

  it('follows the document: what changes, comes, goes and becomes another kind', async () => {
    const shown = new ShownScene(samplePage(red, blue));
    const untouched = shown.scene.sceneNodes;
    await shown.colorAt(0, 0);
    const before = untouched().get('red');
    shown.nodes.set(samplePage(red, sampleColor('blue', [0, 0, 30, 60], 'blue', { zIndex: 0 })));
    expect(await shown.colorAt(20, 40)).toBe(RED);
    expect(await shown.colorAt(80, 40)).toBe(RED);
    expect(untouched().get('red')).toBe(before);
    shown.nodes.set(samplePage(blue));
    expect(await shown.colorAt(40, 40)).toBe(NOTHING);
    expect([...untouched().keys()].sort()).toEqual(['area', 'blue', 'page']);
  });

  it('draws all others when one node fails', async () => {
    const failing: NodeComponent = (sceneNode) => {
      const fail = () => {
        throw new Error('broken');
      };
      drawWhenLoaded(sceneNode, { request: fail, load: fail, show: fail });
      return { draw: fail };
    };
    const components = { ...manualModeNodeComponents(), 'spine-text': failing };
    const broken = sampleNode('broken', [0, 0, 9, 9], { type: 'spine-text', content: '' } as const);
    const shown = new ShownScene(samplePage(broken, red), { components });
    expect(await shown.colorAt(40, 40)).toBe(RED);
  });

  it('keeps the order while a node is moved, and still follows the others', async () => {
    const below = sampleColor('below', [0, 0, 80, 60], 'blue', { zIndex: 1 });
    const moved = sampleColor('moved', [0, 0, 20, 60], 'red', { zIndex: 2 });
    const above = (color: string) => sampleColor('above', [30, 0, 20, 60], color, { zIndex: 3 });
    const shown = new ShownScene(samplePage(below, moved, above('lime')));
    await shown.colorAt(0, 0);
    const group = shown.scene.sceneNodes().get('moved')?.group;
    assertDefined(group);
    group.isTransformed = true;
    group.x(35);
    const colors = () => Promise.all([20, 37, 45].map((x) => shown.colorAt(x, 40)));
    expect(await colors()).toEqual([BLUE, RED, LIME]);
    shown.nodes.set(samplePage(below, moved, above('blue')));
    expect(await colors()).toEqual([BLUE, RED, BLUE]);
  });

  it('keeps a picture until a newer one is loaded, shows no older one after it, and frees each', async () => {
    const loads = new Map<string, (picture: string) => void>();
    const events: string[] = [];
    const component: NodeComponent<BackgroundColorNode> = (sceneNode) => {
      drawWhenLoaded(sceneNode, {
        request: () => sceneNode.node().custom.color || undefined,
        load: (color) => new Promise<string>((resolve) => loads.set(color, resolve)),
        show: (picture) => events.push(`show ${picture}`),
        hide: () => events.push('hide'),
        release: (picture) => events.push(`release ${picture}`),
      });
      return { draw: () => {} };
    };
    const components = { ...manualModeNodeComponents(), 'background-color-resource': component };
    const page = (color: string) => samplePage(sampleColor('node', [0, 0, 9, 9], color));
    const { nodes } = new ShownScene(page('first'), { components });
    const finish = async (color: string) => {
      await expect.poll(() => loads.get(color)).toBeDefined();
      loads.get(color)?.(color);
    };

    await finish('first');
    await expect.poll(() => events).toEqual(['show first']);
    nodes.set(page('second'));
    await expect.poll(() => loads.has('second')).toBe(true);
    nodes.set(page('third'));
    await expect.poll(() => loads.has('third')).toBe(true);
    nodes.set(page('fourth'));
    await finish('third');
    await finish('second');
    const onTheWay = ['show first', 'show third', 'release first', 'release second'];
    await expect.poll(() => events).toEqual(onTheWay);
    await finish('fourth');
    const shown = [...onTheWay, 'show fourth', 'release third'];
    await expect.poll(() => events).toEqual(shown);
    nodes.set(page('fifth'));
    await expect.poll(() => loads.has('fifth')).toBe(true);
    nodes.set(page(''));
    await expect.poll(() => events).toEqual([...shown, 'hide', 'release fourth']);
    await finish('fifth');
    await expect.poll(() => events.at(-1)).toBe('release fifth');
    nodes.set(page('sixth'));
    await finish('sixth');
    await expect.poll(() => events.at(-1)).toBe('show sixth');
    nodes.set(samplePage());
    await expect.poll(() => events.at(-1)).toBe('release sixth');
  });

  it('loads what is in view as large as it is seen, and what has left it small again', async () => {
    const { scene } = new ShownScene(samplePage(red, blue));
    const sizes = () =>
      ['red', 'blue'].map((id) => scene.sceneNodes().get(id)?.pixelSize().width ?? 0);
    const look = async (zoom: number, x: number) => {
      scene.stage.scale({ x: zoom, y: zoom }).position({ x, y: -20 * zoom });
      scene.viewRests();
      await scene.whenComplete();
    };
    await scene.whenComplete();
    expect(sizes()).toEqual([80, 60]);
    await look(10, -500);
    expect(sizes()).toEqual([800, 60]);
    // It is still near.
    await look(10, -950);
    expect(sizes()).toEqual([800, 600]);
    await look(10, -1200);
    expect(sizes()).toEqual([80, 600]);
    // More pixels than a picture may have.
    await look(100, -8000);
    expect(sizes()).toEqual([4096, 4096]);
  });

  it('is drawn as finely as the screen allows, also when its window comes to another one', () => {
    const { scene } = new ShownScene(samplePage(red));
    const { pixelRatio } = Konva;
    onTestFinished(() => void (Konva.pixelRatio = pixelRatio));
    Konva.pixelRatio = pixelRatio + 1;
    scene.resize(scene.size());
    expect(scene.layer.getCanvas().width).toBe(100 * (pixelRatio + 1));
  });
});
