import { cdp } from 'vitest/browser';
import { nextAnimationFrame } from '@/core/async/timing';
import type { Point } from '@/core/geometry/geometry';
import { followGestures } from './gestures';

interface Input {
  send(method: string, parameters: object): Promise<unknown>;
}

/** Where the page of the tests lies in the window, which is what real input is measured against. */
const frame = window.frameElement?.getBoundingClientRect() ?? new DOMRect();
const inWindow = (x: number, y: number): Point => ({ x: frame.x + x, y: frame.y + y });

type Finger = readonly [id: number, x: number, y: number];

/** Lifts the given fingers with "touchEnd", or all of them. */
async function touch(type: 'touchStart' | 'touchMove' | 'touchEnd', ...fingers: readonly Finger[]) {
  const touchPoints = fingers.map(([id, x, y]) => ({ id, ...inWindow(x, y) }));
  await (cdp() as Input).send('Input.dispatchTouchEvent', { type, touchPoints });
  await nextAnimationFrame();
}

async function mouse(type: string, x: number, y: number, more: object = {}) {
  const parameters = { type, ...inWindow(x, y), button: 'left', buttons: 1, ...more };
  await (cdp() as Input).send('Input.dispatchMouseEvent', parameters);
  await nextAnimationFrame();
}

function show() {
  const canvas = document.createElement('div');
  canvas.style.cssText = 'width: 400px; height: 400px';
  const page = document.body.appendChild(document.createElement('div'));
  page.style.cssText = 'position: fixed; inset: 0; overflow: auto; background: white';
  page.append(
    canvas,
    Object.assign(document.createElement('p'), { style: 'height: 5000px', textContent: 'Titel' }),
  );
  const heard: unknown[] = [];
  const stop = followGestures(canvas, {
    pinchStart: (center) => heard.push(['start', center]),
    pinch: ({ scale, factor, center }) => heard.push([scale, factor, center.x]),
    pinchEnd: () => heard.push('end'),
    pan: ({ x, y }) => heard.push([x, y]),
    panEnd: () => heard.push('let go'),
    wheel: (deltaY) => heard.push(deltaY),
  });
  onTestFinished(() => {
    stop();
    page.remove();
  });
  return { page, canvas, heard, stop };
}

describe('followGestures', () => {
  it('follows two fingers, and the one that stays, without a jump', async () => {
    const { page, heard } = show();
    await touch('touchStart', [0, 100, 200]);
    await touch('touchMove', [0, 130, 160]);
    await touch('touchStart', [0, 130, 160], [1, 230, 160]);
    await touch('touchMove', [0, 130, 160], [1, 330, 160]);
    await touch('touchMove', [0, 130, 160], [1, 280, 160]);
    await touch('touchEnd', [1, 280, 160]);
    await touch('touchMove', [0, 140, 160]);
    await touch('touchEnd');
    expect(heard).toEqual([
      [30, -40],
      'let go',
      ['start', { x: 180, y: 160 }],
      [2, 2, 230],
      [1.5, 0.75, 205],
      'end',
      [10, 0],
      'let go',
    ]);
    expect(page.scrollTop).toBe(0);
  });

  it('keeps the second finger from a canvas library that would drag by it', async () => {
    const { canvas } = show();
    const inner = canvas.appendChild(document.createElement('canvas'));
    const fingers: number[] = [];
    for (const type of ['touchstart', 'touchmove', 'touchend'] as const) {
      inner.addEventListener(type, ({ touches }) => fingers.push(touches.length));
    }
    await touch('touchStart', [0, 100, 100]);
    await touch('touchStart', [0, 100, 100], [1, 200, 100]);
    await touch('touchMove', [0, 100, 100], [1, 250, 100]);
    await touch('touchEnd');
    expect(fingers).toEqual([1, 1, 0]);
  });

  it('follows the mouse while its button is pressed, also beside the element', async () => {
    const { heard } = show();
    await mouse('mouseMoved', 10, 10, { button: 'none', buttons: 0 });
    await mouse('mousePressed', 100, 100);
    await mouse('mouseMoved', 500, 500);
    await mouse('mouseReleased', 500, 500);
    await mouse('mouseMoved', 100, 100, { button: 'none', buttons: 0 });
    expect(heard).toEqual([[400, 400], 'let go']);
    expect(getSelection()?.toString()).toBe('');
  });

  it('keeps the wheel from the page, and takes a pinched trackpad for a wheel', async () => {
    const { page, heard } = show();
    const wheel = { button: 'none', buttons: 0, deltaX: 0, deltaY: 120 };
    await mouse('mouseWheel', 100, 100, wheel);
    await mouse('mouseWheel', 100, 100, { ...wheel, deltaY: -4, modifiers: 2 });
    await vi.waitFor(() => expect(heard).toEqual([120, -40]));
    expect(page.scrollTop).toBe(0);
  });

  it('tells nothing any more once it is stopped', async () => {
    const { heard, stop } = show();
    await touch('touchStart', [0, 100, 200]);
    stop();
    await touch('touchMove', [0, 130, 160]);
    await touch('touchEnd');
    expect(heard).toEqual([]);
  });
});
