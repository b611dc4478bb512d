import { DestroyRef, inject } from '@angular/core';
import hotkeys from 'hotkeys-js';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ManualModeSwapPersistor } from '../view/swap';
import type { Command } from './command';
import { EditCommands } from './edit-commands';
import { SaveCommands } from './save-commands';

/** Keys mean something else on other screens. */
export const SHORTCUT_SCOPE = 'manual-mode';

/** Runs commands by their keys, for as long as the screen lives whose constructor calls this. */
export function listenToShortcuts(): void {
  const edit = inject(EditCommands);
  const save = inject(SaveCommands);
  const swapPersistor = inject(ManualModeSwapPersistor);
  listenTo(SHORTCUT_SCOPE, [
    edit.undo,
    edit.redo,
    edit.copy,
    edit.cut,
    edit.paste,
    edit.remove,
    edit.removePhotos,
    edit.selectAll,
    save.saveOnDevice,
    save.saveInCloud,
  ]);
  hotkeys('esc', SHORTCUT_SCOPE, () => swapPersistor.clearSwapData());
}

/** The same for screens that show pages without letting customers change them. */
export function listenToUndoShortcuts(): void {
  const { undo, redo } = inject(EditCommands);
  listenTo('manual-mode-readonly', [undo, redo]);
}

/** Runs other commands by their keys, for as long as the screen lives whose constructor calls this. */
export function listenTo(scope: string, commands: readonly Command[]): void {
  const previousScope = hotkeys.getScope();
  hotkeys.setScope(scope);
  for (const command of commands) {
    if (command.shortcut) hotkeys(command.shortcut, scope, runByKey(command));
  }
  inject(DestroyRef).onDestroy(() => {
    hotkeys.deleteScope(scope, previousScope);
  });
}

/** Several commands may share a key; the one that can be run does. */
function runByKey({ isOffered, canRun, run }: Command) {
  return (event: KeyboardEvent): void => {
    event.preventDefault();
    if (isOffered() && canRun()) run(AnalyticsEventSource.SHORTCUTS);
  };
}
