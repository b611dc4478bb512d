import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { Teleport } from './teleport';
import { ToastService } from './toast-service';

describe('ToastService', () => {
  const shown = () =>
    Array.from(document.querySelectorAll('lv-toast:not(.leaving) span')).map(
      ({ textContent }) => textContent,
    );

  const after = async (milliseconds: number) => {
    await vi.advanceTimersByTimeAsync(milliseconds);
    await vi.advanceTimersByTimeAsync(20);
  };

  let toastService: ToastService;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'de' })] });
    toastService = TestBed.inject(ToastService);
  });

  afterEach(async () => {
    await after(6000);
    vi.useRealTimers();
  });

  it('shows a message for five seconds, however often it is asked for meanwhile', async () => {
    toastService.displayMessage('Gespeichert');
    await after(2000);
    toastService.displayMessage('Gespeichert');
    await after(2900);
    expect(shown()).toEqual(['Gespeichert']);
    await after(200);
    expect(shown()).toEqual([]);
    toastService.displayMessage('Gespeichert');
    await after(100);
    expect(shown()).toEqual(['Gespeichert']);
  });

  it('lets a new message take the place of the old one, with its full time', async () => {
    toastService.displayMessage('Eins');
    await after(4000);
    toastService.displayMessage('Zwei');
    await after(4000);
    expect(shown()).toEqual(['Zwei']);
  });

  it('takes a message back that is no longer true', async () => {
    const withdraw = toastService.displayMessage('Zu viele');
    await after(100);
    withdraw();
    await after(100);
    expect(shown()).toEqual([]);
  });

  it('leaves with the screen that the customer leaves, not when a message leads away', async () => {
    const router = TestBed.inject(Router);
    const press = () => document.dispatchEvent(new PointerEvent('pointerdown'));
    press();
    toastService.displayMessage('Nicht mehr da');
    await after(100);
    await router.navigateByUrl('/');
    await after(100);
    expect(shown()).toEqual(['Nicht mehr da']);
    press();
    await router.navigateByUrl('/?again');
    await after(100);
    expect(shown()).toEqual([]);
  });

  it('ignores blanks', async () => {
    toastService.displayMessage('   ');
    await after(100);
    expect(shown()).toEqual([]);
  });

  it('leaves when it is closed, and the page hears nothing of that click', async () => {
    const heard = vi.fn();
    document.addEventListener('click', heard);
    toastService.displayMessage('Weg damit');
    await after(100);
    document.querySelector<HTMLElement>('lv-toast button')?.click();
    await after(100);
    expect(shown()).toEqual([]);
    expect(heard).not.toHaveBeenCalled();
    document.removeEventListener('click', heard);
  });
});

@Component({
  imports: [Teleport],
  template: `
    <div #inside id="inside"></div>
    <button *lvTeleport="isInside() ? inside : null" id="moved" (click)="presses.set(1)">
      {{ presses() }}
    </button>
  `,
})
class Screen {
  readonly isInside = signal(false);
  readonly presses = signal(0);
}

describe('lvTeleport', () => {
  const moved = () => document.querySelector<HTMLElement>('#moved');

  it('shows the element elsewhere, where it still belongs to its template', async () => {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    expect(moved()?.parentElement).toBe(document.body);
    moved()?.click();
    await fixture.whenStable();
    expect(moved()?.textContent.trim()).toBe('1');

    fixture.componentInstance.isInside.set(true);
    await fixture.whenStable();
    expect(moved()?.parentElement?.id).toBe('inside');
    expect(document.querySelectorAll('#moved')).toHaveLength(1);

    fixture.componentInstance.isInside.set(false);
    await fixture.whenStable();
    fixture.destroy();
    expect(moved()).toBeNull();
  });
});
