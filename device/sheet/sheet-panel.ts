import type { SheetSection } from './sheet';

export interface SheetPanel {
  open(sections: readonly SheetSection[]): Promise<void>;
  close(): void;
}

export function createSheetPanel(): SheetPanel {
  const dialog = document.createElement('dialog');
  document.body.append(dialog);
  return {
    open(sections) {
      dialog.replaceChildren(...sections.map(createSection));
      if (!dialog.open) dialog.showModal();
      return new Promise((resolve) => {
        dialog.addEventListener('close', () => resolve(), { once: true });
      });
    },
    close: () => dialog.close(),
  };
}

function createSection({ title, content }: SheetSection): HTMLElement {
  const section = document.createElement('section');
  const heading = document.createElement('h2');
  heading.textContent = title();
  section.append(heading, content());
  return section;
}
