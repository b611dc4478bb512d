import type { Type } from '@angular/core';
import { DialogSamples } from './dialog-samples';
import { FirstStepSamples } from './first-step-samples';
import { LongListSamples } from './long-list-samples';
import { MenuSamples } from './menu-samples';

export const infrastructureSamples: readonly {
  readonly name: string;
  readonly component: Type<unknown>;
}[] = [
  { name: 'Dialogs', component: DialogSamples },
  { name: 'Menus', component: MenuSamples },
  { name: 'First steps', component: FirstStepSamples },
  { name: 'Long lists', component: LongListSamples },
];
