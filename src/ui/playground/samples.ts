import type { Type } from '@angular/core';
import { ButtonSamples } from './button-samples';
import { ChoiceSamples } from './choice-samples';
import { FieldSamples } from './field-samples';
import { IconSamples } from './icon-samples';
import { IllustrationSamples } from './illustration-samples';
import { NavigationSamples } from './navigation-samples';
import { StatusSamples } from './status-samples';

export interface Sample {
  readonly name: string;
  readonly component: Type<unknown>;
}

/** Every control of the kit in all its states; the accessibility tests run over the same list. */
export const samples: readonly Sample[] = [
  { name: 'Buttons', component: ButtonSamples },
  { name: 'Navigation', component: NavigationSamples },
  { name: 'Status', component: StatusSamples },
  { name: 'Icons', component: IconSamples },
  { name: 'Choices', component: ChoiceSamples },
  { name: 'Fields', component: FieldSamples },
  { name: 'Illustrations', component: IllustrationSamples },
];
