import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { XywhRect } from '@/core/geometry/geometry';
import { SelectionBarPanel } from './selection-bar-panel';

@Component({
  template: `
    <div style="height: 60px"></div>
    <img alt="" style="display: var(--raised-print-picture, block); width: 99px; height: 160px" />
  `,
})
class Settings {}

@Component({
  imports: [SelectionBarPanel],
  template: `
    <div style="position: fixed; top: 0; left: 0; width: 900px; height: 600px">
      <div
        style="position: absolute; width: 100px; height: 40px"
        [style.left.px]="anchor().x"
        [style.top]="'min(560px, ' + (anchor().y + anchor().height) + 'px)'"
      >
        <lv-selection-bar-panel [anchor]="anchor()" [panel]="panel" />
      </div>
    </div>
  `,
})
class Canvas {
  readonly anchor = signal({ x: 0, y: 0, width: 0, height: 0 });
  readonly panel = { icon: Settings, text: '', isOffered: signal(true), component: Settings };
}

const text = (x: number, y: number, width: number): XywhRect => ({ x, y, width, height: 40 });

async function openPanelOf(anchor: XywhRect): Promise<Element | null> {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(Canvas);
  fixture.componentInstance.anchor.set(anchor);
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).querySelector('lv-selection-bar-panel');
}

it.each([
  { where: 'below', anchor: text(300, 100, 200), placement: 'bottom', hasPicture: true },
  { where: 'to the right', anchor: text(50, 420, 200), placement: 'right', hasPicture: true },
  { where: 'to the left', anchor: text(600, 420, 200), placement: 'left', hasPicture: true },
  { where: 'nowhere', anchor: text(50, 400, 800), placement: 'bottom', hasPicture: false },
])('a panel covers no text that has room $where', async ({ anchor, placement, hasPicture }) => {
  const panel = await openPanelOf(anchor);
  const picture = panel?.querySelector('img');
  const shown = () => [
    panel?.getAttribute('data-placement'),
    getComputedStyle(picture ?? document.body).display !== 'none',
  ];
  await expect.poll(shown).toEqual([placement, hasPicture]);
});

it('the panel of a background that fills the canvas stays on it, above the commands', async () => {
  const panel = await openPanelOf({ x: 0, y: 0, width: 900, height: 600 });
  await expect.poll(() => panel?.getAttribute('data-placement')).toBe('bottom');
  await expect.poll(() => panel?.getBoundingClientRect().bottom).toBeLessThan(560);
});
