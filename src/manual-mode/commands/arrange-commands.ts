import { inject, Injectable } from '@angular/core';
import * as icons from '@/ui/icons/editor-icons';
import type { AlignObjectsDirection, DistributeDirection } from '../actions/arrange/aligning';
import { AlignObjectsAction, DistributeObjectsAction } from '../actions/arrange/aligning-actions';
import {
  BringBackwardAction,
  BringForwardAction,
  BringToBackAction,
  BringToFrontAction,
} from '../actions/arrange/stacking-actions';
import { command, type CommandLook } from './command';

/** How the selected things lie above, beside and below each other. */
@Injectable({ providedIn: 'root' })
export class ArrangeCommands {
  private readonly canAlign = inject(AlignObjectsAction).canExecute;
  private readonly canDistribute = inject(DistributeObjectsAction).canExecute;

  readonly stacking = [
    command(BringToFrontAction, {
      icon: icons.IconBringToFront,
      text: 'MANUAL_MODE.ACTION.BRING_TO_FRONT',
    }),
    command(BringForwardAction, {
      icon: icons.IconBringForward,
      text: 'MANUAL_MODE.ACTION.BRING_FORWARD',
    }),
    command(BringBackwardAction, {
      icon: icons.IconBringBackward,
      text: 'MANUAL_MODE.ACTION.BRING_BACKWARD',
    }),
    command(BringToBackAction, {
      icon: icons.IconBringToBack,
      text: 'MANUAL_MODE.ACTION.BRING_TO_BACK',
    }),
  ];

  readonly aligning = [
    this.align('LEFT', icons.IconAlignLeft, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_LEFT'),
    this.align('CENTER', icons.IconAlignCenter, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_CENTER'),
    this.align('RIGHT', icons.IconAlignRight, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_RIGHT'),
    this.align('TOP', icons.IconAlignTop, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_TOP'),
    this.align('MIDDLE', icons.IconAlignMiddle, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_MIDDLE'),
    this.align('BOTTOM', icons.IconAlignBottom, 'MANUAL_MODE.ALIGN_OBJECTS.ALIGN_BOTTOM'),
  ];

  readonly distributing = [
    this.distribute(
      'HORIZONTAL',
      icons.IconDistributeHorizontally,
      'MANUAL_MODE.DISTRIBUTE_OBJECTS.DISTRIBUTE_HORIZONTAL',
    ),
    this.distribute(
      'VERTICAL',
      icons.IconDistributeVertically,
      'MANUAL_MODE.DISTRIBUTE_OBJECTS.DISTRIBUTE_VERTICAL',
    ),
  ];

  private align(direction: AlignObjectsDirection, icon: CommandLook['icon'], text: string) {
    const hint = () => (this.canAlign() ? '' : 'MANUAL_MODE.ALIGN_OBJECTS.SELECT_MORE');
    return command(AlignObjectsAction, { icon, text, hint }, () => direction);
  }

  private distribute(direction: DistributeDirection, icon: CommandLook['icon'], text: string) {
    const hint = () => (this.canDistribute() ? '' : 'MANUAL_MODE.ALIGN_OBJECTS.SELECT_MORE');
    return command(DistributeObjectsAction, { icon, text, hint }, () => direction);
  }
}
