import { computed, inject, Injectable } from '@angular/core';
import { IconEdit } from '@/ui/icons/common-icons';
import { IconAddPlaceholder } from '@/ui/icons/design-icons';
import { IconRedo, IconUndo } from '@/ui/icons/editor-icons';
import { IconSelectAll } from '@/ui/icons/list-icons';
import { AddPlaceholderAction } from '../actions/photos/add-placeholder-action';
import { EditImageAction } from '../actions/photos/edit-image-action';
import { SelectAction } from '../actions/select-action';
import { EditRichTextAction } from '../actions/texts/edit-rich-text-action';
import { RedoAction, UndoAction } from '../actions/undo-redo-actions';
import { ManualModePageQuery } from '../model/manual-mode-page-query';
import { command } from './command';

/** What customers do with the things on a page, whatever those are. */
@Injectable({ providedIn: 'root' })
export class EditCommands {
  private readonly canEditText = inject(EditRichTextAction).canExecute;
  private readonly selectAction = inject(SelectAction);
  private readonly isDoublePage = inject(ManualModePageQuery).isSelectedPageDoublePage;

  readonly undo = command(UndoAction, {
    icon: IconUndo,
    text: 'COMMON.UNDO',
    shortcut: 'ctrl+z,command+z',
  });
  readonly redo = command(RedoAction, {
    icon: IconRedo,
    text: 'COMMON.REDO',
    shortcut: 'ctrl+y,command+y,ctrl+shift+z,command+shift+z',
  });

  readonly addFrame = command(
    AddPlaceholderAction,
    { icon: IconAddPlaceholder, text: 'MANUAL_MODE.ACTION.ADD_PLACEHOLDER' },
    () => ({}),
  );

  /** Only one of the two is there at a time. */
  readonly editPhoto = command(EditImageAction, {
    icon: IconEdit,
    text: 'MANUAL_MODE.ACTION.EDIT',
    isOffered: computed(() => !this.canEditText()),
  });
  readonly editText = command(EditRichTextAction, {
    icon: IconEdit,
    text: 'MANUAL_MODE.ACTION.EDIT',
    isOffered: this.canEditText,
  });

  readonly selectAll = command(
    SelectAction,
    { icon: IconSelectAll, text: 'MANUAL_MODE.ACTION.SELECT_ALL', shortcut: 'ctrl+a,command+a' },
    () => ({ type: 'all' }),
  );
  readonly selectLeft = command(
    SelectAction,
    {
      icon: IconSelectAll,
      text: 'MANUAL_MODE.ACTION.SELECT_LEFT_PAGE',
      isOffered: this.isDoublePage,
      canRun: this.selectAction.canExecuteLeft,
    },
    () => ({ type: 'side', side: 'left' }),
  );
  readonly selectRight = command(
    SelectAction,
    {
      icon: IconSelectAll,
      text: 'MANUAL_MODE.ACTION.SELECT_RIGHT_PAGE',
      isOffered: this.isDoublePage,
      canRun: this.selectAction.canExecuteRight,
    },
    () => ({ type: 'side', side: 'right' }),
  );
}
