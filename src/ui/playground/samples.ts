import type { Type } from '@angular/core';
import { ButtonSamples } from './button-samples';
import { IconSamples } from './icon-samples';
import { IllustrationSamples } from './illustration-samples';

export interface Sample {
  readonly name: string;
  readonly component: Type<unknown>;
}

/** Every control of the kit in all its states; the accessibility tests run over the same list. */
export const samples: readonly Sample[] = [
  { name: 'Buttons', component: ButtonSamples },
  { name: 'Icons', component: IconSamples },
  { name: 'Illustrations', component: IllustrationSamples },
];
