import { userEvent } from 'vitest/browser';
import { closeSheet, openQuestion } from './sheet';
import { sheetRoot } from './sheet-host';

const ask = () =>
  openQuestion({
    id: 'question',
    title: () => 'Your photos',
    content: () => document.createElement('p'),
  });

const veil = () => {
  const dialog = sheetRoot().querySelector('dialog') as HTMLDialogElement;
  return getComputedStyle(dialog, '::backdrop').backgroundColor;
};

describe('a question of the device', () => {
  afterEach(() => closeSheet());
  afterAll(() => document.querySelector('device-sheet')?.remove());

  it('darkens the page, unless a loading screen has done so', async () => {
    void ask();
    expect(veil()).toBe('rgba(27, 33, 34, 0.6)');
    const loading = document.body.appendChild(document.createElement('lv-loading-screen'));
    onTestFinished(() => loading.remove());
    loading.innerHTML = '<div class="layer"></div>';
    expect(veil()).toBe('rgba(0, 0, 0, 0)');
  });

  it.each([
    ['', () => undefined],
    [', also when nothing in it has the focus', () => sheetRoot().querySelector('dialog')?.blur()],
  ])('keeps Escape from what lies below it%s', async (_, prepare) => {
    const hear = vi.fn();
    document.addEventListener('keydown', hear);
    onTestFinished(() => document.removeEventListener('keydown', hear));
    const answered = ask();
    prepare();
    await userEvent.keyboard('{Escape}');
    await answered;
    expect(hear).not.toHaveBeenCalled();
  });
});
