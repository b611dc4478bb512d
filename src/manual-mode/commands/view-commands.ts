import { inject, Injectable } from '@angular/core';
import { IconMagnet } from '@/ui/icons/editor-icons';
import { SnappingLineAction } from '../actions/arrange/snapping-line-action';
import { ManualModeSnappingLineQuery } from '../view/snapping-line';
import { command } from './command';

/** What helps to place things on a page, and changes nothing of it. */
@Injectable({ providedIn: 'root' })
export class ViewCommands {
  readonly snapping = command(SnappingLineAction, {
    icon: IconMagnet,
    text: 'MANUAL_MODE.ACTION.SNAPPING_LINES.TITLE',
    isOn: inject(ManualModeSnappingLineQuery).snappingLinesEnabled,
  });
}
