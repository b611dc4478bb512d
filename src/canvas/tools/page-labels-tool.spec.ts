import { signal } from '@angular/core';
import { samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { type CanvasPageLabel, pageLabelsTool, placePageLabel } from './page-labels-tool';

it.each([
  ['left', undefined, 0, 'left'],
  ['center', undefined, 105, 'center'],
  ['right', undefined, 210, 'right'],
  ['left', 'middle', 102, 'right'],
  ['right', 'middle', 108, 'left'],
  ['left', 'edge', 207, 'right'],
  ['right', 'edge', 3, 'left'],
] as const)(
  'the %s label of a page 210 mm wide, whose fold is in the %s, lies at %d',
  (placement, fold, x, align) => {
    expect(placePageLabel(placement, 210, fold, 3)).toEqual({ x, align });
  },
);

it('a page is named above it, also when its name changes', async () => {
  const name = signal('');
  const labelsOf = (): CanvasPageLabel[] => [{ content: name(), placement: 'left' }];
  const fit = { kind: 'page', margin: 20 } as const;
  const tools = [pageLabelsTool({ labelsOf, fold: signal(undefined) })];
  const { scene } = new ShownScene(samplePage(), { tools }, fit);
  const hasInkAbovePage = async () => {
    await scene.whenComplete();
    scene.stage.draw();
    const { pixelRatio } = scene.layer.getCanvas();
    const { data } = scene.layer.getContext().getImageData(0, 0, 100 * pixelRatio, 18 * pixelRatio);
    return data.some((value) => value > 0);
  };
  expect(await hasInkAbovePage()).toBe(false);
  name.set('Mai 2028');
  expect(await hasInkAbovePage()).toBe(true);
});
