import type { SceneConfig } from '../scene/scene';
import { backgroundColorComponent } from './background-color-component';
import { pageComponent } from './page-component';
import { userEditableAreaComponent } from './user-editable-area-component';

/** How the nodes of a page designed by hand are drawn, wherever it is shown. */
export const manualModeNodeComponents: SceneConfig['components'] = {
  page: pageComponent,
  'user-editable-area': userEditableAreaComponent,
  'background-color-resource': backgroundColorComponent,
};
