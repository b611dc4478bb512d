import { SheetPanel } from './sheet-panel';
import type { SheetSection } from './sheet-section';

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
