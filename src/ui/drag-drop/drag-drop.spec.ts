import { Component, TemplateRef, ViewContainerRef, inject, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { DndEffect, DndEndEvent, DndEvent, DndStartEvent } from './dnd-event';
import { DndPreview } from './dnd-preview';
import { DragDirective } from './drag';
import { DropZone } from './drop-zone';
import { EdgeScrolling } from './edge-scrolling';
import { SwipeUpDndConfig, type TouchStartStrategy } from './touch-start';

@Component({
  imports: [DragDirective, DropZone],
  template: `
    @if (hasTile()) {
      <div
        id="tile"
        lvDrag
        [dndConfig]="strategy()"
        [scrollContainer]="list"
        [edgeScrollingProps]="{ timeBetweenScrolls: 0.1 }"
        (dndStart)="start($event)"
        (dndEnd)="end($event)"
        style="position: fixed; top: 0; left: 0; width: 50px; height: 50px"
      ></div>
    }
    <div
      #list
      id="list"
      style="position: fixed; inset: 0 0 auto 400px; height: 400px; overflow: auto"
    >
      <div style="height: 4000px"></div>
    </div>
    <div
      id="outer"
      lvDropZone
      (dndEnter)="hear('outer', $event)"
      (dndOver)="hear('outer', $event)"
      (dndLeave)="hear('outer', $event)"
      (dndDrop)="hear('outer', $event)"
      style="position: fixed; top: 100px; left: 0; width: 200px; height: 200px"
    >
      @if (hasInner()) {
        <div
          id="inner"
          lvDropZone
          (dndEnter)="hear('inner', $event)"
          (dndOver)="hear('inner', $event)"
          (dndLeave)="hear('inner', $event)"
          (dndDrop)="hear('inner', $event)"
          style="position: absolute; top: 100px; left: 0; width: 200px; height: 100px"
        ></div>
      }
    </div>
    <ng-template #preview><i style="display: block; width: 40px; height: 20px"></i></ng-template>
  `,
})
class Screen {
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly preview = viewChild.required<TemplateRef<unknown>>('preview');
  readonly strategy = signal<TouchStartStrategy | undefined>(undefined);
  readonly hasTile = signal(true);
  readonly hasInner = signal(true);

  /** What each zone accepts. */
  accepted: Readonly<Record<string, readonly string[]>> = {};
  effect: DndEffect = 'move';
  isRefused = false;
  heard: string[] = [];

  start(event: DndStartEvent): void {
    if (this.isRefused) {
      event.preventDefault();
      return;
    }
    event.setData({ type: 'photo', data: 'first' });
    event.setData({ type: 'photo', data: 'second' });
    event.setPreview(new DndPreview(() => this.viewContainer.createEmbeddedView(this.preview())));
  }

  hear(zone: string, event: DndEvent): void {
    this.heard.push(`${zone} ${event.type}`);
    if (!this.accepted[zone]?.includes(event.type)) return;
    event.preventDefault();
    if ('setDropEffect' in event) event.setDropEffect(this.effect);
  }

  end(event: DndEndEvent): void {
    this.heard.push(`end ${event.dropEffect} ${String(event.getData('photo')?.data)}`);
  }
}

async function setUp(prepare: Partial<Screen> = {}, isTablet = false) {
  const platform = { isMobileNative: () => isTablet };
  const providers = [{ provide: PlatformInformationService, useValue: platform }];
  TestBed.configureTestingModule({ providers });
  const fixture = TestBed.createComponent(Screen);
  const screen = Object.assign(fixture.componentInstance, prepare);
  await fixture.whenStable();
  const tile = (fixture.nativeElement as HTMLElement).querySelector('#tile') as HTMLElement;
  return { fixture, screen, tile };
}

const preview = () => document.querySelector<HTMLElement>('#dnd-preview');
const accept = ['dndenter', 'dndover', 'dnddrop'];

/** Sends the events of one finger, while others may rest on the screen. */
function finger(target: HTMLElement, resting: readonly Touch[] = []) {
  return (type: string, x: number, y: number, cancelable = true): void => {
    const at = { clientX: x, clientY: y, screenX: x, screenY: y };
    const touch = new Touch({ identifier: 3, target, ...at });
    const touches = type === 'touchend' ? [...resting] : [...resting, touch];
    const init = { bubbles: true, cancelable, touches, changedTouches: [touch] };
    target.dispatchEvent(new TouchEvent(type, init));
  };
}

describe('a drag by finger', () => {
  const thumb = new Touch({ identifier: 1, target: document.body, clientX: 350, clientY: 350 });

  async function longPress(prepare: Partial<Screen> = {}, resting: readonly Touch[] = []) {
    const all = await setUp(prepare);
    const touch = finger(all.tile, resting);
    touch('touchstart', 10, 10);
    await vi.advanceTimersByTimeAsync(400);
    return { ...all, touch };
  }

  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));
  afterEach(() => vi.useRealTimers());

  it('starts by a long press only, never while the page scrolls', async () => {
    const { tile } = await setUp();
    const touch = finger(tile);
    touch('touchstart', 10, 10);
    touch('touchmove', 10, 11);
    await vi.advanceTimersByTimeAsync(500);
    expect(preview()).toBeNull();
    touch('touchstart', 10, 10, false);
    await vi.advanceTimersByTimeAsync(500);
    expect(preview()).toBeNull();
    touch('touchstart', 10, 10);
    await vi.advanceTimersByTimeAsync(400);
    expect(preview()).not.toBeNull();
    touch('touchcancel', 10, 10);
    expect(preview()).toBeNull();
  });

  it('drops on the topmost zone that accepts', async () => {
    const { screen, touch } = await longPress({ accepted: { outer: accept, inner: accept } });
    touch('touchmove', 50, 150);
    touch('touchmove', 50, 250);
    touch('touchend', 50, 250);
    expect(screen.heard).toEqual([
      'outer dndenter',
      'outer dndover',
      'inner dndenter',
      'outer dndleave',
      'inner dndover',
      'inner dnddrop',
      'end move second',
    ]);
  });

  it.each([
    ['refuses the drop', { accepted: { outer: ['dndenter'] } }, 'outer dnddrop'],
    [
      'offers no operation',
      { accepted: { outer: accept }, effect: 'none' as const },
      'outer dndleave',
    ],
  ])('reports nothing done where a zone %s', async (_, prepare, last) => {
    const { screen, touch } = await longPress(prepare);
    touch('touchmove', 50, 150);
    touch('touchend', 50, 150);
    expect(screen.heard.slice(-2)).toEqual([last, 'end none second']);
  });

  it('follows its own finger while a thumb rests on the screen', async () => {
    const { screen, touch } = await longPress({ accepted: { outer: accept } }, [thumb]);
    touch('touchmove', 50, 150);
    touch('touchend', 50, 150);
    expect(screen.heard.slice(-2)).toEqual(['outer dnddrop', 'end move second']);
    expect(preview()).toBeNull();
  });

  it('ends with the next touch when its finger has gone without a word', async () => {
    const { screen } = await longPress();
    const init = { bubbles: true, touches: [thumb], changedTouches: [thumb] };
    document.body.dispatchEvent(new TouchEvent('touchstart', init));
    expect(screen.heard).toEqual(['end none second']);
    expect(preview()).toBeNull();
  });

  it('is cancelled by Escape', async () => {
    const { screen, touch } = await longPress({ accepted: { outer: accept } });
    touch('touchmove', 50, 150);
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    expect(screen.heard.slice(-2)).toEqual(['outer dndleave', 'end none second']);
    expect(preview()).toBeNull();
    touch('touchend', 50, 150);
    expect(screen.heard.at(-1)).toBe('end none second');
  });

  it('shows a picture in the middle under the finger and keeps the page still', async () => {
    const { touch } = await longPress();
    touch('touchmove', 120, 80);
    await new Promise((resolve) => requestAnimationFrame(resolve));
    const { x, y, width, height } = preview()?.getBoundingClientRect() ?? new DOMRect();
    expect([x + width / 2, y + height / 2]).toEqual([120, 80]);
    expect(width).toBeCloseTo(48);
    expect(document.body.style.userSelect).toBe('none');
    touch('touchend', 120, 80);
    expect(document.body.style.userSelect).toBe('');
  });

  it('tells zones that come and go meanwhile', async () => {
    const { fixture, screen, touch } = await longPress({ accepted: { inner: accept } });
    screen.hasInner.set(false);
    fixture.detectChanges();
    touch('touchmove', 50, 250);
    expect(screen.heard).not.toContain('inner dndover');
    screen.hasInner.set(true);
    fixture.detectChanges();
    touch('touchmove', 50, 250);
    expect(screen.heard).toContain('inner dndover');
    screen.hasInner.set(false);
    fixture.detectChanges();
    touch('touchend', 50, 250);
    expect(screen.heard.slice(-2)).toEqual(['inner dndover', 'end none second']);
  });

  it('scrolls the list for as long as the finger rests at its edge', async () => {
    const { touch } = await longPress();
    touch('touchmove', 500, 390);
    const list = document.querySelector('#list') as Element;
    await vi.waitFor(() => expect(list.scrollTop).toBeGreaterThan(250));
    touch('touchend', 500, 390);
  });

  it('does not take place when the screen refuses it', async () => {
    const { screen, touch } = await longPress({ isRefused: true });
    touch('touchmove', 50, 150);
    touch('touchend', 50, 150);
    expect(screen.heard).toEqual([]);
  });

  it.each([
    ['21 px up', [[0, -21]], true],
    ['far to the right while rising', [[200, -21]], true],
    [
      'down first',
      [
        [0, 11],
        [0, -40],
      ],
      false,
    ],
    ['to the left while rising', [[-41, -30]], false],
  ])('starts by a swipe %s: %s', async (_, way, isStarted) => {
    const { fixture, screen, tile } = await setUp();
    screen.strategy.set(new SwipeUpDndConfig());
    await fixture.whenStable();
    const touch = finger(tile);
    touch('touchstart', 100, 100);
    for (const [x = 0, y = 0] of way) touch('touchmove', 100 + x, 100 + y);
    expect(preview() !== null).toBe(isStarted);
    touch('touchcancel', 100, 100);
  });

  it.each([
    ['aside', [[11, 4]], true],
    [
      'along the list first',
      [
        [4, 11],
        [60, 11],
      ],
      false,
    ],
  ])('pulls a tile out of a list %s: %s', async (_, way, isStarted) => {
    const { tile } = await setUp();
    const list = document.createElement('cdk-virtual-scroll-viewport');
    tile.before(list);
    list.append(tile);
    const touch = finger(tile);
    touch('touchstart', 100, 100);
    for (const [x = 0, y = 0] of way) touch('touchmove', 100 + x, 100 + y);
    expect(preview() !== null).toBe(isStarted);
    touch('touchcancel', 100, 100);
    list.remove();
  });
});

describe('a drag by mouse', () => {
  const send = (target: EventTarget, type: string, clientX = 0, clientY = 0) => {
    const dataTransfer = new DataTransfer();
    const init = {
      bubbles: true,
      cancelable: true,
      composed: true,
      clientX,
      clientY,
      dataTransfer,
    };
    const event = new DragEvent(type, init);
    target.dispatchEvent(event);
    return event;
  };

  it('offers its payload to the zones beneath the pointer', async () => {
    const { screen, tile } = await setUp({ accepted: { inner: accept } });
    const inner = document.querySelector('#inner') as Element;
    send(tile, 'dragstart', 10, 10);
    expect(send(inner, 'dragover', 50, 250).defaultPrevented).toBe(true);
    await new Promise((resolve) => requestAnimationFrame(resolve));
    expect(preview()?.style.transform).toContain('translate(30px, 240px)');
    send(inner, 'drop', 50, 250);
    send(tile, 'dragend');
    expect(screen.heard).toEqual([
      'inner dndover',
      'outer dndover',
      'inner dnddrop',
      'outer dnddrop',
      'end none second',
    ]);
    send(inner, 'dragover', 50, 250);
    expect(screen.heard).toHaveLength(5);
    expect(preview()).toBeNull();
  });

  it('is possible on a tablet, where a resting finger must not begin it', async () => {
    const { tile } = await setUp({}, true);
    const canDrag = (pointerType: string): boolean => {
      tile.dispatchEvent(new PointerEvent('pointerdown', { pointerType }));
      return tile.draggable;
    };
    expect(['mouse', 'touch', 'mouse'].map(canDrag)).toEqual([true, false, true]);
  });

  it('ends although the dragged element has left the page', async () => {
    const { fixture, screen, tile } = await setUp();
    send(tile, 'dragstart', 10, 10);
    screen.hasTile.set(false);
    fixture.detectChanges();
    document.body.dispatchEvent(new PointerEvent('pointermove', { bubbles: true }));
    expect(screen.heard).toEqual(['end none second']);
    expect(preview()).toBeNull();
  });
});

describe('EdgeScrolling', () => {
  it.each([
    ['under the app bar', 0, 855, 174, -1],
    ['under the app bar', 0, 855, 176, 0],
    ['under the app bar', 0, 855, 734, 0],
    ['under the app bar', 0, 855, 736, 1],
    ['in the middle of the screen', 400, 300, 440, -1],
    ['in the middle of the screen', 400, 300, 550, 0],
  ])('scrolls a list %s (%i, %i) at %i px by %i step', (_, top, height, y, direction) => {
    const scrollBy = vi.fn();
    const scrollTarget = document.body.appendChild(document.createElement('div'));
    Object.assign(scrollTarget.style, {
      position: 'fixed',
      top: `${top}px`,
      height: `${height}px`,
    });
    Object.assign(scrollTarget, { scrollBy });
    const scrolling = new EdgeScrolling({ scrollTarget });
    for (const time of [1000, 1700, 1760]) scrolling.handleEdgeAutoscroll(y, time);
    const step = { top: (direction * height) / 4, left: 0, behavior: 'smooth' };
    expect(scrollBy.mock.calls).toEqual(direction === 0 ? [] : [step, step].map((call) => [call]));
    scrollTarget.remove();
  });

  it('goes further the longer something is held at the edge, and begins anew elsewhere', () => {
    const scrollTarget = document.body.appendChild(document.createElement('div'));
    Object.assign(scrollTarget.style, { position: 'fixed', top: '100px', height: '400px' });
    const steps: number[] = [];
    Object.assign(scrollTarget, { scrollBy: ({ top }: { top: number }) => steps.push(top) });
    const scrolling = new EdgeScrolling({ scrollTarget });
    const hold = (y: number, from: number, to: number) => {
      for (let second = from; second < to; second++) {
        scrolling.handleEdgeAutoscroll(y, 1000 * second);
      }
    };
    hold(490, 1, 20);
    hold(300, 20, 21);
    hold(490, 21, 22);
    expect(steps.slice(0, 4)).toEqual([100, 100, 150, 225]);
    expect(steps.slice(-2)).toEqual([800, 100]);
    scrollTarget.remove();
  });
});
