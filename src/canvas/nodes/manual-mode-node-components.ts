import type { SceneConfig } from '../scene/scene';
import { backgroundColorComponent } from './background-color-component';
import { backgroundImageComponent } from './background-image-component';
import { calendariumComponent, type CalendariumOptions } from './calendarium-component';
import { calendariumV2Component } from './calendarium-v2-component';
import { clipartComponent } from './clipart-component';
import { pageComponent } from './page-component';
import { photoComponent, type PhotoComponentOptions } from './photo-component';
import { staticResourceComponent } from './static-resource-component';
import { richTextComponent, spineTextComponent, type TextOptions } from './text-components';
import { userEditableAreaComponent } from './user-editable-area-component';

/** What differs between the editor, thumbnails and the preview. */
export interface NodeComponentOptions
  extends PhotoComponentOptions, CalendariumOptions, TextOptions {}

/** How the nodes of a page designed by hand are drawn, wherever it is shown. */
export function manualModeNodeComponents(
  options: NodeComponentOptions = {},
): SceneConfig['components'] {
  return {
    page: pageComponent,
    'user-editable-area': userEditableAreaComponent,
    'static-resource': staticResourceComponent,
    'photo-resource': photoComponent(options),
    'background-color-resource': backgroundColorComponent,
    'background-image-resource': backgroundImageComponent,
    'clipart-resource': clipartComponent,
    'calendarium-resource': calendariumComponent(options),
    'calendarium-v2': calendariumV2Component(options),
    'rich-text-resource': richTextComponent(options),
    'spine-text': spineTextComponent(options),
  };
}
