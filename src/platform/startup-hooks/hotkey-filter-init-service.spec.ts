import { TestBed } from '@angular/core/testing';
import hotkeys from 'hotkeys-js';
import { PortalService } from '@/ui/portal/portal-service';
import { HotkeyFilterInitService } from './hotkey-filter-init-service';

describe('keyboard shortcuts', () => {
  const dialogs = { isOpen: false };
  const defaultFilter = hotkeys.filter;

  beforeEach(async () => {
    dialogs.isOpen = false;
    TestBed.configureTestingModule({
      providers: [{ provide: PortalService, useValue: { isAnyDialogOpen: () => dialogs.isOpen } }],
    });
    await TestBed.inject(HotkeyFilterInitService).onAppInit();
  });

  afterEach(() => {
    hotkeys.unbind();
    hotkeys.filter = defaultFilter;
    document.body.replaceChildren();
  });

  const works = (html: string, key = 'k', keyCode = 75): boolean => {
    const run = vi.fn();
    hotkeys('k, left', run);
    document.body.innerHTML = html;
    const place = document.body.firstElementChild ?? document;
    for (const type of ['keydown', 'keyup']) {
      place.dispatchEvent(new KeyboardEvent(type, { key, keyCode, bubbles: true }));
    }
    return run.mock.calls.length > 0;
  };

  it.each([
    ['<div></div>', true],
    ['<input type="button">', true],
    ['<input type="checkbox">', true],
    ['<input type="range">', true],
    ['<input>', false],
    ['<input type="number">', false],
    ['<textarea></textarea>', false],
    ['<p contenteditable="true"></p>', false],
    ['<lv-select></lv-select>', false],
    ['<div></div><div role="dialog" aria-modal="true"></div>', false],
  ])('in %s: %s', (html, expected) => {
    expect(works(html)).toBe(expected);
  });

  it('leave the arrow keys to a slider', () => {
    expect(works('<div></div>', 'ArrowLeft', 37)).toBe(true);
    expect(works('<input type="range">', 'ArrowLeft', 37)).toBe(false);
  });

  it('rest while a dialog is open', () => {
    dialogs.isOpen = true;
    expect(works('<div></div>')).toBe(false);
  });
});
