import { inject, Injectable } from '@angular/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { IconAddCustomDesign } from '@/ui/icons/design-icons';
import { SaveCustomDesignAction } from '../custom-designs/save-custom-design-action';
import { command, submenu } from './command';

/** How customers keep the design of the shown page for other pages. */
@Injectable({ providedIn: 'root' })
export class CustomDesignCommands {
  private readonly action = inject(SaveCustomDesignAction);

  readonly save = submenu(
    {
      icon: IconAddCustomDesign,
      text: 'CUSTOM_DESIGNS.SAVE.TITLE',
      isOffered: this.action.canExecute,
    },
    [
      [
        this.saveSide('Full', () =>
          this.action.canExecuteForHalves()
            ? 'CUSTOM_DESIGNS.SAVE.DOUBLE_PAGE'
            : 'CUSTOM_DESIGNS.SAVE.TITLE',
        ),
        this.saveSide('Left', 'CUSTOM_DESIGNS.SAVE.LEFT_PAGE'),
        this.saveSide('Right', 'CUSTOM_DESIGNS.SAVE.RIGHT_PAGE'),
      ],
    ],
  );

  private saveSide(side: PageOrHalf, text: string | (() => string)) {
    return command(
      SaveCustomDesignAction,
      {
        icon: IconAddCustomDesign,
        text,
        isOffered: side === 'Full' ? this.action.canExecute : this.action.canExecuteForHalves,
        done: 'CUSTOM_DESIGNS.SAVE.TOAST',
      },
      () => side,
    );
  }
}
