import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { resetProjectState } from '@/core/state/memories';
import { RememberScroll } from './remember-scroll';
import { ScrollPositionQuery } from './scroll-position-store';

@Component({
  imports: [RememberScroll],
  template: `
    @if (isShown()) {
      <div
        style="height: 100px; overflow: auto"
        [lvRememberScroll]="'screen-7'"
        [preventInitialScroll]="opensAtStart()"
      >
        <div [style.height.px]="height()"></div>
      </div>
    }
  `,
})
class Screen {
  readonly isShown = signal(true);
  readonly opensAtStart = signal(false);
  readonly height = signal(5000);
}

describe('lvRememberScroll', () => {
  const remembered = () =>
    TestBed.inject(ScrollPositionQuery).getScrollPosition('scroll-screen-7')?.top;

  async function leaveAt(top: number) {
    const fixture = TestBed.createComponent(Screen);
    const screen = fixture.componentInstance;
    const scroller = () => (fixture.nativeElement as HTMLElement).querySelector('div');
    await fixture.whenStable();
    await vi.waitFor(() => expect(remembered()).toBe(0));
    scroller()?.scrollTo({ top });
    await vi.waitFor(() => expect(remembered()).toBe(top));
    screen.isShown.set(false);
    await fixture.whenStable();
    const comeBack = () => screen.isShown.set(true);
    return { screen, scroller, comeBack };
  }

  it('comes back to where it was, as soon as the content is long enough', async () => {
    const { screen, scroller, comeBack } = await leaveAt(1200);
    screen.height.set(0);
    comeBack();
    setTimeout(() => screen.height.set(5000), 100);
    await vi.waitFor(() => expect(scroller()?.scrollTop).toBe(1200));
  });

  it('opens at the start when the screen wants it or everything was forgotten', async () => {
    const { screen, scroller, comeBack } = await leaveAt(700);
    screen.opensAtStart.set(true);
    comeBack();
    await vi.waitFor(() => expect(remembered()).toBe(0));
    expect(scroller()?.scrollTop).toBe(0);
    resetProjectState();
    expect(remembered()).toBeUndefined();
  });
});
