import { inject, Injectable } from '@angular/core';
import { richTextToElement } from '@/canvas/rich-text/document/rich-text-schema';
import type { RichTextMark, RichTextNode } from '@/canvas/rich-text/document/rich-text-tree';
import { RICH_TEXT_LOOK, RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import type { CalendarSettingValue } from '@/core/calendar-tables';
import { DEFAULT_LINE_HEIGHT } from '@/core/font-tables';
import type { Size } from '@/core/geometry/geometry';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { resolveColorSetting, resolveFontSetting } from './calendar-settings';
import type { CalendariumTextSettings } from './calendarium-v2-configuration';

/** Makes the texts of grids, which look like those that customers write. */
@Injectable({ providedIn: 'root' })
export class GridTexts {
  private readonly fonts = inject(FontMetadataQuery);

  textOf(
    lines: readonly string[],
    settings: CalendariumTextSettings,
    values: readonly CalendarSettingValue[],
  ): RichTextNode {
    const fontFamily = resolveFontSetting(settings.fontFamily, values);
    const { preferredLineHeight } = this.fonts.fontNameToMetadataMap().get(fontFamily) ?? {};
    const fontSize = `${settings.fontSize}px`;
    const style = {
      color: resolveColorSetting(settings.textColor, values),
      fontFamily,
      fontSize,
      lineHeight: preferredLineHeight ?? String(DEFAULT_LINE_HEIGHT),
    };
    const marks: RichTextMark[] = [
      { type: 'textStyle', attrs: style },
      ...(['bold', 'italic', 'underline'] as const)
        .filter((mark) => settings[mark])
        .map((type) => ({ type })),
    ];
    const paragraphs = lines.map((text) => ({
      type: 'paragraph',
      attrs: { fontSize, textAlign: settings.textAlign },
      content: text === '' ? [] : [{ type: 'text', text, marks }],
    }));
    return { type: 'doc', content: paragraphs };
  }
}

/** In millimetres, with no line broken. The fonts have to be loaded. */
export function sizeOfText(text: RichTextNode): Size {
  const element = document.importNode(richTextToElement(text), true);
  element.style.cssText = `${RICH_TEXT_LOOK}; position: fixed; visibility: hidden; width: max-content`;
  document.body.append(element);
  const { width, height } = element.getBoundingClientRect();
  element.remove();
  return { width: width / RICH_TEXT_SCALE, height: height / RICH_TEXT_SCALE };
}
