import { computed, inject, Injectable } from '@angular/core';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { isBorderVisible, noBorder } from '@/model/image-placement';
import { IconCancel } from '@/ui/icons/common-icons';
import { IconApplyBorder } from '@/ui/icons/design-icons';
import type { BorderChange } from '../actions/borders/border-change';
import { PhotoBorderStyleAction } from '../actions/borders/photo-border-style-action';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeSelectionQuery } from '../view/selection';
import { borderPlaces } from './border-places';
import { command, submenu } from './command';

/** What customers do with the border of the selected photo, or of the first of several. */
@Injectable({ providedIn: 'root' })
export class BorderCommands {
  private readonly selectedNodes = inject(ManualModeSelectionQuery).selectedNodes;
  private readonly isDoublePage = inject(ManualModePageQuery).isSelectedPageDoublePage;
  private readonly photos = computed(() => this.selectedNodes().filter(isFramePhotoNode));

  readonly border = submenu(
    {
      icon: IconApplyBorder,
      text: 'MANUAL_MODE.SIDEBAR.FRAME_1_6',
      isOffered: computed(() =>
        this.photos().some(({ custom }) => isBorderVisible(custom.borderStyle)),
      ),
    },
    [
      borderPlaces(() => this.photos()[0]?.custom.borderStyle ?? noBorder),
      [
        this.remove('MANUAL_MODE.FRAME.REMOVE', () => ({
          type: 'NODES',
          photoResourceIds: this.photos().map(({ id }) => id),
          newBorderStyle: noBorder,
        })),
        this.remove('MANUAL_MODE.FRAME.REMOVE_FROM_ALL', () => ({
          type: 'ALL',
          newBorderStyle: noBorder,
        })),
        this.remove(
          () =>
            this.isDoublePage()
              ? 'MANUAL_MODE.FRAME.REMOVE_FROM_ALL_ON_DOUBLE_PAGE'
              : 'MANUAL_MODE.FRAME.REMOVE_FROM_ALL_ON_PAGE',
          () => ({ type: 'ALL_ON_SELECTED_PAGE', newBorderStyle: noBorder }),
        ),
      ],
    ],
  );

  private remove(text: string | (() => string), getArgs: () => BorderChange) {
    return command(PhotoBorderStyleAction, { icon: IconCancel, text }, getArgs);
  }
}
