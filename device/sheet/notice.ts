import { createButton, createElement } from './element';
import { sheetRoot } from './sheet-host';

interface Notice {
  readonly title: string;
  readonly text: string | Node;
  readonly action: string;
  /** Takes the message away again when there is no more need for it. */
  readonly signal?: AbortSignal | undefined;
}

/** Covers the page with a message; answers when the customer takes the one way on. */
export function showNotice({ title, text, action, signal }: Notice): Promise<void> {
  const dialog = createElement('dialog', { className: 'notice' });
  dialog.setAttribute('aria-labelledby', 'notice-title');
  // There is nothing behind a notice to go back to.
  dialog.addEventListener('cancel', (event) => event.preventDefault());
  signal?.addEventListener('abort', () => dialog.remove());
  return new Promise((resolve) => {
    const goOn = () => {
      dialog.remove();
      resolve();
    };
    dialog.append(
      createElement('h1', { id: 'notice-title' }, title),
      createElement('p', {}, text),
      createButton(action, goOn, 'primary'),
    );
    sheetRoot().append(dialog);
    dialog.showModal();
  });
}
