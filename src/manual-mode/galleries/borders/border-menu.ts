import { inject, Injectable } from '@angular/core';
import { type Border, noBorder } from '@/core/image-placement';
import { IconApplyBorder } from '@/ui/icons/design-icons';
import { PhotoBorderStyleAction } from '../../actions/borders/photo-border-style-action';
import { type Command, command } from '../../commands/command';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';

/** Gives many photos the same border at once. */
@Injectable({ providedIn: 'root' })
export class BorderMenu {
  private readonly isDoublePage = inject(ManualModePageQuery).isSelectedPageDoublePage;
  private border: Border = noBorder;

  private readonly applyToAll = command(
    PhotoBorderStyleAction,
    { icon: IconApplyBorder, text: 'MANUAL_MODE.FRAME.APPLY_TO_ALL' },
    () => ({ type: 'ALL', newBorderStyle: this.border }),
  );
  private readonly applyToPage = command(
    PhotoBorderStyleAction,
    {
      icon: IconApplyBorder,
      text: () =>
        this.isDoublePage()
          ? 'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_DOUBLE_PAGE'
          : 'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_PAGE',
    },
    () => ({ type: 'ALL_ON_SELECTED_PAGE', newBorderStyle: this.border }),
  );

  /** Only one menu is open at a time. */
  commandsFor(border: Border): readonly (readonly Command[])[] {
    this.border = border;
    return [[this.applyToAll, this.applyToPage]];
  }
}
