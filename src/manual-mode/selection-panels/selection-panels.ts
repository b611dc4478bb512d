import { inject, Injectable, type Signal, type Type } from '@angular/core';
import { IconColor, IconOpacity } from '@/ui/icons/design-icons';
import { IconRaisedPrint } from '@/ui/icons/photo-icons';
import { SetBackgroundOpacityAction } from '../actions/backgrounds/edit-background-actions';
import { ColorClipartAction } from '../actions/cliparts/clipart-actions';
import { RaisedPrintAction } from '../actions/texts/raised-print-action';
import { ClipartColorPanel } from './clipart-color-panel';
import { RaisedPrintPanel } from './raised-print-panel';
import { TransparencyPanel } from './transparency-panel';

/** Settings of what is selected that need more than a button. */
export interface SelectionPanel {
  readonly icon: Type<unknown>;
  readonly text: string;
  readonly isOffered: Signal<boolean>;
  readonly component: Type<unknown>;
}

@Injectable({ providedIn: 'root' })
export class SelectionPanels {
  readonly transparency: SelectionPanel = {
    icon: IconOpacity,
    text: 'COMMON.TRANSPARENCY',
    isOffered: inject(SetBackgroundOpacityAction).canExecute,
    component: TransparencyPanel,
  };
  readonly raisedPrint: SelectionPanel = {
    icon: IconRaisedPrint,
    text: 'RAISED_PRINT.TITLE',
    isOffered: inject(RaisedPrintAction).canExecute,
    component: RaisedPrintPanel,
  };
  readonly color: SelectionPanel = {
    icon: IconColor,
    text: 'COMMON.COLOR',
    isOffered: inject(ColorClipartAction).canExecute,
    component: ClipartColorPanel,
  };
}
