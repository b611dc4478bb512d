import { signal } from '@angular/core';
import { nextAnimationFrame } from '@/core/async/timing';
import { roundTo } from '@/core/geometry/geometry';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { type PageZoom, zoomTool } from './zoom-tool';

/** The page lies in a canvas of 100 by 80 pixels and is as large as that. */
function show(focused: readonly string[] = []) {
  const zoom = signal<PageZoom>({ level: 1, source: 'internal' });
  const onScroll = vi.fn();
  const scrollContainer = document.createElement('div');
  scrollContainer.style.cssText =
    'position: fixed; width: 100px; height: 80px; overflow: auto; scrollbar-width: none';
  const expandableContainer = document.createElement('div');
  scrollContainer.append(expandableContainer);
  document.body.append(scrollContainer);
  onTestFinished(() => scrollContainer.remove());
  const tool = zoomTool({
    surface: { scrollContainer, expandableContainer },
    zoom,
    isPinchAllowed: signal(true),
    onZoom: (wanted) => zoom.set(wanted),
    focusedNodeIds: signal(focused),
    onScroll,
  });
  const shown = new ShownScene(
    samplePage(
      sampleColor('red', [0, 0, 80, 60], 'red'),
      sampleColor('corner', [0, 0, 20, 20], 'blue'),
    ),
    {
      tools: [tool],
    },
  );
  const pointAt = (x: number, y: number) => {
    const point = shown.scene.stage.getAbsoluteTransform().copy().invert().point({ x, y });
    return [roundTo(point.x, 0), roundTo(point.y, 0)];
  };
  const wheel = async (deltaY: number, x: number, y: number) => {
    const event = new WheelEvent('wheel', { deltaY, clientX: x, clientY: y, bubbles: true });
    shown.scene.stage.content.dispatchEvent(event);
    await nextAnimationFrame();
    await shown.scene.whenComplete();
  };
  return { shown, zoom, pointAt, wheel, scrollContainer, onScroll };
}

describe('zoomTool', () => {
  it('enlarges what lies under the wheel, and never shows less than the page', async () => {
    const { shown, zoom, pointAt, wheel } = show();
    await shown.scene.whenComplete();
    for (const deltaY of [-120, -120, -120]) await wheel(deltaY, 80, 20);
    expect([zoom().level, ...pointAt(80, 20)]).toEqual([2.5, 80, 20]);
    for (const deltaY of [120, 120, 120, 120]) await wheel(deltaY, 10, 20);
    expect([zoom().level, ...pointAt(0, 0)]).toEqual([1, 0, 0]);
  });

  it('keeps the middle when a control beside the canvas zooms', async () => {
    const { shown, zoom, pointAt, wheel } = show();
    await shown.scene.whenComplete();
    await wheel(-120, 80, 20);
    const middle = pointAt(50, 40);
    zoom.set({ level: 4, source: 'external' });
    await shown.scene.whenComplete();
    expect(pointAt(50, 40)).toEqual(middle);
  });

  it('leads to what is selected when a control beside the canvas zooms, and keeps it so', async () => {
    const { shown, zoom, pointAt, scrollContainer, onScroll } = show(['corner']);
    await nextAnimationFrame();
    await shown.scene.whenComplete();
    const [x, y] = [20, 20];
    const place = pointAt(x, y);
    zoom.set({ level: 4, source: 'external' });
    await shown.scene.whenComplete();
    await nextAnimationFrame();
    expect([scrollContainer.scrollLeft > 0, pointAt(x, y)]).toEqual([true, place]);
    expect(onScroll).not.toHaveBeenCalled();
    scrollContainer.scrollTo(0, 0);
    await vi.waitFor(() => expect(onScroll).toHaveBeenCalled());
  });

  it('lets customers scroll the enlarged page and pull it along', async () => {
    const { shown, zoom, pointAt, scrollContainer } = show();
    // By then the canvas knows its size.
    await nextAnimationFrame();
    await shown.scene.whenComplete();
    zoom.set({ level: 2, source: 'external' });
    await shown.drag([50, 40], [60, 40], [70, 40]);
    shown.drop();
    await vi.waitFor(() => expect(pointAt(0, 0)).toEqual([15, 20]));
    scrollContainer.scrollTo(0, 0);
    await vi.waitFor(() => expect(pointAt(0, 0)).toEqual([0, 0]));
  });

  it('keeps the middle of the page when the canvas changes its size, and what is selected', async () => {
    const { shown, wheel, scrollContainer, onScroll } = show();
    await shown.scene.whenComplete();
    for (const deltaY of [-120, -120, -120, -120]) await wheel(deltaY, 80, 20);
    await vi.waitFor(() => expect(onScroll).toHaveBeenCalled());
    onScroll.mockClear();
    const middleOfPage = () => {
      const { stage, layer } = shown.scene;
      const middle = { x: stage.width() / 2, y: stage.height() / 2 };
      const { x, y } = layer.getAbsoluteTransform().copy().invert().point(middle);
      return [roundTo(x, 0), roundTo(y, 0)];
    };
    const before = middleOfPage();
    for (const [width, height] of [
      [60, 60],
      [300, 200],
      [100, 80],
    ]) {
      for (const { style } of [shown.container, scrollContainer]) {
        Object.assign(style, { width: `${width}px`, height: `${height}px` });
      }
      await vi.waitFor(() => expect(shown.scene.size()).toEqual({ width, height }));
      await shown.scene.whenComplete();
      await nextAnimationFrame();
      await nextAnimationFrame();
      expect(middleOfPage()).toEqual(before);
    }
    expect(onScroll).not.toHaveBeenCalled();
  });
});
