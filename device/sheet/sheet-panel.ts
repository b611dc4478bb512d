import { createButton, createElement } from './element';
import { sheetRoot } from './sheet-host';
import type { SheetSection } from './sheet-section';
import { sheetText } from './sheet-texts';

/** Shows sections in one panel: all of them as a sheet, a single one as a question. */
export class SheetPanel {
  private readonly dialog = createElement('dialog', { className: 'sheet' });
  private closed = Promise.withResolvers<undefined>();

  constructor() {
    // A click beside the sheet hits the dialog itself, one inside it hits the content.
    this.dialog.addEventListener('click', ({ target }) => {
      if (target === this.dialog) this.close();
    });
    this.dialog.addEventListener('close', () => {
      this.dialog.replaceChildren();
      this.closed.resolve(undefined);
    });
    document.addEventListener('backbutton', (event) => this.closeOnBack(event), { capture: true });
    document.addEventListener('keydown', (event) => this.keepKey(event), { capture: true });
  }

  open(sections: readonly SheetSection[], isQuestion: boolean): Promise<void> {
    const name = (isQuestion && sections[0]?.title()) || sheetText('title');
    this.dialog.setAttribute('aria-label', name);
    this.dialog.classList.toggle('question', isQuestion);
    this.dialog.replaceChildren(createContent(sections, isQuestion, () => this.close()));
    if (!this.dialog.open) {
      this.closed = Promise.withResolvers();
      sheetRoot().append(this.dialog);
      this.dialog.showModal();
    }
    return this.closed.promise;
  }

  close(): void {
    this.dialog.close();
  }

  /** The application below hears nothing of it. */
  private closeOnBack(event: Event): void {
    if (!this.dialog.open) return;
    event.stopImmediatePropagation();
    this.close();
  }

  /**
   * Escape closes the panel, and would also leave what lies below it. The panel itself hears no keys
   * once the button that had the focus is gone.
   */
  private keepKey(event: Event): void {
    if (this.dialog.open) event.stopImmediatePropagation();
  }
}

function createContent(
  sections: readonly SheetSection[],
  isQuestion: boolean,
  close: () => void,
): HTMLElement {
  const content = createElement('div', { className: 'content' });
  if (!isQuestion) content.append(createHeader(close));
  content.append(...sections.map(createSection));
  return content;
}

function createHeader(close: () => void): HTMLElement {
  const button = createButton('', close, 'close');
  button.setAttribute('aria-label', sheetText('close'));
  return createElement('header', {}, createElement('h1', {}, sheetText('title')), button);
}

const createSection = ({ title, content }: SheetSection): HTMLElement =>
  createElement('section', {}, createElement('h2', {}, title()), content());
