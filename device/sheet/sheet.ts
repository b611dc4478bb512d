import { createSheetPanel } from './sheet-panel';

/** A feature's part of the device sheet. Both are asked anew whenever the sheet opens. */
export interface SheetSection {
  readonly id: string;
  readonly title: () => string;
  readonly content: () => HTMLElement;
}

const sections = new Map<string, SheetSection>();
let panel: ReturnType<typeof createSheetPanel> | undefined;

export function addSheetSection(section: SheetSection): void {
  sections.set(section.id, section);
}

/**
 * Opens the sheet with all sections, or like a system question with one alone. Answers when the
 * sheet has been closed, by the customer or by `closeSheet`.
 */
export function openSheet(only?: string): Promise<void> {
  panel ??= createSheetPanel();
  const shown = [...sections.values()].filter(({ id }) => only === undefined || id === only);
  return panel.open(shown);
}

export const closeSheet = (): void => panel?.close();
