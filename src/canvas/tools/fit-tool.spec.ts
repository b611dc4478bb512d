import { signal } from '@angular/core';
import { roundTo } from '@/core/geometry/geometry';
import { Degree } from '@/core/geometry/units';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import type { FitOptions } from './fit-tool';
import { type NodePosition, positionProbeTool } from './position-probe-tool';

const published = globalThis as { nodePositions?: Record<string, NodePosition> };

/** The node fills the left half of the area. */
const page = samplePage(sampleColor('left', [0, 0, 40, 60], 'red'));

describe('fitTool', () => {
  it.each<{ what: string; fit: FitOptions; place: readonly number[] }>([
    { what: 'shows the whole page', fit: { kind: 'page' }, place: [10, 10, 40, 60] },
    {
      what: 'shows the area alone',
      fit: { kind: 'user-editable-area' },
      place: [0, 3, 50, 75],
    },
    {
      what: 'leaves room around it',
      fit: { kind: 'user-editable-area', margin: 30 },
      place: [37, 30, 40 / 3, 20],
    },
    {
      what: 'turns the page and fits it again',
      fit: { kind: 'page', rotation: signal(Degree(90)) },
      place: [26, 8, 48, 32],
    },
  ])('$what', async ({ fit, place }) => {
    const tools = [positionProbeTool(['background-color-resource'])];
    const { scene, nodes } = new ShownScene(page, { tools }, fit);
    await scene.whenComplete();
    const { x = 0, y = 0, width = 0, height = 0 } = published.nodePositions?.['left'] ?? {};
    expect([x, y, width, height].map((each) => roundTo(each, 3))).toEqual(
      place.map((each) => roundTo(each, 3)),
    );
    nodes.set(samplePage());
    await scene.whenComplete();
    expect(published.nodePositions).toEqual({});
  });
});
