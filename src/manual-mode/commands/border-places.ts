import { inject } from '@angular/core';
import type { Border } from '@/model/image-placement';
import { IconApplyBorder } from '@/ui/icons/design-icons';
import { PhotoBorderStyleAction } from '../actions/borders/photo-border-style-action';
import { ManualModePageQuery } from '../document/page-query';
import { type Command, command } from './command';

/** Gives many photos the same border at once. To be called in an injection context. */
export function borderPlaces(border: () => Border): readonly Command[] {
  const isDoublePage = inject(ManualModePageQuery).isSelectedPageDoublePage;
  return [
    command(
      PhotoBorderStyleAction,
      { icon: IconApplyBorder, text: 'MANUAL_MODE.FRAME.APPLY_TO_ALL' },
      () => ({ type: 'ALL', newBorderStyle: border() }),
    ),
    command(
      PhotoBorderStyleAction,
      {
        icon: IconApplyBorder,
        text: () =>
          isDoublePage()
            ? 'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_DOUBLE_PAGE'
            : 'MANUAL_MODE.FRAME.APPLY_TO_ALL_ON_PAGE',
      },
      () => ({ type: 'ALL_ON_SELECTED_PAGE', newBorderStyle: border() }),
    ),
  ];
}
