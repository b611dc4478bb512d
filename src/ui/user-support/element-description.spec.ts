import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FtusElementDescriptionV2 } from './element-description';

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
