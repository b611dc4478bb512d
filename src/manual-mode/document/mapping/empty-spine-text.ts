import type { SpineTextNode } from '@/canvas/document/manual-mode-node';
import {
  type DefaultTextSettings,
  defaultRichTextHtml,
  MIN_RICH_TEXT_FONT_SIZE,
} from '@/canvas/rich-text/default-text-settings';
import { RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { PX } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import { DEFAULT_LINE_HEIGHT } from '@/model/font-tables';
import type { PlacedPageResource } from './placement-mapping';
import { newSpineText } from './text-node-mappers';

/** What customers write on a spine fits it from the first letter on. */
export function emptySpineText(
  place: PlacedPageResource,
  textDefaults: DefaultTextSettings,
): SpineTextNode {
  const content = defaultRichTextHtml(settingsForSpine(textDefaults, place));
  return newSpineText(newUuid(), place, content);
}

/** Most spines are too narrow for letters as large as those on pages. */
function settingsForSpine(
  settings: DefaultTextSettings,
  { framePlacement: { width, height } }: PlacedPageResource,
): DefaultTextSettings {
  const line = (Math.min(width, height) * RICH_TEXT_SCALE) / DEFAULT_LINE_HEIGHT;
  const fitting = PX(Math.max(MIN_RICH_TEXT_FONT_SIZE, Math.floor(line)));
  return { ...settings, fontSize: PX(Math.min(settings.fontSize, fitting)) };
}
