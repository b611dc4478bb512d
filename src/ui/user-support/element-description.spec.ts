import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { PopupPlacement } from '../popup/popup-position';
import { FtusElementDescription, FtusElementDescriptionV2 } from './element-description';

@Component({
  imports: [FtusElementDescriptionV2],
  template: `
    @if (isThere()) {
      <div
        id="explained"
        style="position: fixed; left: 700px; width: 100px; height: 40px"
        [style.top.px]="top()"
      ></div>
    }
    <lv-ftus-element-description-v2 selector="#explained" highlight="#explained" placement="bottom">
      <p ftus-description-content>Hier geht es weiter.</p>
    </lv-ftus-element-description-v2>
  `,
})
class Screen {
  readonly isThere = signal(false);
  readonly top = signal(300);
}

describe('lv-ftus-element-description-v2', () => {
  it('finds an element that shows up late, and follows it', async () => {
    const fixture = TestBed.createComponent(Screen);
    const screen = fixture.componentInstance;
    const boxOf = (selector: string) =>
      (fixture.nativeElement as HTMLElement).querySelector(selector)?.getBoundingClientRect();
    await fixture.whenStable();
    screen.isThere.set(true);
    const expectBoxesAt = (top: number) =>
      vi.waitFor(() => {
        const highlight = boxOf('lv-ftus-element-highlight lv-ftus-element-in-focus');
        expect(highlight).toMatchObject({ x: 700, y: top, width: 100, height: 40 });
        expect(boxOf('.popup')?.top).toBe(top + 40);
        expect(boxOf('.arrow')?.top).toBeLessThan(boxOf('.card')?.top ?? 0);
      });
    await expectBoxesAt(300);
    screen.top.set(100);
    await expectBoxesAt(100);
  });
});

@Component({
  imports: [FtusElementDescriptionV2],
  template: `
    <div class="list" style="position: fixed; inset: 0; bottom: auto; overflow: auto">
      @for (top of [0, 500, 1000]; track top) {
        <div style="height: 500px"><i class="mark" style="display: block; height: 40px"></i></div>
      }
      <div style="height: 3000px"></div>
    </div>
    <lv-ftus-element-description-v2 selector=".mark" highlight=".mark" placement="top">
      <p ftus-description-content>Hier beginnt ein Kapitel.</p>
    </lv-ftus-element-description-v2>
  `,
})
class ScrolledList {}

describe('the explanation of one element of many', () => {
  it.each([
    ['the first', 'list has not moved', 0, 0],
    ['the next one in sight', 'others are scrolled away', 900, 1000],
    ['the first, and scrolls to it', 'none is in sight', 1600, 0],
  ])('is about %s where the %s', async (_which, _where, scrolled, expected) => {
    const fixture = TestBed.createComponent(ScrolledList);
    const screen = fixture.nativeElement as HTMLElement;
    const list = screen.querySelector('.list') as HTMLElement;
    list.style.height = '600px';
    fixture.detectChanges();
    list.scrollTop = scrolled;
    const topOf = (selector: string) => screen.querySelector(selector)?.getBoundingClientRect().top;
    await vi.waitFor(() => {
      expect(topOf('lv-ftus-element-highlight lv-ftus-element-in-focus')).toBe(
        expected - list.scrollTop,
      );
      const card = screen.querySelector('.card')?.getBoundingClientRect();
      expect(card?.top).toBeGreaterThan(0);
      expect(card?.bottom).toBeLessThan(innerHeight);
    });
    expect(list.scrollTop).toBe(expected === 0 ? 0 : scrolled);
  });
});

@Component({
  imports: [FtusElementDescriptionV2],
  template: `
    <div
      id="edge"
      style="position: fixed; left: 0; width: 100%; height: 40px"
      [style.top]="top()"
    ></div>
    <lv-ftus-element-description-v2 selector="#edge" placement="left">
      <p ftus-description-content>Für diese Karte ist links und rechts kein Platz.</p>
    </lv-ftus-element-description-v2>
  `,
})
class Edge {
  readonly top = signal('0');
}

it.each(['0', 'calc(100% - 40px)'])('keeps its card inside the window at %s', async (top) => {
  const fixture = TestBed.createComponent(Edge);
  fixture.componentInstance.top.set(top);
  await fixture.whenStable();
  const card = (fixture.nativeElement as HTMLElement).querySelector('.card') as Element;
  await vi.waitFor(() => {
    const box = card.getBoundingClientRect();
    expect(Math.min(box.left, box.top)).toBeGreaterThan(0);
    expect(box.right).toBeLessThan(innerWidth);
    expect(box.bottom).toBeLessThan(innerHeight);
  });
});

@Component({
  imports: [FtusElementDescription],
  template: `
    <div id="corner" style="position: fixed; top: 300px; right: 0; width: 60px; height: 40px"></div>
    <lv-ftus-element-description selector="#corner" [placement]="placement()">
      Ein langer Text, der neben einem Element am Rand des Fensters keinen Platz hat.
    </lv-ftus-element-description>
  `,
})
class Corner {
  readonly placement = signal<PopupPlacement>('bottom');
}

describe('lv-ftus-element-description', () => {
  it.each(['top', 'top-start', 'bottom', 'bottom-start'] as const)(
    'points at its element also at the edge of the window: %s',
    async (placement) => {
      const fixture = TestBed.createComponent(Corner);
      fixture.componentInstance.placement.set(placement);
      await fixture.whenStable();
      const arrow = (fixture.nativeElement as HTMLElement).querySelector('.arrow') as Element;
      await vi.waitFor(() => {
        const { left, right } = arrow.getBoundingClientRect();
        expect((left + right) / 2).toBeGreaterThan(innerWidth - 60);
      });
    },
  );
});
