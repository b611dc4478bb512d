import { computed, inject, Injectable } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { IconEdit, IconPicture } from '@/ui/icons/common-icons';
import { IconAddPlaceholder, IconAddText } from '@/ui/icons/design-icons';
import { IconCopy, IconCut, IconPaste, IconRedo, IconUndo } from '@/ui/icons/editor-icons';
import { IconSelectAll } from '@/ui/icons/list-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import {
  CopyAction,
  CutAction,
  RemoveAction,
  RemovePlaceholderContentAction,
} from '../actions/clipboard/clipboard-actions';
import { PasteAction } from '../actions/clipboard/paste-action';
import { AddPlaceholderAction } from '../actions/photos/add-placeholder-action';
import { EditImageAction } from '../actions/photos/edit-image-action';
import { RemovePhotosGalleryAction } from '../actions/photos/remove-photos-gallery-action';
import { SelectAction } from '../actions/select-action';
import { AddTextBoxAction } from '../actions/texts/add-text-box-action';
import { EditRichTextAction } from '../actions/texts/edit-rich-text-action';
import { RedoAction, UndoAction } from '../actions/undo-redo-actions';
import { ManualModePageQuery } from '../document/page-query';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeActiveTabsQuery, ManualModeTabId } from '../view/active-tabs';
import { ManualModeAddResourcesQuery } from '../view/add-positions';
import { ManualModeSelectionQuery } from '../view/selection';
import { command, submenu } from './command';

export const REMOVING_KEYS = 'del,backspace';

/** What customers do with the things on a page, whatever those are. */
@Injectable({ providedIn: 'root' })
export class EditCommands {
  private readonly canEditText = inject(EditRichTextAction).canExecute;
  private readonly selectAction = inject(SelectAction);
  private readonly isDoublePage = inject(ManualModePageQuery).isSelectedPageDoublePage;
  /** Where only one side is filled, all there is lies on it. */
  private readonly canChooseSide = computed(
    () =>
      this.isDoublePage() &&
      this.selectAction.canExecuteLeft() &&
      this.selectAction.canExecuteRight(),
  );

  /** What is added from a context menu comes to where that was opened. */
  private readonly pointedPlace = inject(ManualModeAddResourcesQuery).lastContextMenuPosition;
  private readonly placeFor = (source: AnalyticsEventSource) =>
    source === AnalyticsEventSource.CONTEXT_MENU ? this.pointedPlace() : undefined;

  private readonly selectedPhotoIds = inject(ProjectPhotosQuery).selectedResourceIdsArray;
  private readonly selectedNodeIds = inject(ManualModeSelectionQuery).selectedNodeIds;
  private readonly activeTabId = inject(ManualModeActiveTabsQuery).activeTabId;
  private readonly arePhotosSelected = computed(
    () =>
      this.activeTabId() === ManualModeTabId.PICTURE_TAB &&
      this.selectedPhotoIds().length > 0 &&
      this.selectedNodeIds().length === 0,
  );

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

  readonly copy = command(CopyAction, {
    icon: IconCopy,
    text: 'MANUAL_MODE.ACTION.COPY',
    shortcut: 'ctrl+c,command+c',
  });
  readonly cut = command(CutAction, {
    icon: IconCut,
    text: 'MANUAL_MODE.ACTION.CUT',
    shortcut: 'ctrl+x,command+x',
  });
  readonly paste = command(
    PasteAction,
    { icon: IconPaste, text: 'MANUAL_MODE.ACTION.PASTE', shortcut: 'ctrl+v,command+v' },
    this.placeFor,
  );
  readonly remove = command(RemoveAction, {
    icon: IconRemove,
    text: 'COMMON.DELETE',
    shortcut: REMOVING_KEYS,
  });
  /** The photos that are selected beside the page, while nothing on it is. */
  readonly removePhotos = command(RemovePhotosGalleryAction, {
    icon: IconRemove,
    text: 'COMMON.DELETE',
    canRun: this.arePhotosSelected,
    shortcut: REMOVING_KEYS,
  });

  readonly removeContent = command(RemovePlaceholderContentAction, {
    icon: IconPicture,
    text: 'MANUAL_MODE.ACTION.DELETE_PLACEHOLDER_CONTENT',
    isOffered: inject(RemovePlaceholderContentAction).canExecute,
  });

  readonly addText = command(
    AddTextBoxAction,
    {
      icon: IconAddText,
      text: 'MANUAL_MODE.ACTION.ADD_TEXT_BOX',
      isOffered: inject(AddTextBoxAction).canExecute,
    },
    this.placeFor,
  );
  /** The same with its whole name, for where it stands alone. */
  readonly insertText = command(AddTextBoxAction, {
    icon: IconAddText,
    text: 'MANUAL_MODE.TEXT.ADD',
  });
  readonly addFrame = command(
    AddPlaceholderAction,
    { icon: IconAddPlaceholder, text: 'MANUAL_MODE.ACTION.ADD_PLACEHOLDER' },
    (source) => ({ position: this.placeFor(source) }),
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
      isOffered: this.canChooseSide,
    },
    () => ({ type: 'side', side: 'left' }),
  );
  readonly selectRight = command(
    SelectAction,
    {
      icon: IconSelectAll,
      text: 'MANUAL_MODE.ACTION.SELECT_RIGHT_PAGE',
      isOffered: this.canChooseSide,
    },
    () => ({ type: 'side', side: 'right' }),
  );
  readonly select = submenu({ icon: IconSelectAll, text: 'MANUAL_MODE.ACTION.SELECT_ALL' }, [
    [this.selectAll, this.selectLeft, this.selectRight],
  ]);
}
