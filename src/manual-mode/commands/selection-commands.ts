import { computed, inject, Injectable } from '@angular/core';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { assertDefined } from '@/core/util/assertions';
import {
  IconAddBackground,
  IconApplyBorder,
  IconBackground,
  IconRemoveBackground,
} from '@/ui/icons/design-icons';
import { IconZoomIn, IconZoomOut } from '@/ui/icons/editor-icons';
import { IconSwap } from '@/ui/icons/photo-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import {
  ApplyToAllPageBackgroundAction,
  RemoveBackgroundFromAllInnerPagesAction,
} from '../actions/backgrounds/all-pages-background-actions';
import { ApplyPhotoPageBackgroundAction } from '../actions/backgrounds/apply-background-actions';
import { PhotoBorderStyleAction } from '../actions/borders/photo-border-style-action';
import { RemoveAction } from '../actions/clipboard/clipboard-actions';
import { PhotoZoomAction } from '../actions/photos/photo-zoom-action';
import { ToggleSwapModeAction } from '../actions/photos/toggle-swap-mode-action';
import { isPageBackground } from '../document/page-backgrounds/page-backgrounds';
import { ManualModeQuery } from '../document/query';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapQuery } from '../view/swap';
import { command } from './command';

/** What customers do with what is selected. */
@Injectable({ providedIn: 'root' })
export class SelectionCommands {
  private readonly selectionQuery = inject(ManualModeSelectionQuery);
  private readonly isPhotobook = inject(ManualModeQuery).isPhotobookProduct;
  private readonly swapNodeId = inject(ManualModeSwapQuery).swapNodeId;
  private readonly zoomState = inject(PhotoZoomAction).zoomState;
  private readonly applyPhoto = inject(ApplyPhotoPageBackgroundAction);
  private readonly removeFromAllAction = inject(RemoveBackgroundFromAllInnerPagesAction);

  private readonly photo = computed(() =>
    this.selectionQuery.selectedNodes().find(isFramePhotoNode),
  );
  private readonly background = computed(() =>
    this.selectionQuery.selectedNodes().find(isPageBackground),
  );

  readonly zoomOut = command(
    PhotoZoomAction,
    {
      icon: IconZoomOut,
      text: 'COMMON.ZOOM_OUT',
      canRun: computed(() => this.zoomState().canZoomOut),
    },
    () => ({ zoomChange: 0.9 }),
  );
  readonly zoomIn = command(
    PhotoZoomAction,
    {
      icon: IconZoomIn,
      text: 'COMMON.ZOOM_IN',
      canRun: computed(() => this.zoomState().canZoomIn),
    },
    () => ({ zoomChange: 1.1 }),
  );
  readonly swap = command(ToggleSwapModeAction, {
    icon: IconSwap,
    text: 'COMMON.SWAP_IMAGES',
    isOn: computed(() => this.swapNodeId() !== undefined),
  });

  readonly remove = command(RemoveAction, {
    icon: IconRemove,
    text: () =>
      this.selectionQuery.selectedNodes().every(isPageBackground)
        ? 'COMMON.DELETE_BACKGROUND'
        : 'COMMON.DELETE',
  });

  readonly applyFrameToAll = command(
    PhotoBorderStyleAction,
    {
      icon: IconApplyBorder,
      text: 'MANUAL_MODE.FRAME.APPLY_TO_ALL',
      done: 'MANUAL_MODE.TOAST.APPLY_BORDER_TO_ALL_IMAGES',
      canRun: computed(() => this.photo() !== undefined),
    },
    () => {
      const photo = this.photo();
      assertDefined(photo);
      return { type: 'ALL', newBorderStyle: photo.custom.borderStyle };
    },
  );
  readonly useAsBackground = command(
    ApplyPhotoPageBackgroundAction,
    {
      icon: IconBackground,
      text: 'MANUAL_MODE.ACTION.APPLY_AS_BACKGROUND',
      isOffered: computed(
        () =>
          this.applyPhoto.canExecute() &&
          this.photo() !== undefined &&
          this.selectionQuery.selectedNodes().length === 1,
      ),
    },
    () => {
      const photoNode = this.photo();
      assertDefined(photoNode);
      return { type: 'from-photo-node', position: 'Full', photoNode };
    },
  );

  readonly applyBackgroundToAll = command(ApplyToAllPageBackgroundAction, {
    icon: IconAddBackground,
    text: () =>
      this.isPhotobook()
        ? 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL'
        : 'MANUAL_MODE.BACKGROUND.APPLY_TO_ALL_NON_BOOK',
    // Among what is done with the selection; beside the backgrounds it needs none.
    isOffered: computed(() => this.background() !== undefined),
  });
  readonly removeBackgroundFromAll = command(
    RemoveBackgroundFromAllInnerPagesAction,
    {
      icon: IconRemoveBackground,
      text: 'MANUAL_MODE.ACTION.REMOVE_FROM_ALL',
      isOffered: this.removeFromAllAction.willRemoveBackgroundsFromNonSelectedPages,
      done: () =>
        this.isPhotobook()
          ? 'MANUAL_MODE.TOAST.REMOVE_BACKGROUND_FROM_INNER_PAGES'
          : 'MANUAL_MODE.TOAST.REMOVE_BACKGROUND_FROM_ALL_PAGES',
    },
    () => {
      const background = this.background();
      assertDefined(background);
      return background.custom;
    },
  );
}
