import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { page, userEvent } from 'vitest/browser';
import { Navbar } from './navbar';
import { NavbarCloseable, NavbarMenu } from './navbar-bars';
import { NavbarMode } from './navbar-modes';
import { NavbarActionWithIconAndSubmenu, NavbarSaveAsActions } from './navbar-submenu';

@Component({
  imports: [Navbar],
  template: `
    <lv-navbar
      [navbarMode]="mode()"
      [navbarTitle]="title()"
      (back)="heard.push('back')"
      (lvCancel)="heard.push('cancel')"
      (confirm)="heard.push('confirm')"
    />
  `,
})
class Owner {
  readonly mode = signal<NavbarMode | undefined>(undefined);
  readonly title = signal('');
  readonly heard: string[] = [];
}

describe('mobile navigation bar', () => {
  it.each([
    { mode: undefined, isShown: false, actions: [] },
    { mode: NavbarMode.HIDDEN, isShown: false, actions: [] },
    { mode: NavbarMode.NO_ACTION, isShown: true, actions: [] },
    { mode: NavbarMode.MENU, isShown: true, actions: ['back'] },
    { mode: NavbarMode.CANCEL, isShown: true, actions: ['cancel'] },
    { mode: NavbarMode.CANCEL_CONFIRM, isShown: true, actions: ['cancel', 'confirm'] },
    { mode: NavbarMode.IMAGE_SELECTION, isShown: true, actions: ['back', 'confirm'] },
    { mode: NavbarMode.PRINT_PREVIEW, isShown: true, actions: ['back'] },
    { mode: NavbarMode.BACK_BUTTON, isShown: true, actions: ['back'] },
  ])('offers $actions in the mode $mode', async ({ mode, isShown, actions }) => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
    const fixture = TestBed.createComponent(Owner);
    const { heard, mode: shownMode, title } = fixture.componentInstance;
    shownMode.set(mode);
    await fixture.whenStable();
    const host = (fixture.nativeElement as HTMLElement).firstElementChild as HTMLElement;
    expect(host.offsetHeight).toBe(55);
    expect(host.textContent.includes('Velmora')).toBe(isShown);

    for (const button of page.getByRole('button').elements()) (button as HTMLElement).click();
    expect(heard).toEqual(actions);

    title.set('Fotos');
    await fixture.whenStable();
    expect(host.textContent.trim()).toBe(isShown ? 'Fotos' : '');
  });
});

describe('bars on a device with a notch', () => {
  @Component({
    imports: [NavbarCloseable, NavbarMenu],
    template: `
      <div style="--safe-area-top: 40px">
        <lv-navbar-menu>Bildschirm</lv-navbar-menu>
        <lv-navbar-closeable>Schublade</lv-navbar-closeable>
      </div>
    `,
  })
  class Bars {}

  it('keep clear of it at the top of a screen, but not on a drawer', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
    const fixture = TestBed.createComponent(Bars);
    await fixture.whenStable();
    const bars = (fixture.nativeElement as HTMLElement).querySelectorAll('lv-navbar-v2');
    expect(Array.from(bars, ({ clientHeight }) => clientHeight)).toEqual([109, 69]);
  });
});

describe('action with a submenu', () => {
  @Component({
    imports: [NavbarActionWithIconAndSubmenu],
    template: `
      <div style="overflow: hidden">
        <lv-navbar-action-with-icon-and-submenu>
          <span lv-navbar-action-label>Raster</span>
          <div lv-navbar-action-submenu>
            <button>An</button>
            <div role="menuitem" tabindex="0">Alles</div>
          </div>
        </lv-navbar-action-with-icon-and-submenu>
      </div>
      <p>Daneben</p>
    `,
  })
  class Toolbar {}

  it('stays open for its settings and closes after a choice or a click beside it', async () => {
    TestBed.createComponent(Toolbar);
    const setting = page.getByText('An', { exact: true });
    await page.getByText('Raster').click();
    await setting.click();
    await expect.element(setting).toBeVisible();
    await page.getByText('Alles').click();
    await expect.element(setting).not.toBeInTheDocument();
    await page.getByText('Raster').click();
    await expect.element(setting).toBeVisible();
    await page.getByText('Daneben').click();
    await expect.element(setting).not.toBeInTheDocument();
  });

  it('leads the keyboard into its menu and back', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService({})] });
    const fixture = TestBed.createComponent(NavbarSaveAsActions);
    await fixture.whenStable();
    const opener = page.getByRole('button').element() as HTMLElement;
    const focused = () => document.activeElement;
    opener.focus();
    await userEvent.keyboard('{Enter}');
    await vi.waitFor(() => expect(focused()?.role).toBe('menu'));
    await userEvent.keyboard('{ArrowDown}');
    expect(focused()?.textContent).toContain('SAVE_AS_LOCAL');
    await userEvent.keyboard('{Escape}');
    await vi.waitFor(() => expect(focused()).toBe(opener));
  });
});
