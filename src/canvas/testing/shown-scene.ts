import { signal, type WritableSignal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { NodeMap } from '../document/manual-mode-node';
import { manualModeNodeComponents } from '../nodes/manual-mode-node-components';
import { Scene, type SceneConfig } from '../scene/scene';
import { type FitOptions, fitTool } from '../tools/fit-tool';

/** A scene as a customer sees it: with one pixel for each millimetre of the sample page. */
export class ShownScene {
  readonly container = document.createElement('div');
  readonly nodes: WritableSignal<NodeMap>;
  readonly scene: Scene;

  constructor(
    nodes: NodeMap,
    { tools = [], ...config }: Partial<SceneConfig> = {},
    fit: FitOptions = { kind: 'page' },
  ) {
    this.nodes = signal(nodes);
    this.container.style.cssText =
      'position: fixed; inset: 0 auto auto 0; width: 100px; height: 80px';
    document.body.append(this.container);
    this.scene = TestBed.runInInjectionContext(
      () =>
        new Scene({
          nodes: this.nodes,
          shownNode: signal('page'),
          components: manualModeNodeComponents(),
          container: this.container,
          ...config,
          tools: [fitTool(fit), ...tools],
        }),
    );
    onTestFinished(() => this.container.remove());
  }

  /** As "red, green, blue, opacity", all up to 255. */
  async colorAt(x: number, y: number): Promise<string> {
    await this.scene.whenComplete();
    this.scene.stage.draw();
    const canvas = this.scene.layer.getCanvas();
    const pixel = [x * canvas.pixelRatio, y * canvas.pixelRatio, 1, 1] as const;
    return canvas
      .getContext()
      .getImageData(...pixel)
      .data.join(', ');
  }

  async click(at: readonly [number, number], how: MouseEventInit = {}): Promise<void> {
    await this.press(at, how);
    this.send('mouseup', at, how);
  }

  /** Presses the mouse button at the first point and moves through the others. */
  async drag(...[start, ...way]: readonly (readonly [number, number])[]): Promise<void> {
    if (start) await this.press(start);
    for (const point of way) this.send('mousemove', point);
  }

  drop(): void {
    this.send('mouseup', [0, 0]);
  }

  async press(at: readonly [number, number], how?: MouseEventInit): Promise<void> {
    await this.scene.whenComplete();
    this.scene.stage.draw();
    this.send('mousedown', at, how);
  }

  send(type: string, [x, y]: readonly [number, number], how: MouseEventInit = {}): void {
    const event = new MouseEvent(type, { clientX: x, clientY: y, bubbles: true, ...how });
    this.scene.stage.content.dispatchEvent(event);
  }

  /** Drags one finger from the first point through the others, and lifts it there. */
  async swipe(...way: readonly (readonly [number, number])[]): Promise<void> {
    await this.pull('touchend', ...way);
  }

  /** Drags a finger until the last event. */
  async pull(
    last: 'touchend' | 'touchcancel',
    ...way: readonly (readonly [number, number])[]
  ): Promise<void> {
    await this.scene.whenComplete();
    this.scene.stage.draw();
    const target = this.scene.stage.content;
    const send = (type: string, [clientX, clientY]: readonly [number, number]) => {
      const touches = [new Touch({ identifier: 1, target, clientX, clientY })];
      const lists = type === last ? {} : { touches };
      const event = new TouchEvent(type, { ...lists, changedTouches: touches, bubbles: true });
      target.dispatchEvent(event);
    };
    for (const [index, point] of way.entries()) send(index ? 'touchmove' : 'touchstart', point);
    send(last, way.at(-1) ?? [0, 0]);
  }
}
