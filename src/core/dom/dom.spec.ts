import { nextAnimationFrame } from '../async/timing';
import { getRootLogger } from '../logger/logger';
import { canvasToBlob, cropOrPadCanvas, get2dContext, trimTransparentRows } from './canvas';
import { ManualDestroyRef } from './destroy-ref';
import { DeviceBackService } from './device-back';
import { isSecondTap, watchDoubleTaps } from './double-taps';
import { SharedResizeObserver } from './element-size';
import { loadImageBitmap, loadImageElement } from './images';
import { SelectionMode, selectionModeFromEvent } from './selection-mode';
import { fitFontSize, measureFittingFontSize } from './text-measuring';

function canvasWith(width: number, height: number, ...filled: [number, number, number, number]) {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  get2dContext(canvas).fillRect(...filled);
  return canvas;
}

function isFilled(canvas: HTMLCanvasElement, x: number, y: number): boolean {
  return get2dContext(canvas).getImageData(x, y, 1, 1).data[3] === 255;
}

describe('Canvas', () => {
  it.each([
    ['a small one', canvasWith(100, 100, 0, 10, 100, 10), 10],
    ['one that is scanned as a copy', canvasWith(4000, 1000, 0, 200, 4000, 100), 100],
    ['one without content', canvasWith(100, 100, 0, 0, 0, 0), 0],
  ])('loses its empty rows: %s', (_what, canvas, height) => {
    const trimmed = trimTransparentRows(canvas);
    expect([trimmed.width, trimmed.height]).toEqual([canvas.width, height]);
    const edges = height > 0 ? [0, height - 1] : [];
    expect(edges.every((row) => isFilled(trimmed, 0, row))).toBe(true);
  });

  it('never loses a filled row to rounding', () => {
    for (let start = 0; start < 12; start++) {
      const trimmed = trimTransparentRows(canvasWith(2700, 40, 0, start, 2700, 20));
      expect(trimmed.height).toBeGreaterThanOrEqual(20);
    }
  });

  it('is cut or padded around its centre', () => {
    const source = canvasWith(300, 100, 50, 0, 200, 100);
    const result = cropOrPadCanvas(source, { width: 200, height: 200 });
    const probes = [
      [0, 50],
      [199, 149],
      [0, 49],
      [199, 150],
    ] as const;
    expect(probes.map(([x, y]) => isFilled(result, x, y))).toEqual([true, true, false, false]);
  });

  it('becomes an image that loads again', async () => {
    const blob = await canvasToBlob(canvasWith(3, 2, 0, 0, 3, 2), 'image/png');
    const url = URL.createObjectURL(blob as Blob);
    const { naturalWidth, naturalHeight } = await loadImageElement(url);
    URL.revokeObjectURL(url);
    expect([naturalWidth, naturalHeight]).toEqual([3, 2]);
    await expect(loadImageElement('data:image/png,broken')).rejects.toBeInstanceOf(Event);
  });
});

it('a drawing with text in it can be part of a picture that is exported', async () => {
  const svg =
    '<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><foreignObject width="8" height="4">' +
    '<div xmlns="http://www.w3.org/1999/xhtml" style="height: 4px; background: red"></div>' +
    '</foreignObject></svg>';
  const bitmap = await loadImageBitmap(`data:image/svg+xml,${encodeURIComponent(svg)}`);
  const context = get2dContext(document.createElement('canvas'));
  context.drawImage(bitmap, 0, 0);
  expect([...context.getImageData(4, 2, 1, 1).data]).toEqual([255, 0, 0, 255]);
});

describe('Text', () => {
  it('fits its box at the size that was measured', () => {
    const box = { width: 300, height: 60 };
    const text = 'Summer <b>2026</b>';
    const size = fitFontSize(text, box, { fontFamily: 'sans-serif' });
    const element = document.createElement('span');
    element.textContent = text;
    element.style.cssText = `position: absolute; white-space: pre; padding: 0 5px; font: ${size}px sans-serif`;
    document.body.append(element);
    const { width, height } = element.getBoundingClientRect();
    element.remove();
    expect(width).toBeLessThanOrEqual(box.width);
    expect(height).toBeLessThanOrEqual(box.height);
    expect(width).toBeGreaterThan(0.8 * box.width);
  });

  it('grows with its box', () => {
    const measure = (width: number) =>
      measureFittingFontSize('Hello', { width, height: 1000 }, { fontFamily: 'serif' });
    expect(measure(200) / measure(100)).toBeCloseTo(2);
  });
});

describe('DeviceBackService', () => {
  it('calls the latest dialog, then the latest screen', () => {
    const service = new DeviceBackService();
    const calls: string[] = [];
    const scopes = { a: new ManualDestroyRef(), dialog: new ManualDestroyRef() };
    service.send();
    service.registerScreenCallback(() => calls.push('a'), scopes.a);
    service.registerDialogCallback(() => calls.push('dialog'), scopes.dialog);
    service.registerScreenCallback(() => calls.push('b'), new ManualDestroyRef());
    service.send();
    scopes.dialog.destroy();
    service.send();
    expect(calls).toEqual(['dialog', 'b']);
  });
});

describe('ManualDestroyRef', () => {
  it('calls back once and complains about a second end', () => {
    const error = vi.spyOn(getRootLogger(), 'error').mockImplementation(() => undefined);
    const destroyRef = new ManualDestroyRef();
    const callback = vi.fn();
    const removed = vi.fn();
    destroyRef.onDestroy(callback);
    destroyRef.onDestroy(removed)();
    destroyRef.destroy();
    destroyRef.destroy();
    expect(callback).toHaveBeenCalledOnce();
    expect(removed).not.toHaveBeenCalled();
    expect(error).toHaveBeenCalledExactlyOnceWith(
      expect.anything(),
      'Destroy ref is already destroyed',
    );
    error.mockRestore();

    destroyRef.onDestroy(callback);
    expect(callback).toHaveBeenCalledTimes(2);
  });
});

describe('double taps', () => {
  const setUp = () => {
    const screen = document.implementation.createHTMLDocument();
    watchDoubleTaps(screen);
    const heard: string[] = [];
    const add = (name: string, tag = 'button') => {
      const control = screen.body.appendChild(screen.createElement(tag));
      const hear = (click: Event) => heard.push(isSecondTap(click) ? `${name} again` : name);
      control.addEventListener('click', hear);
      return control;
    };
    const send = (
      target: Element,
      type: string,
      timeStamp: number,
      init: PointerEventInit = {},
    ): boolean => {
      const event = new PointerEvent(type, { cancelable: true, detail: 1, ...init });
      return target.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }));
    };
    const tap = (target: Element, time: number, init?: PointerEventInit) => {
      send(target, 'pointerdown', time, init);
      send(target, 'click', time + 50, init);
    };
    return { heard, add, send, tap };
  };
  const mouse = { pointerType: 'mouse' };

  it.each<[string, readonly PointerEventInit[], number, readonly string[]]>([
    ['a finger', [{}, { clientX: 20 }, { clientX: 9 }], 200, ['more', 'more again']],
    ['a finger that comes back later', [{}, {}, {}], 400, ['more', 'more', 'next']],
    ['a finger that goes on', [{}, {}, { clientX: 44 }], 200, ['more', 'more again', 'next']],
    ['a mouse', [mouse, { ...mouse, detail: 2 }, mouse], 200, ['more', 'more again', 'next']],
    ['a restless mouse', [mouse, mouse, { ...mouse, detail: 2 }], 200, ['more', 'more']],
  ])('mean the control that was there: %s', (_who, [first, second, third], pause, expected) => {
    const { heard, add, tap } = setUp();
    const [more, next] = [add('more'), add('next')];
    tap(more, 1000, first);
    tap(more, 1000 + pause, second);
    tap(next, 1000 + 2 * pause, third);
    expect(heard).toEqual(expected);
  });

  it('are none where keys follow a tap', () => {
    const { heard, add, send, tap } = setUp();
    const [more, next] = [add('more'), add('next')];
    tap(more, 1000);
    tap(more, 1200);
    send(more, 'click', 1250, { detail: 0 });
    send(next, 'click', 1300, { detail: 0 });
    expect(heard).toEqual(['more', 'more again', 'more', 'next']);
  });

  it('count from the end of a tap on a canvas, which sends no click', () => {
    const { heard, add, send } = setUp();
    const [canvas, dialog] = [add('canvas', 'canvas'), add('dialog', 'section')];
    dialog.role = 'dialog';
    send(canvas, 'pointerdown', 1000);
    send(canvas, 'pointerup', 1150);
    send(dialog, 'pointerdown', 1400);
    expect(send(dialog, 'mousedown', 1500)).toBe(false);
    send(dialog, 'click', 1500);
    expect(heard).toEqual([]);
  });
});

it('selectionModeFromEvent prefers the range', () => {
  const modeWith = (keys: MouseEventInit) => selectionModeFromEvent(new MouseEvent('click', keys));
  expect(modeWith({ shiftKey: true, ctrlKey: true })).toBe(SelectionMode.Range);
  expect(modeWith({ metaKey: true })).toBe(SelectionMode.ToggleExistingSelection);
  expect(modeWith({})).toBe(SelectionMode.SingleElement);
});

describe('SharedResizeObserver', () => {
  const addBox = (width: number) => {
    const box = document.createElement('div');
    box.style.cssText = `width: ${width}px; height: 10px`;
    document.body.append(box);
    return box;
  };
  /** Sizes are reported after the layout of a frame. */
  const nextReport = async () => {
    await nextAnimationFrame();
    await nextAnimationFrame();
  };

  it('measures the first element that is on the page and tells everyone', async () => {
    const boxes = [addBox(50), addBox(70)] as const;
    const observer = new SharedResizeObserver();
    const heard: string[] = [];
    observer.listenToSize(boxes[0], ({ width }) => heard.push(`first ${width}`));
    const stop = observer.listenToSize(boxes[1], ({ width }) => heard.push(`second ${width}`));
    await nextReport();
    expect(heard.splice(0)).toEqual(['first 50', 'second 50']);

    boxes[0].remove();
    await nextReport();
    expect(heard.splice(0)).toEqual(['first 70', 'second 70']);

    stop();
    boxes[1].remove();
    await nextReport();
    expect(heard).toEqual([]);
  });
});
