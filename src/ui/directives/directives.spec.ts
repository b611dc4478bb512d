import { CdkVirtualScrollViewport, ScrollingModule } from '@angular/cdk/scrolling';
import { Component, ElementRef, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { ScrollsSideways } from '../scroll/scrolls-sideways';
import { AnalyticsTrackingClick } from './analytics-tracking-click';
import { MultipleSizesScroll } from './multiple-sizes-scroll-strategy';
import { RepeatingButton } from './repeating-button';
import { StaysInPlace } from './stays-in-place';
import { TakesLostFocus } from './takes-lost-focus';

@Component({
  imports: [AnalyticsTrackingClick, RepeatingButton],
  template: `
    <button lvRepeatingButton (tick)="ticks.set(ticks() + 1)">more</button>
    <a lvAnalyticsTrackingClick [analyticsEvent]="event()">link</a>
  `,
})
class Controls {
  readonly ticks = signal(0);
  readonly event = signal<string | undefined>(undefined);
}

const trackAndLogEvent = vi.fn();

function setUp() {
  trackAndLogEvent.mockClear();
  const providers = [{ provide: AnalyticsService, useValue: { trackAndLogEvent } }];
  TestBed.configureTestingModule({ providers });
  const fixture = TestBed.createComponent(Controls);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const send = (selector: string, type: string, init?: MouseEventInit) =>
    element.querySelector(selector)?.dispatchEvent(new MouseEvent(type, init));
  const touch = (type: string, clientY: number) => {
    const button = element.querySelector('button') as HTMLElement;
    const changedTouches = [new Touch({ identifier: 1, target: button, clientY })];
    const event = new TouchEvent(type, { cancelable: true, changedTouches });
    button.dispatchEvent(event);
    return event;
  };
  return { fixture, send, touch, screen: fixture.componentInstance };
}

describe('lvRepeatingButton', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('ticks faster and faster while it is held', () => {
    const { send, screen } = setUp();
    send('button', 'mousedown');
    vi.advanceTimersByTime(1000);
    expect(screen.ticks()).toBe(8);
    send('button', 'mouseleave');
    vi.advanceTimersByTime(1000);
    expect(screen.ticks()).toBe(8);
  });

  it.each([
    ['rests, though it trembles', 3, 4, true],
    ['scrolls the page', 30, 0, false],
  ])('heeds a finger that %s', (_, distance, ticks, isNoTap) => {
    const { touch, screen } = setUp();
    const start = touch('touchstart', 0);
    touch('touchmove', distance);
    vi.advanceTimersByTime(700);
    const end = touch('touchend', distance);
    vi.advanceTimersByTime(1000);
    expect(screen.ticks()).toBe(ticks);
    expect([start.defaultPrevented, end.defaultPrevented]).toEqual([false, isNoTap]);
  });

  it('ticks once for a press that came by keyboard', () => {
    const { send, screen } = setUp();
    send('button', 'click', { detail: 0 });
    send('button', 'click', { detail: 1 });
    expect(screen.ticks()).toBe(1);
  });

  it('stops when it leaves the page', () => {
    const { send, screen, fixture } = setUp();
    send('button', 'mousedown');
    fixture.destroy();
    vi.advanceTimersByTime(1000);
    expect(screen.ticks()).toBe(1);
  });
});

describe('lvAnalyticsTrackingClick', () => {
  it.each([
    ['CHANGE_TAB', 'change_tab'],
    ['my_own_event', 'my_own_event'],
  ])('tracks %s as %s when the pointer is released', (given, tracked) => {
    const { send, screen, fixture } = setUp();
    send('a', 'pointerup');
    expect(trackAndLogEvent).not.toHaveBeenCalled();
    screen.event.set(given);
    fixture.detectChanges();
    send('a', 'pointerup');
    expect(trackAndLogEvent).toHaveBeenCalledExactlyOnceWith('TIED_TO_UI_COMPONENT', tracked, {
      source: 'tied_to_ui_component',
    });
  });
});

@Component({
  imports: [MultipleSizesScroll, ScrollingModule],
  template: `
    <cdk-virtual-scroll-viewport
      lvMultipleSizesScrollStrategy
      style="height: 500px"
      [itemOffsetsAndTotalHeight]="{ offsets, totalHeight: 10000 }"
    >
      <div *cdkVirtualFor="let offset of offsets" style="height: 100px">{{ offset }}</div>
    </cdk-virtual-scroll-viewport>
  `,
})
class Gallery {
  readonly offsets = Array.from({ length: 100 }, (_, index) => index * 100);
  readonly viewport = viewChild.required(CdkVirtualScrollViewport);
}

describe('lvMultipleSizesScrollStrategy', () => {
  it('draws two viewport heights beyond each edge', async () => {
    const fixture = TestBed.createComponent(Gallery);
    await fixture.whenStable();
    const viewport = fixture.componentInstance.viewport();
    await vi.waitFor(() => expect(viewport.getRenderedRange()).toEqual({ start: 0, end: 16 }));
    viewport.scrollToIndex(30);
    await vi.waitFor(() => expect(viewport.getRenderedRange()).toEqual({ start: 20, end: 46 }));
    expect(viewport.getOffsetToRenderedContentStart()).toBe(2000);
  });
});

@Component({
  imports: [TakesLostFocus],
  template: `
    <button class="menu">menu</button>
    @if (isNext()) {
      <main lvTakesLostFocus><h1>Photos</h1></main>
    } @else {
      <button class="card">card</button>
    }
  `,
})
class Screens {
  readonly isNext = signal(false);
}

describe('lvTakesLostFocus', () => {
  it.each([
    ['card', 'MAIN'],
    ['menu', 'BUTTON'],
  ])('after a press on the %s the focus is on %s', async (pressed, expected) => {
    const fixture = TestBed.createComponent(Screens);
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>(`.${pressed}`)?.focus();
    fixture.componentInstance.isNext.set(true);
    await fixture.whenStable();
    expect(document.activeElement?.tagName).toBe(expected);
  });

  it('is called what the screen is, where all that it contains would be read out', async () => {
    @Component({
      imports: [TakesLostFocus],
      template: `
        @if (hasLoaded()) {
          <h1>Your choice</h1>
        }
        <div lvTakesLostFocus>A book of 48 pages</div>
      `,
    })
    class Product {
      readonly hasLoaded = signal(false);
    }
    const fixture = TestBed.createComponent(Product);
    await fixture.whenStable();
    fixture.componentInstance.hasLoaded.set(true);
    const content = page.getByRole('group', { name: 'Your choice' });
    await expect.element(content).toHaveFocus();
  });

  it('takes the focus of a button that goes once it was pressed', async () => {
    @Component({
      imports: [TakesLostFocus],
      template: `
        <main lvTakesLostFocus>
          @if (!hasPhotos()) {
            <button>choose photos</button>
          }
        </main>
      `,
    })
    class Gallery {
      readonly hasPhotos = signal(false);
    }
    const fixture = TestBed.createComponent(Gallery);
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector('button')?.focus();
    fixture.componentInstance.hasPhotos.set(true);
    await expect.poll(() => document.activeElement?.tagName).toBe('MAIN');
  });
});

describe('lvStaysInPlace', () => {
  @Component({
    imports: [StaysInPlace],
    template: `
      <div #scroller style="height: 100px; overflow-y: auto; overflow-anchor: none">
        <p [style.height.px]="height()"></p>
        <div lvStaysInPlace><button type="button" (click)="height.set(180)">Satin</button></div>
        <p style="height: 400px"></p>
      </div>
    `,
  })
  class Choices {
    readonly height = signal(80);
    readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  }

  it.each([
    [50, 150],
    [0, 0],
  ])('scrolls from %i to %i when the text above grows by 100', async (start, end) => {
    const fixture = TestBed.createComponent(Choices);
    await fixture.whenStable();
    const scroller = fixture.componentInstance.scroller().nativeElement;
    scroller.scrollTop = start;
    scroller.querySelector('button')?.click();
    await fixture.whenStable();
    expect(scroller.scrollTop).toBe(end);
  });
});

it('lvScrollsSideways lets a wheel move a strip, and the page once that is at its end', () => {
  const strip = document.createElement('div');
  strip.style.cssText = 'width: 100px; overflow: auto hidden; scrollbar-width: none';
  strip.innerHTML = '<div style="width: 250px; height: 40px"></div>';
  document.body.append(strip);
  onTestFinished(() => strip.remove());
  TestBed.configureTestingModule({
    providers: [{ provide: ElementRef, useValue: new ElementRef(strip) }],
  });
  TestBed.runInInjectionContext(() => new ScrollsSideways());
  const turn = (deltaY: number) => {
    const event = new WheelEvent('wheel', { deltaY, cancelable: true });
    strip.dispatchEvent(event);
    return [strip.scrollLeft, event.defaultPrevented];
  };
  expect([turn(100), turn(100), turn(100), turn(-40)]).toEqual([
    [100, true],
    [150, true],
    [150, false],
    [110, true],
  ]);
});
