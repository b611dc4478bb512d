import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { addTexts } from '../playground/playground-texts';
import { accessibilityFaultsIn } from '../testing/accessibility-faults';
import { ActionMenu } from './action-menu';
import { ActionMenuElement } from './action-menu-element';
import { ContextMenuContainer } from './context-menu-container';
import { ContextMenuOption } from './context-menu-option';
import { ContextMenuService } from './context-menu-service';

const chosen = vi.fn();

beforeEach(() => {
  chosen.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'de' }),
      { provide: PlatformInformationService, useValue: { isSafariMobile: () => true } },
    ],
  });
  addTexts(TestBed.inject(TranslateService));
});

afterAll(() => page.viewport(1440, 900));

const faultsOf = (selector: string) =>
  accessibilityFaultsIn(document.querySelector(selector) as Element);

@Component({
  selector: 'lv-test-menu',
  imports: [ContextMenuContainer, ContextMenuOption],
  template: `
    <lv-context-menu-container>
      @for (name of ['Kopieren']; track name) {
        <lv-context-menu-option [value]="name" (optionClicked)="chosen('copy')" />
      }
      <lv-context-menu-option value="Einfügen" [disabled]="true" (optionClicked)="chosen('no')" />
      <lv-context-menu-option value="Anordnen" [isSubmenu]="true">
        <lv-context-menu-option value="Nach vorne" (optionClicked)="chosen('front')" />
        <input aria-label="Name" value="Strand" />
      </lv-context-menu-option>
    </lv-context-menu-container>
  `,
})
class TestMenu {
  protected readonly chosen = chosen;
}

describe('a context menu', () => {
  const open = async (x = 300, y = 200) => {
    const menu = TestBed.inject(ContextMenuService).createContextMenu(TestMenu, undefined, {
      x,
      y,
    });
    await vi.waitFor(() => expect(document.activeElement?.role).toBe('menu'));
    return menu;
  };
  const menus = () => document.querySelectorAll('lv-test-menu');
  const option = (name: string) => page.getByRole('menuitem', { name });

  afterEach(() => document.body.click());

  it('opens at the pointer, alone and inside the window', async () => {
    await open();
    await open(1435, 895);
    expect(menus()).toHaveLength(1);
    await vi.waitFor(() => {
      const { right, bottom } = (menus()[0] as Element).getBoundingClientRect();
      expect(right).toBeLessThanOrEqual(1436);
      expect(bottom).toBeLessThanOrEqual(896);
    });
    expect(await faultsOf('lv-test-menu')).toEqual([]);
  });

  it('never reaches beyond the window, which would get scroll bars for a moment', async () => {
    const bottomAtFirst = new Promise<number>((resolve) => {
      const measure = () => resolve((menus()[0] as Element).getBoundingClientRect().bottom);
      document.addEventListener('focusin', measure, { once: true });
    });
    await open(1435, 895);
    expect(await bottomAtFirst).toBeLessThanOrEqual(896);
  });

  it('lies above everything that the page shows', async () => {
    const dialog = document.createElement('div');
    dialog.style.cssText = 'position: fixed; inset: 0; z-index: var(--layer-dialog)';
    document.body.prepend(dialog);
    await open(300, 200);
    await vi.waitFor(() => {
      const topmost = document.elementFromPoint(320, 220);
      expect(topmost?.closest('lv-test-menu')).not.toBeNull();
    });
    dialog.remove();
  });

  it('closes after a choice, but not after a press on what is disabled', async () => {
    await open();
    (option('Einfügen').element() as HTMLElement).click();
    expect(menus()).toHaveLength(1);
    await option('Kopieren').click();
    expect(menus()).toHaveLength(0);
    expect(chosen.mock.calls).toEqual([['copy']]);
  });

  it('opens a submenu when the pointer rests on its entry', async () => {
    await open();
    await option('Anordnen').hover();
    await option('Nach vorne').click();
    expect(chosen.mock.calls).toEqual([['front']]);
    expect(menus()).toHaveLength(0);
  });

  it('can be used by keyboard alone', async () => {
    await open();
    await userEvent.keyboard('{ArrowUp}{ArrowRight}');
    await expect.element(option('Nach vorne')).toHaveFocus();
    await userEvent.keyboard('{ArrowLeft}');
    await expect.element(option('Anordnen')).toHaveFocus();
    await userEvent.keyboard('{ArrowDown}{Enter}');
    expect(chosen.mock.calls).toEqual([['copy']]);
    await open();
    const heard = vi.fn();
    document.addEventListener('keydown', heard);
    await userEvent.keyboard('{Escape}');
    expect(menus()).toHaveLength(0);
    expect(heard).not.toHaveBeenCalled();
    document.removeEventListener('keydown', heard);
  });

  it('leaves the keys in a field to the field', async () => {
    await open();
    await userEvent.keyboard('{ArrowUp}{ArrowRight}');
    await expect.element(option('Nach vorne')).toHaveFocus();
    const field = page.getByRole('textbox').element() as HTMLInputElement;
    field.focus();
    await userEvent.keyboard('{Home}{ArrowRight}{ArrowLeft}a');
    expect([field.value, document.activeElement]).toEqual(['aStrand', field]);
  });

  it('comes to a finger that rests on an iPad, and leaves when it drags', async () => {
    const service = TestBed.inject(ContextMenuService);
    const tile = document.body.appendChild(document.createElement('div'));
    tile.addEventListener('contextmenu', (event) => {
      event.stopPropagation();
      service.createContextMenu(TestMenu, undefined, event);
    });
    const heard: string[] = [];
    for (const type of ['touchend', 'touchcancel']) {
      tile.addEventListener(type, () => heard.push(type));
    }
    const touch = (type: string, clientX: number) => {
      const changedTouches = [new Touch({ identifier: 1, target: tile, clientX, clientY: 9 })];
      const touches = type === 'touchend' ? [] : changedTouches;
      const how = { bubbles: true, cancelable: true };
      tile.dispatchEvent(new TouchEvent(type, { touches, changedTouches, ...how }));
    };

    touch('touchstart', 300);
    await vi.waitFor(() => expect(menus()).toHaveLength(1));
    touch('touchmove', 303);
    touch('touchend', 303);
    expect([menus().length, heard.splice(0)]).toEqual([1, ['touchcancel']]);
    document.body.click();

    touch('touchstart', 300);
    await vi.waitFor(() => expect(menus()).toHaveLength(1));
    touch('touchmove', 330);
    touch('touchend', 330);
    expect([menus().length, heard]).toEqual([0, ['touchend']]);
    tile.remove();
  });

  it('does not exist on phones', async () => {
    await page.viewport(799, 700);
    const service = TestBed.inject(ContextMenuService);
    expect(service.createContextMenu(TestMenu, undefined, { x: 9, y: 9 })).toBeUndefined();
    await page.viewport(1440, 900);
  });
});

@Component({
  imports: [ActionMenu, ActionMenuElement],
  template: `
    <button id="below" style="position: fixed; inset: 0" (click)="pressedBelow()">below</button>
    @if (isOpen()) {
      <lv-action-menu (closed)="isOpen.set(false)">
        <lv-action-menu-element title="Öffnen" (clicked)="chosen('open')" />
        <lv-action-menu-element title="Löschen" [disabled]="true" (clicked)="chosen('no')" />
      </lv-action-menu>
    }
  `,
})
class Screen {
  readonly isOpen = signal(true);
  protected readonly chosen = chosen;
  protected readonly pressedBelow = () => chosen('below');
}

describe('an action menu', () => {
  it('offers its entries and ignores those that are disabled', async () => {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    await expect.element(page.getByRole('button', { name: 'Öffnen' })).toHaveFocus();
    expect(await faultsOf('lv-action-menu')).toEqual([]);
    await page.getByRole('button', { name: 'Öffnen' }).click();
    (page.getByRole('button', { name: 'Löschen' }).element() as HTMLElement).click();
    expect(chosen.mock.calls).toEqual([['open']]);
  });

  it('keeps the keyboard until it is closed, which a step back does as well', async () => {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    const menu = document.querySelector('lv-action-menu');
    for (const keys of ['{Tab}', '{Tab}', '{Tab}', '{Tab}', '{Shift>}{Tab}{/Shift}']) {
      await userEvent.keyboard(keys);
      expect(menu?.contains(document.activeElement)).toBe(true);
    }
    TestBed.inject(DeviceBackService).send();
    expect(fixture.componentInstance.isOpen()).toBe(false);
  });

  it('closes by a tap beside it, which the screen below does not feel', async () => {
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    await userEvent.click(document.querySelector('#below') as Element, {
      force: true,
      position: { x: 50, y: 50 },
    });
    expect(fixture.componentInstance.isOpen()).toBe(false);
    expect(chosen).not.toHaveBeenCalled();
  });
});
