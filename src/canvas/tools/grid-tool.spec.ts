import { signal } from '@angular/core';
import { MM, PPI } from '@/core/geometry/units';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { gridPositions, gridTool } from './grid-tool';

describe('gridTool', () => {
  it('lies under or over the nodes, and only while it is wanted', async () => {
    const grid = signal({
      gridEnabled: true,
      spaceInMM: MM(10),
      gridColor: 'blue',
      inForeground: true,
    });
    const renderResolution = signal(PPI(254));
    const red = sampleColor('red', [0, 0, 80, 60], 'red', { zIndex: Number.MAX_SAFE_INTEGER });
    const shown = new ShownScene(samplePage(red), {
      tools: [gridTool({ grid, renderResolution })],
    });
    const blueAt = async (x: number, y: number) =>
      Number((await shown.colorAt(x, y)).split(', ')[2]);
    expect(await blueAt(50, 45)).toBeGreaterThan(0);
    expect(await blueAt(45, 45)).toBe(0);
    grid.update((each) => ({ ...each, inForeground: false }));
    expect(await blueAt(50, 45)).toBe(0);
    shown.nodes.set(samplePage());
    expect(await blueAt(50, 45)).toBeGreaterThan(0);
    grid.update((each) => ({ ...each, gridEnabled: false }));
    expect(await blueAt(50, 45)).toBe(0);
  });

  it('has a line through the middle of the area', () => {
    expect(gridPositions(100, 10)).toEqual([0, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100]);
    expect(gridPositions(35, 10)).toEqual([7.5, 17.5, 27.5, 37.5]);
  });
});
