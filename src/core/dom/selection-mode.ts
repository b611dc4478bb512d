export enum SelectionMode {
  SingleElement = 0,
  Range = 1,
  ToggleExistingSelection = 2,
}

type ModifierKeys = Pick<MouseEvent | KeyboardEvent, 'shiftKey' | 'ctrlKey' | 'metaKey'>;

export function isShiftPressed({ shiftKey }: Pick<ModifierKeys, 'shiftKey'>): boolean {
  return shiftKey;
}

export function isCtrlOrMetaPressed(event: Pick<ModifierKeys, 'ctrlKey' | 'metaKey'>): boolean {
  return event.ctrlKey || event.metaKey;
}

export function selectionModeFromEvent(event: ModifierKeys): SelectionMode {
  if (isShiftPressed(event)) return SelectionMode.Range;
  if (isCtrlOrMetaPressed(event)) return SelectionMode.ToggleExistingSelection;
  return SelectionMode.SingleElement;
}
