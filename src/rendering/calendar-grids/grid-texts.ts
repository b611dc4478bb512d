import { inject, Injectable } from '@angular/core';
import { richTextToElement } from '@/canvas/rich-text/document/rich-text-schema';
import type { RichTextMark, RichTextNode } from '@/canvas/rich-text/document/rich-text-tree';
import { RICH_TEXT_LOOK, RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import type { Size } from '@/core/geometry/geometry';
import { MM } from '@/core/geometry/units';
import type { CalendarSettingValue, SpecialDay } from '@/model/calendar-tables';
import { DEFAULT_LINE_HEIGHT } from '@/model/font-tables';
import type { TextPadding } from '@/model/project/resources';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { resolveColorSetting, resolveFontSetting } from './calendar-settings';
import type {
  CalendariumTextSettings,
  DynamicTextFieldSettings,
} from './calendarium-v2-configuration';
import { colorOfDate, dynamicTextOf, type TextOfDate } from './dynamic-text';
import type { ListedDays } from './footer-lines';
import { holidayLines } from './holiday-list';

/** What the texts of a grid tell of. */
export interface GridMonth {
  /** The first day of the month. */
  readonly date: Date;
  readonly specialDays: readonly SpecialDay[];
  readonly values: readonly CalendarSettingValue[];
  readonly textOfDate: TextOfDate;
}

type MarkedMonth = Pick<GridMonth, 'specialDays' | 'values'>;

interface DynamicText {
  readonly settings: DynamicTextFieldSettings;
  readonly textSettings: CalendariumTextSettings;
}

/** Makes the texts of grids, which look like those that customers write. */
@Injectable({ providedIn: 'root' })
export class GridTexts {
  private readonly fonts = inject(FontMetadataQuery);
  private readonly fontLoadingService = inject(FontLoadingService);

  /** Nothing for a text that has no date in this month. */
  dynamicText(
    { settings, textSettings }: DynamicText,
    { date, specialDays, values, textOfDate }: GridMonth,
  ): RichTextNode | undefined {
    const label = dynamicTextOf(settings, date, textOfDate);
    if (!label) return undefined;
    const { textColor } = textSettings;
    const color = colorOfDate(label.date, settings.fieldType, textColor, specialDays);
    return this.textOf([label.text], { ...textSettings, textColor: color }, values);
  }

  async holidayList(
    settings: CalendariumTextSettings,
    room: Size,
    month: MarkedMonth,
  ): Promise<RichTextNode | undefined> {
    if (month.specialDays.length === 0) return undefined;
    const { lines } = await this.listedDays(settings, room, month);
    return this.textOf(lines, settings, month.values);
  }

  /** As many of the marked days as there is room for, in millimetres. */
  async listedDays(
    settings: CalendariumTextSettings,
    room: Size,
    { specialDays, values }: MarkedMonth,
  ): Promise<ListedDays> {
    await this.loadFont(settings, values);
    return holidayLines(specialDays, (lines) => {
      const { width, height } = sizeOfText(this.textOf(lines, settings, values));
      return width < room.width && height < room.height;
    });
  }

  /** How far a single line may reach out of its box. */
  async roomForLine(
    text: RichTextNode,
    settings: CalendariumTextSettings,
    box: Size,
    values: readonly CalendarSettingValue[],
  ): Promise<TextPadding> {
    await this.loadFont(settings, values);
    const { width, height } = sizeOfText(text);
    // Strokes of some letters leave their line.
    const stroke = settings.fontSize / RICH_TEXT_SCALE / 2;
    return {
      top: MM(stroke),
      right: MM(Math.max(width - box.width, 0) + stroke),
      bottom: MM(Math.max(height - box.height, 0) + stroke),
      left: MM(stroke),
    };
  }

  private loadFont(
    { fontFamily, bold: hasBold, italic: hasItalic }: CalendariumTextSettings,
    values: readonly CalendarSettingValue[],
  ): Promise<void> {
    const families = [resolveFontSetting(fontFamily, values)];
    return this.fontLoadingService.load({ families, hasBold, hasItalic });
  }

  private textOf(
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
function sizeOfText(text: RichTextNode): Size {
  const element = document.importNode(richTextToElement(text), true);
  element.style.cssText = `${RICH_TEXT_LOOK}; position: fixed; visibility: hidden; width: max-content`;
  document.body.append(element);
  const { width, height } = element.getBoundingClientRect();
  element.remove();
  return { width: width / RICH_TEXT_SCALE, height: height / RICH_TEXT_SCALE };
}
