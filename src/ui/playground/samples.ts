import type { Type } from '@angular/core';
import { ButtonSamples } from './button-samples';
import { ChoiceSamples } from './choice-samples';
import { FeatureSamples } from './feature-samples';
import { FieldSamples } from './field-samples';
import { IconSamples } from './icon-samples';
import { IllustrationSamples } from './illustration-samples';
import { infrastructureSamples } from './infrastructure/infrastructure-samples';
import { LayoutSamples } from './layout-samples';
import { NavigationSamples } from './navigation-samples';
import { PictureAndColorSamples } from './picture-and-color-samples';
import { StatusSamples } from './status-samples';
import { TabSamples } from './tab-samples';

export interface Sample {
  readonly name: string;
  readonly component: Type<unknown>;
}

/** Every control of the kit in all its states; the accessibility tests run over the same list. */
export const samples: readonly Sample[] = [
  { name: 'Buttons', component: ButtonSamples },
  { name: 'Choices', component: ChoiceSamples },
  { name: 'Fields', component: FieldSamples },
  { name: 'Pictures', component: PictureAndColorSamples },
  { name: 'Navigation', component: NavigationSamples },
  { name: 'Tabs', component: TabSamples },
  { name: 'Layouts', component: LayoutSamples },
  { name: 'Status', component: StatusSamples },
  { name: 'Features', component: FeatureSamples },
  { name: 'Icons', component: IconSamples },
  { name: 'Illustrations', component: IllustrationSamples },
  ...infrastructureSamples,
];
