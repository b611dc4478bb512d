import type { SceneConfig } from '../scene/scene';
import { backgroundColorComponent } from './background-color-component';
import { pageComponent } from './page-component';
import { staticResourceComponent } from './static-resource-component';
import { richTextComponent, spineTextComponent } from './text-components';
import { userEditableAreaComponent } from './user-editable-area-component';

/** What differs between the editor, thumbnails and the preview. */
export interface NodeComponentOptions {
  /** Whether empty frames are seen. */
  readonly showImagePlaceholders?: boolean;
  /** Whether empty texts are seen. */
  readonly showTextPlaceholders?: boolean;
  /** Whether photos are wanted quickly rather than in their best quality. */
  readonly optimizeSpeed?: boolean;
}

/** How the nodes of a page designed by hand are drawn, wherever it is shown. */
export function manualModeNodeComponents(
  options: NodeComponentOptions = {},
): SceneConfig['components'] {
  return {
    page: pageComponent,
    'user-editable-area': userEditableAreaComponent,
    'static-resource': staticResourceComponent,
    'background-color-resource': backgroundColorComponent,
    'rich-text-resource': richTextComponent(options),
    'spine-text': spineTextComponent(options),
  };
}
