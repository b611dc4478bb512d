import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Popper } from './popper';
import { PopperExisting } from './popper-existing';
import { PopupPortalService } from './popup-portal-service';

@Component({
  selector: 'lv-test-popup',
  template: '{{ data() }}',
  styles: ':host { width: 60px; height: 20px; }',
})
class TestPopup {
  readonly data = signal('');
  readonly heard: string[] = [];

  updateData(data: string): void {
    this.heard.push(`${data} after ${this.data()}`);
  }
}

const boxOf = (selector: string) => document.querySelector(selector)?.getBoundingClientRect();

describe('PopupPortalService', () => {
  it('follows a place that moves, and hands new data on', async () => {
    const service = TestBed.inject(PopupPortalService);
    const place = { x: 200, y: 100, width: 40, height: 10 };
    const popup = service.addPopup(TestPopup, 'one', () => place, 'bottom-start');
    await vi.waitFor(() => expect(boxOf('lv-test-popup')).toMatchObject({ x: 200, y: 110 }));

    popup.move(() => ({ ...place, x: 300 }));
    popup.updateData('two');
    await vi.waitFor(() => expect(boxOf('lv-test-popup')).toMatchObject({ x: 300, y: 110 }));
    expect(document.querySelector('lv-test-popup')?.textContent).toBe('two');
    expect(popup.currentData).toBe('two');
    expect((popup.componentRef.instance as TestPopup).heard).toEqual([
      'one after ',
      'two after one',
    ]);

    popup.destroy();
    expect(document.querySelector('lv-test-popup')).toBeNull();
  });
});

@Component({
  imports: [Popper, PopperExisting],
  template: `
    <div
      id="reference"
      style="position: fixed; top: 200px; left: 200px; width: 100px; height: 40px"
      [lvPopper]="isOpen()"
      [popperContent]="content"
      [popperPlacement]="placement()"
      strategy="fixed"
    ></div>
    <ng-template #content><div id="fresh" class="box"></div></ng-template>
    <div
      style="position: fixed; top: 300px; left: 200px; width: 100px; height: 40px"
      [lvPopperExisting]="isOpen()"
      [popperContent]="existing"
      popperPlacement="right-start"
      strategy="fixed"
    ></div>
    <div #existing id="existing" class="box"></div>
  `,
  styles: '.box { width: 50px; height: 30px }',
})
class Screen {
  readonly isOpen = signal(false);
  readonly placement = signal<'bottom-start' | 'right-start'>('bottom-start');
}

describe('lvPopper and lvPopperExisting', () => {
  it('stand next to their hosts, and move when they are told to', async () => {
    const fixture = TestBed.createComponent(Screen);
    const screen = fixture.componentInstance;
    await fixture.whenStable();
    expect(boxOf('#fresh')).toBeUndefined();

    screen.isOpen.set(true);
    await vi.waitFor(() => expect(boxOf('#fresh')).toMatchObject({ x: 200, y: 240 }));
    await vi.waitFor(() => expect(boxOf('#existing')).toMatchObject({ x: 300, y: 300 }));

    screen.placement.set('right-start');
    await vi.waitFor(() => expect(boxOf('#fresh')).toMatchObject({ x: 300, y: 200 }));

    screen.isOpen.set(false);
    await fixture.whenStable();
    expect(boxOf('#fresh')).toBeUndefined();
  });
});
