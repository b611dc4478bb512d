import { SheetPanel } from './sheet-panel';

/** A feature's part of the device sheet. Both are asked anew whenever the sheet opens. */
export interface SheetSection {
  readonly id: string;
  readonly title: () => string;
  readonly content: () => HTMLElement;
}

const sections = new Map<string, SheetSection>();
let panel: SheetPanel | undefined;

export function addSheetSection(section: SheetSection): void {
  sections.set(section.id, section);
}

/** Answers when the sheet has been closed, by the customer or by `closeSheet`. */
export const openSheet = (): Promise<void> => showPanel([...sections.values()], false);

/** Shows one thing alone, like a system question; answers when it has been closed. */
export const openQuestion = (question: SheetSection): Promise<void> => showPanel([question], true);

export const closeSheet = (): void => panel?.close();

function showPanel(shown: readonly SheetSection[], isQuestion: boolean): Promise<void> {
  panel ??= new SheetPanel();
  return panel.open(shown, isQuestion);
}
