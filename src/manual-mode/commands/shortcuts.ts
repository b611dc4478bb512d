import { DestroyRef, inject } from '@angular/core';
import hotkeys from 'hotkeys-js';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { Command } from './command';
import { EditCommands } from './edit-commands';
import { SaveCommands } from './save-commands';

/** Keys mean something else on other screens. */
export const SHORTCUT_SCOPE = 'manual-mode';

/** Runs commands by their keys, for as long as the screen lives whose constructor calls this. */
export function listenToShortcuts(): void {
  const edit = inject(EditCommands);
  const save = inject(SaveCommands);
  const commands = [edit.undo, edit.redo, edit.selectAll, save.saveOnDevice, save.saveInCloud];
  const previousScope = hotkeys.getScope();
  hotkeys.setScope(SHORTCUT_SCOPE);
  for (const command of commands) {
    if (command.shortcut) hotkeys(command.shortcut, SHORTCUT_SCOPE, runByKey(command));
  }
  inject(DestroyRef).onDestroy(() => {
    hotkeys.deleteScope(SHORTCUT_SCOPE, previousScope);
  });
}

/** Several commands may share a key; the one that can be run does. */
function runByKey({ isOffered, canRun, run }: Command) {
  return (event: KeyboardEvent): void => {
    event.preventDefault();
    if (isOffered() && canRun()) run(AnalyticsEventSource.SHORTCUTS);
  };
}
