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
