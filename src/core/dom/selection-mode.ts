export enum SelectionMode {
  SingleElement = 0,
  Range = 1,
  ToggleExistingSelection = 2,
}

type ModifierKeys = Pick<MouseEvent | KeyboardEvent, 'shiftKey' | 'ctrlKey' | 'metaKey'>;

/** @public */
export function isShiftPressed({ shiftKey }: Pick<ModifierKeys, 'shiftKey'>): boolean {
  return shiftKey;
}

export function isCtrlOrMetaPressed(event: Pick<ModifierKeys, 'ctrlKey' | 'metaKey'>): boolean {
  return event.ctrlKey || event.metaKey;
}

/** Fingers have no keys beside them, so each tap adds something or takes it out. */
export function selectionModeFromEvent(event: ModifierKeys): SelectionMode {
  if (isShiftPressed(event)) return SelectionMode.Range;
  if (isCtrlOrMetaPressed(event) || matchMedia('(pointer: coarse)').matches) {
    return SelectionMode.ToggleExistingSelection;
  }
  return SelectionMode.SingleElement;
}
