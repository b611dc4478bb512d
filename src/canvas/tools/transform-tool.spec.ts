import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Rect } from 'konva/lib/shapes/Rect';
import { get2dContext } from '@/core/dom/canvas';
import { MM } from '@/core/geometry/units';
import type { SnappingInfo } from '@/products/catalogue/page-geometry';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import type { NodeComponent } from '../scene/scene-node';
import { sampleColor, sampleNode, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { finishOpenGestures } from './open-gestures';
import { transformTool } from './transform-tool';
import type { NodeTransform } from './transform/selected-nodes';

const kinds = ['background-color-resource', 'rich-text-resource', 'clipart-resource'];
const page = samplePage(
  sampleColor('left', [0, 0, 30, 60], 'red'),
  sampleColor('right', [40, 0, 30, 60], 'blue'),
  sampleColor('small', [32, 53, 6, 4], 'green'),
  sampleColor('fixed', [72, 0, 8, 60], 'green', {
    modificationFlags: { movable: false, rotatable: false, scalable: false, deletable: false },
  }),
);
const center = { threshold: MM(3), snapMessage: 'in the middle' };
const middle: SnappingInfo = {
  defaultSnappingThreshold: MM(0),
  lines: [
    {
      position: MM(40),
      orientation: 'Vertical',
      snappingThreshold: { center },
    },
  ],
};

const filledWith =
  (fill: string): NodeComponent =>
  ({ group, type }) => {
    group.isTouchedLast = type === 'calendarium-v2';
    group.add(new Rect({ ...group.size(), fill }));
    return { draw: () => {} };
  };

function show(
  selected: readonly string[],
  snappingInfo?: SnappingInfo,
  nodes = page,
  drawings: Record<string, NodeComponent> = {},
) {
  const changes: string[][] = [];
  const messages: string[] = [];
  const selectedNodeIds = signal(selected);
  const tool = transformTool({
    kinds,
    selectedNodeIds,
    isSelectionChangeAllowed: signal(true),
    onSelect: (ids) => selectedNodeIds.set(ids),
    snapping: { kinds, snappingInfo: signal(snappingInfo), isEnabled: signal(true) },
    onTransform: (nodes) => void changes.push(nodes.map(inWords)),
    onSnapped: (snapped) => messages.push(...snapped),
    shortcutScope: 'all',
    isPageAlone: signal(true),
  });
  const components = { ...manualModeNodeComponents(), ...drawings };
  return {
    shown: new ShownScene(nodes, { tools: [tool], components }),
    changes,
    messages,
    selectedNodeIds,
  };
}

function inWords({ nodeId, position }: NodeTransform): string {
  const { centerX, centerY, width, height } = position;
  return [nodeId, ...[centerX, centerY, width, height].map(Math.round)].join(' ');
}

function press(type: 'keydown' | 'keyup', key: string, keyCode: number, how?: KeyboardEventInit) {
  const event = new KeyboardEvent(type, { key, keyCode, bubbles: true, ...how });
  document.body.dispatchEvent(event);
}

describe('transformTool', () => {
  it('moves all that is selected at once, and puts back what the document refuses', async () => {
    const { shown, changes } = show(['left', 'right']);
    await shown.drag([20, 40], [25, 40], [35, 45]);
    expect(changes).toEqual([]);
    shown.drop();
    expect(changes).toEqual([['left 25 35 30 60', 'right 65 35 30 60']]);
    await shown.scene.whenComplete();
    expect(shown.scene.sceneNodes().get('left')?.group.x()).toBe(15);
  });

  it.each([
    { what: 'selects what a mouse pulls at', how: {}, moved: ['left 25 35 30 60'] },
    {
      what: 'adds it to the selection with shift',
      how: { shiftKey: true },
      moved: ['right 65 35 30 60', 'left 25 35 30 60'],
    },
  ])('$what', async ({ how, moved }) => {
    const { shown, changes, selectedNodeIds } = show(['right']);
    await shown.press([20, 40], how);
    expect(selectedNodeIds()).toEqual(['right']);
    for (const point of [
      [25, 40],
      [35, 45],
    ] as const) {
      shown.send('mousemove', point);
    }
    shown.drop();
    expect(changes).toEqual([moved]);
    expect(selectedNodeIds()).toEqual(moved.map((node) => node.split(' ')[0]));
  });

  it('shows a sticker over a month while it is brought there, and below it elsewhere', async () => {
    const month = { type: 'calendarium-v2', userSpecifiedSettings: [] };
    const nodes = samplePage(
      sampleNode('month', [0, 30, 80, 30], month, { zIndex: 9 }) as never,
      sampleNode('sticker', [0, 0, 10, 10], { type: 'clipart-resource' }) as never,
    );
    const { shown } = show(['sticker'], undefined, nodes, {
      'calendarium-v2': filledWith('white'),
      'clipart-resource': filledWith('red'),
    });
    await shown.drag([15, 15], [20, 15], [45, 55]);
    expect(await shown.colorAt(40, 55)).toBe('255, 0, 0, 255');
    shown.send('mousemove', [45, 37]);
    expect(await shown.colorAt(40, 41)).toBe('255, 255, 255, 255');
    shown.drop();
  });

  it('selects what a finger pulls at, but not what it only touches', async () => {
    const { shown, changes, selectedNodeIds } = show(['right']);
    await shown.swipe([20, 40], [24, 43]);
    expect([changes, selectedNodeIds()]).toEqual([[], ['right']]);
    await shown.swipe([20, 40], [30, 40], [40, 45]);
    expect([changes, selectedNodeIds()]).toEqual([[['left 25 35 30 60']], ['left']]);
  });

  it('selects nothing when the finger turns out to be the first of two', async () => {
    const { shown, changes, selectedNodeIds } = show(['right']);
    const target = shown.scene.stage.content;
    const touches = [1, 2].map((identifier) => new Touch({ identifier, target }));
    const addFinger = () => dispatchEvent(new TouchEvent('touchstart', { touches }));
    addEventListener('touchmove', addFinger, { once: true });
    await shown.swipe([20, 40], [30, 40], [40, 45]);
    expect([changes, selectedNodeIds()]).toEqual([[], ['right']]);
  });

  it('leaves to fingers what is not selected on an enlarged page, which they move there', async () => {
    const { shown, changes, selectedNodeIds } = show(['right']);
    shown.scene.stage.draggable(true).dragBoundFunc(() => ({ x: 0, y: 0 }));
    await shown.swipe([20, 40], [30, 40], [40, 45]);
    expect([changes, selectedNodeIds()]).toEqual([[], ['right']]);
    await shown.swipe([60, 40], [70, 40], [80, 45]);
    expect(changes).toEqual([['right 65 35 30 60']]);
  });

  it('leaves alone what may not be moved, and all that is selected with it', async () => {
    const { shown, changes } = show(['left', 'fixed']);
    await shown.drag([20, 40], [25, 40], [35, 45]);
    shown.drop();
    await shown.drag([85, 40], [90, 40], [95, 45]);
    shown.drop();
    expect(changes).toEqual([]);
  });

  it('leaves a small node free between its handles', async () => {
    const { shown, changes } = show(['small']);
    await shown.drag([45, 65], [50, 65], [55, 65]);
    shown.drop();
    expect(changes).toEqual([['small 40 55 6 4']]);
  });

  it('makes a text of one line narrower by its side', async () => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    const text = { type: 'rich-text-resource', content: '', addons: [] } as const;
    const { shown, changes } = show(
      ['line'],
      undefined,
      samplePage(sampleNode('line', [0, 20, 80, 10], text)),
    );
    await shown.drag([90, 35], [89, 35], [69, 35]);
    shown.drop();
    expect(changes).toEqual([['line 30 25 60 10']]);
  });

  it('draws the frame of a small node where that ends', async () => {
    const { shown } = show(['small']);
    await shown.scene.whenComplete();
    const picture = get2dContext(shown.scene.stage.toCanvas({ pixelRatio: 1 }));
    const isDrawn = (x: number, y: number) => picture.getImageData(x, y, 1, 1).data[3] !== 0;
    expect([isDrawn(45, 68), isDrawn(45, 74)]).toEqual([true, false]);
  });

  it('gives a drag up with Escape', async () => {
    const { shown, changes } = show(['left']);
    await shown.drag([20, 40], [25, 40], [35, 45]);
    press('keydown', 'Escape', 27);
    expect(shown.scene.sceneNodes().get('left')?.group.x()).toBe(15);
    shown.drop();
    expect(changes).toEqual([]);
  });

  it('gives a drag up that the system cancels', async () => {
    const { shown, changes } = show(['left']);
    await shown.pull('touchcancel', [20, 40], [30, 40], [40, 45]);
    expect(changes).toEqual([]);
    expect(shown.scene.sceneNodes().get('left')?.group.x()).toBe(15);
  });

  it('ends a drag where it is when the work is needed as it is seen', async () => {
    const { shown, changes } = show(['left']);
    await shown.drag([20, 40], [25, 40], [35, 45]);
    finishOpenGestures();
    shown.drop();
    expect(changes).toEqual([['left 25 35 30 60']]);
  });

  it('lets all grow by the same factor, each from its own side', async () => {
    const { shown, changes } = show(['left', 'right']);
    await shown.drag([80, 40], [81, 40], [96, 40]);
    shown.drop();
    expect(changes).toEqual([['left 23 30 45 60', 'right 63 30 45 60']]);
  });

  it('has no handles around several small nodes, which would hide them', async () => {
    const small = samplePage(
      sampleColor('one', [0, 0, 20, 20], 'red'),
      sampleColor('other', [60, 0, 20, 20], 'blue'),
    );
    const dragCorner = async (selected: readonly string[]) => {
      const { shown, changes } = show(selected, undefined, small);
      await shown.drag([42, 42], [45, 45], [50, 50]);
      shown.drop();
      return changes.length;
    };
    expect(await dragCorner(['one'])).toBe(1);
    expect(await dragCorner(['one', 'other'])).toBe(0);
  });

  it.each([
    {
      what: 'draws a node to a line',
      ctrlKey: false,
      is: 'left 40 30 30 60',
      say: ['in the middle'],
    },
    { what: 'but not while control is held', ctrlKey: true, is: 'left 38 30 30 60', say: [] },
  ])('$what', async ({ ctrlKey, is, say }) => {
    const { shown, changes, messages } = show(['left'], middle);
    await shown.drag([20, 40], [20, 45]);
    press('keydown', 'Control', 17, { ctrlKey });
    shown.send('mousemove', [43, 45]);
    shown.drop();
    press('keyup', 'Control', 17);
    expect([changes, messages]).toEqual([[[is]], say]);
  });

  it('moves by arrow keys, in one change for each key', async () => {
    const { shown, changes } = show(['left']);
    await shown.scene.whenComplete();
    for (let stroke = 0; stroke < 3; stroke++) press('keydown', 'ArrowRight', 39);
    expect(changes).toEqual([]);
    press('keyup', 'ArrowRight', 39);
    expect(changes).toEqual([['left 18 30 30 60']]);
  });

  it('ends a move whose screen closes while the key is held', async () => {
    const { shown, changes } = show(['left']);
    await shown.scene.whenComplete();
    press('keydown', 'ArrowRight', 39);
    TestBed.resetTestingModule();
    expect(changes).toEqual([['left 16 30 30 60']]);
    finishOpenGestures();
    press('keyup', 'ArrowRight', 39);
    expect(changes).toHaveLength(1);
  });
});
