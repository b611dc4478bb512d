import { nextAnimationFrame } from '../async/timing';
import { getRootLogger } from '../logger/logger';
import { canvasToBlob, cropOrPadCanvas, get2dContext, trimTransparentRows } from './canvas';
import { ManualDestroyRef } from './destroy-ref';
import { DeviceBackService } from './device-back';
import { dropTapsOnNewControls } from './double-taps';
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

it('the second tap of a double tap does not reach what the first one has brought', () => {
  const screen = document.implementation.createHTMLDocument();
  dropTapsOnNewControls(screen);
  const heard: string[] = [];
  const addButton = (name: string) => {
    const button = screen.createElement('button');
    button.addEventListener('click', () => heard.push(name));
    screen.body.append(button);
    return button;
  };
  const [more, next] = [addButton('more'), addButton('next')];
  const tap = (button: HTMLElement, detail: number) =>
    button.dispatchEvent(new MouseEvent('click', { detail }));

  tap(more, 1);
  tap(more, 2);
  tap(next, 3);
  expect(heard).toEqual(['more', 'more']);
  tap(next, 1);
  expect(heard).toEqual(['more', 'more', 'next']);

  const canvas = screen.body.appendChild(screen.createElement('canvas'));
  const dialog = screen.body.appendChild(screen.createElement('section'));
  dialog.role = 'dialog';
  dialog.addEventListener('click', () => heard.push('dialog'));
  const sendAt = (timeStamp: number, target: Element, type: string) => {
    const event = new MouseEvent(type, { detail: 2, cancelable: true });
    return target.dispatchEvent(Object.defineProperty(event, 'timeStamp', { value: timeStamp }));
  };
  const start = performance.now();
  sendAt(start, canvas, 'pointerdown');
  sendAt(start + 150, canvas, 'pointerup');
  sendAt(start + 400, dialog, 'pointerdown');
  expect(sendAt(start + 500, dialog, 'mousedown')).toBe(false);
  sendAt(start + 500, dialog, 'click');
  expect(heard).toEqual(['more', 'more', 'next']);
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
