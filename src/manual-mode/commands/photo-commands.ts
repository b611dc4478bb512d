import { inject, Injectable } from '@angular/core';
import { Degree } from '@/core/geometry/units';
import { IconRotateLeft, IconRotateRight } from '@/ui/icons/photo-icons';
import { RotatePhotosAction } from '../actions/photos/rotate-photos-action';
import { command, submenu } from './command';

/** How the selected photos lie in their frames. */
@Injectable({ providedIn: 'root' })
export class PhotoCommands {
  readonly turn = submenu(
    {
      icon: IconRotateRight,
      text: 'MANUAL_MODE.CONTEXT_MENU.ROTATE',
      isOffered: inject(RotatePhotosAction).canExecute,
    },
    [
      [
        command(
          RotatePhotosAction,
          { icon: IconRotateRight, text: 'IMAGE.EDIT.ROTATE_RIGHT' },
          () => Degree(90),
        ),
        command(RotatePhotosAction, { icon: IconRotateLeft, text: 'IMAGE.EDIT.ROTATE_LEFT' }, () =>
          Degree(-90),
        ),
      ],
    ],
  );
}
