import { TestBed } from '@angular/core/testing';
import { keepFocusIn } from './keep-focus';

it('goes on beside an element that was taken out as soon as it had the focus', async () => {
  const list = document.body.appendChild(document.createElement('div'));
  onTestFinished(() => list.remove());
  const rows = ['first', 'second', 'third'].map((textContent) =>
    list
      .appendChild(document.createElement('div'))
      .appendChild(Object.assign(document.createElement('button'), { textContent })),
  );
  TestBed.runInInjectionContext(() => keepFocusIn(list, () => list.querySelectorAll('button')));
  rows[0]?.focus();
  rows[1]?.focus();
  rows[1]?.parentElement?.remove();
  await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('third'));
});
