import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { userEvent } from 'vitest/browser';
import { DeviceBackService } from '@/core/dom/device-back';
import { LoadingScreen } from '../controls/status/loading-screen';
import { Teleport } from '../toast/teleport';
import { openDialogOnce } from './open-dialog-once';
import { Portal } from './portal';
import { PortalOverlay } from './portal-overlay';
import { PortalService } from './portal-service';

@Component({
  template: '<button (click)="close(overlayInputData)">{{ overlayInputData }}</button>',
})
class Echo extends PortalOverlay<string, string> {
  override onDeviceBack(): void {
    this.close('back');
  }
}

@Component({ template: 'stays' })
class Stubborn extends PortalOverlay {
  override onDeviceBack(): void {}
}

@Component({ imports: [Teleport], template: '<i *lvTeleport class="in-dialog"></i>' })
class WithMenu extends Stubborn {}

@Component({ template: '' })
class Broken extends Stubborn {
  override onOverlayInit(): void {
    throw new Error('broken');
  }
}

@Component({
  imports: [LoadingScreen, Portal, Teleport],
  template: `
    <main>
      <button id="opener">open</button>
      <lv-loading-screen [isLoading]="true" />
      <i *lvTeleport class="in-screen"></i>
    </main>
    <lv-portal />
  `,
})
class Application {}

async function start() {
  const fixture = TestBed.createComponent(Application);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const opener = element.querySelector<HTMLElement>('#opener');
  const back = () => TestBed.inject(DeviceBackService).send();
  return { portalService: TestBed.inject(PortalService), fixture, element, opener, back };
}

describe('PortalService', () => {
  it('opens nothing before there is a place for it', async () => {
    const portalService = TestBed.inject(PortalService);
    await expect(portalService.openDialog(Stubborn)).rejects.toThrow('no portal registered');
    expect(portalService.isAnyDialogOpen()).toBe(false);
  });

  it('answers with the first outcome of a dialog and ignores the rest', async () => {
    const { portalService } = await start();
    const answer = portalService.openDialog(Echo, 'first');
    const { close, reject } = portalService.dialogs$.value[0]?.instance as Echo;
    close('first');
    close('second');
    reject(new Error('late'));
    await expect(answer).resolves.toBe('first');
    expect(portalService.isAnyDialogOpen()).toBe(false);
  });

  it('gives the back button to what was opened last, and to nothing below it', async () => {
    const { portalService, back } = await start();
    const below = portalService.openDialog(Echo, 'below');
    const above = portalService.openDialog(Stubborn);
    back();
    expect(portalService.dialogs$.value).toHaveLength(2);
    expect(portalService.closeTopDialog(Echo, 'not on top')).toBe(false);
    expect(portalService.closeTopDialog(Stubborn)).toBe(true);
    await above;
    back();
    await expect(below).resolves.toBe('back');
  });

  it('shows one card at a time, which does not count as a dialog', async () => {
    const { portalService, back } = await start();
    const card = portalService.openCard(Echo, 'card');
    expect(portalService.isAnyDialogOpen()).toBe(false);
    await portalService.awaitDialogsEmpty();
    await expect(portalService.openCard(Echo, 'other')).rejects.toThrow(
      'only one card can exist at the same time',
    );
    back();
    await expect(card).resolves.toBeUndefined();
    expect(portalService.closeCard()).toBe(false);
  });

  it('asks once however many wait for the answer, and asks anew afterwards', async () => {
    const { portalService } = await start();
    const open = openDialogOnce(portalService);
    const answers = [open(Echo, 'a'), open(Echo, 'b'), open(Echo, 'c')];
    expect(portalService.dialogs$.value).toHaveLength(1);
    portalService.closeTopDialog(Echo, 'yes');
    await expect(Promise.all(answers)).resolves.toEqual(['yes', 'yes', 'yes']);
    void open(Echo, 'd');
    expect(portalService.dialogs$.value).toHaveLength(1);
    portalService.closeTopDialog(Echo, 'done');
  });

  it('shows all of a dialog as soon as any of it', async () => {
    const { portalService, element } = await start();
    void portalService.openDialog(Echo, 'whole');
    expect(element.querySelector('lv-portal')?.textContent).toBe('whole');
    portalService.closeTopDialog(Echo, '');
  });

  it('closes a dialog that fails while it opens', async () => {
    const { portalService } = await start();
    await expect(portalService.openDialog(Broken)).rejects.toThrow('broken');
    expect(portalService.isAnyDialogOpen()).toBe(false);
  });
});

describe('lv-portal', () => {
  it('keeps the keyboard in what is in front, then gives it back', async () => {
    const { portalService, opener, element, back } = await start();
    const open = () => [...element.querySelectorAll('main, button')].filter(isReachable);
    const isReachable = (each: Element) => !each.closest('[inert]');
    const textsOf = (elements: readonly Element[]) => elements.map((each) => each.textContent);
    opener?.focus();
    const closed = [portalService.openCard(Echo, 'card'), portalService.openDialog(Echo, 'dialog')];
    expect(textsOf(open())).toEqual(['dialog']);
    back();
    expect(textsOf(open())).toEqual(['card']);
    back();
    await Promise.all(closed);
    expect(document.activeElement).toBe(opener);
  });

  it('shuts off what floats above the screens, but not what floats in the dialog', async () => {
    const { portalService, fixture } = await start();
    void portalService.openDialog(WithMenu);
    await fixture.whenStable();
    const isOff = (selector: string) =>
      document.querySelector(selector)?.closest('[inert]') != null;
    expect([isOff('.in-screen'), isOff('.in-dialog')]).toEqual([true, false]);
    portalService.closeTopDialog(WithMenu);
    expect(isOff('.in-screen')).toBe(false);
    expect(document.querySelector('.in-dialog')).toBeNull();
  });

  it('shuts off a screen that comes below a dialog', async () => {
    const { portalService, element, back } = await start();
    void portalService.openDialog(Echo, 'dialog');
    const screen = element.appendChild(document.createElement('main'));
    await vi.waitFor(() => expect(screen.inert).toBe(true));
    back();
    expect(screen.inert).toBe(false);
  });

  it('lets one thing at a time darken the page', async () => {
    const { portalService, element } = await start();
    const layer = element.querySelector('lv-loading-screen > .layer') as Element;
    const isLayerSeen = () => getComputedStyle(layer).visibility === 'visible';
    const veil = () => getComputedStyle(document.body).getPropertyValue('--color-behind-dialog');
    expect([isLayerSeen(), veil()]).toEqual([true, 'transparent']);
    void portalService.openDialog(Stubborn);
    expect(isLayerSeen()).toBe(false);
    expect(veil()).not.toBe('transparent');
  });

  it('takes Escape for the back button and keeps it from everybody else', async () => {
    const { portalService } = await start();
    const heard = vi.fn();
    document.addEventListener('keydown', heard);
    const answer = portalService.openDialog(Echo, 'dialog');
    await userEvent.keyboard('{Escape}');
    await expect(answer).resolves.toBe('back');
    expect(heard).not.toHaveBeenCalled();
    await userEvent.keyboard('{Escape}');
    expect(heard).toHaveBeenCalledOnce();
    document.removeEventListener('keydown', heard);
  });
});
