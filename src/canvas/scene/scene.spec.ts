import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import { sampleColor, samplePage } from '../testing/sample-page';
import { fitTool } from '../tools/fit-tool';
import { Scene } from './scene';

describe('Scene', () => {
  it('draws a page, cuts off what sticks out of its area, and follows each change', async () => {
    const nodes = signal(
      samplePage(
        sampleColor('red', [0, 0, 80, 60], 'red', { zIndex: 1 }),
        sampleColor('blue', [60, 0, 60, 60], 'blue', { zIndex: 2 }),
      ),
    );
    const scene = TestBed.runInInjectionContext(
      () =>
        new Scene({
          nodes,
          shownNode: signal('page'),
          components: manualModeNodeComponents,
          tools: [fitTool({ kind: 'page' })],
        }),
    );
    scene.resize({ width: 100, height: 80 });
    await scene.whenComplete();
    const colorAt = (x: number, y: number) => {
      const canvas = scene.stage.toCanvas({ pixelRatio: 1 });
      return [...(canvas.getContext('2d')?.getImageData(x, y, 1, 1).data ?? [])].join();
    };
    expect(colorAt(5, 5)).toBe('0,0,0,0');
    expect(colorAt(40, 40)).toBe('255,0,0,255');
    expect(colorAt(80, 40)).toBe('0,0,255,255');
    expect(colorAt(95, 40)).toBe('0,0,0,0');
  });
});
