import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { parseISO } from 'date-fns';
import { escape, sortBy } from 'es-toolkit';
import type { RichTextNode } from '@/canvas/rich-text/document/rich-text-tree';
import { fontsOf, richTextMarkup } from '@/canvas/rich-text/pictures/rich-text-renderer';
import { RICH_TEXT_SCALE } from '@/canvas/rich-text/rich-text-look';
import { rotatedBoundingSize, scaleSize, type Size } from '@/core/geometry/geometry';
import { Degree, MM, Radian } from '@/core/geometry/units';
import type { Day } from '@/core/util/dates';
import {
  type CalendarSettingValue,
  type MarkedDays,
  type SpecialDay,
  specialDaysOfMonth,
} from '@/model/calendar-tables';
import { EmbeddedFonts } from '@/resources/fonts/embedded-fonts';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { calendariumSettingValuesFor, resolveColorSetting } from './calendar-settings';
import type {
  CalendariumContentNode,
  CalendariumV2Configuration,
} from './calendarium-v2-configuration';
import { textOfDateIn, withPlaceholders } from './dynamic-text';
import type { FilledGrid } from './filled-grid';
import { namedDaysOf } from './footer-lines';
import { type GridMonth, GridTexts } from './grid-texts';

/** A month in a grid of the second generation. */
export interface CalendariumV2Month extends MarkedDays {
  readonly configuration: CalendariumV2Configuration;
  /** The first day of the month. */
  readonly date: Day;
  readonly userSettings: readonly CalendarSettingValue[];
  /** Names no month: for samples of a design, which stand for every year. */
  readonly showPlaceholderDate?: boolean | undefined;
}

type ContentOf<Type> = Extract<CalendariumContentNode, { type: Type }>;
type Rect = ContentOf<'rect'>;

const NO_ROOM = { top: MM(0), right: MM(0), bottom: MM(0), left: MM(0) };

/**
 * Draws a whole grid at once, which takes a fraction of the time that a picture for each of its
 * texts would.
 */
@Injectable({ providedIn: 'root' })
export class CalendariumV2Drawing {
  private readonly gridTexts = inject(GridTexts);
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly embeddedFonts = inject(EmbeddedFonts);
  private readonly translateService = inject(TranslateService);

  /** With a rotation the grid lies in the box around it. */
  async draw(grid: CalendariumV2Month, rotation = Degree(0)): Promise<FilledGrid> {
    const { configuration, date, userSettings, showPlaceholderDate = false } = grid;
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const textOfDate = textOfDateIn((key) => this.translateService.instant(key));
    const month: GridMonth = {
      date: parseISO(date),
      specialDays: specialDaysOfMonth(grid, date),
      values: calendariumSettingValuesFor(configuration, userSettings),
      textOfDate: showPlaceholderDate ? withPlaceholders(textOfDate) : textOfDate,
    };
    const nodes = sortBy(configuration.content.nodes, [(node) => node.commonComponentData.zIndex]);
    const texts = await Promise.all(nodes.map((node) => this.textOf(node, month)));
    const drawings = nodes.map((node, index) => {
      const text = texts[index];
      if (node.type === 'rect') return inPlace(node, rectMarkup(node, month.values));
      return text ? inPlace(node, textMarkup(node, text)) : '';
    });
    const content = texts.filter((text) => text !== undefined);
    const fonts = await this.embeddedFonts.rulesFor(fontsOf({ type: 'doc', content }));
    const drawing = `<style>${fonts}</style>${drawings.join('')}`;
    return turned(scaleSize(configuration.placementPosition, RICH_TEXT_SCALE), rotation, drawing);
  }

  /** Of the marked days of a month, those for whose names it has no room. */
  async daysWithoutName(grid: CalendariumV2Month): Promise<readonly SpecialDay[]> {
    const { configuration, date, userSettings } = grid;
    await this.fontMetadataQuery.waitForLoadingToFinish();
    const specialDays = specialDaysOfMonth(grid, date);
    const values = calendariumSettingValuesFor(configuration, userSettings);
    const lists = configuration.content.nodes.filter(
      (node) => node.type === 'calendarium-holiday-list',
    );
    const listed = await Promise.all(
      lists.map(({ textSetting, commonComponentData: { position } }) =>
        this.gridTexts.listedDays(textSetting, position, { specialDays, values }),
      ),
    );
    return namedDaysOf(specialDays).slice(Math.max(0, ...listed.map(({ count }) => count)));
  }

  private async textOf(node: CalendariumContentNode, month: GridMonth) {
    if (node.type === 'rect') return undefined;
    if (node.type === 'calendarium-dynamic-text') return this.gridTexts.dynamicText(node, month);
    return this.gridTexts.holidayList(node.textSetting, node.commonComponentData.position, month);
  }
}

/** Draws something at its place in the grid, with its upper left corner as origin. */
function inPlace({ commonComponentData }: CalendariumContentNode, drawing: string): string {
  const { position, rotation } = commonComponentData;
  const { width, height } = scaleSize(position, RICH_TEXT_SCALE);
  const [x, y] = [position.centerX * RICH_TEXT_SCALE, position.centerY * RICH_TEXT_SCALE];
  const place = `translate(${x} ${y}) rotate(${rotation}) translate(${-width / 2} ${-height / 2})`;
  return `<g transform="${place}">${drawing}</g>`;
}

function rectMarkup(node: Rect, values: readonly CalendarSettingValue[]): string {
  const { width, height } = scaleSize(node.commonComponentData.position, RICH_TEXT_SCALE);
  const fill = escape(resolveColorSetting(node.fillColor, values));
  const border = node.borderColor && escape(resolveColorSetting(node.borderColor, values));
  const stroke = border
    ? `stroke="${border}" stroke-width="${(node.borderWidth ?? 0) * RICH_TEXT_SCALE}"`
    : '';
  const radius = node.cornerRadius * RICH_TEXT_SCALE;
  return `<rect width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${stroke}/>`;
}

/** Letters may reach out of the box of their text. */
function textMarkup({ commonComponentData }: CalendariumContentNode, text: RichTextNode): string {
  const { position } = commonComponentData;
  const box = { width: MM(position.width), height: MM(position.height), room: NO_ROOM };
  const { width, height } = scaleSize(box, RICH_TEXT_SCALE);
  const markup = richTextMarkup(text, box);
  return `<foreignObject width="${width}" height="${height}" overflow="visible">${markup}</foreignObject>`;
}

/** What reaches out of the grid itself is cut off. */
function turned(grid: Size, rotation: Degree, content: string): FilledGrid {
  const { width, height } = rotatedBoundingSize(grid, Radian.fromDegree(rotation));
  const place = `translate(${width / 2} ${height / 2}) rotate(${rotation}) translate(${-grid.width / 2} ${-grid.height / 2})`;
  const svg = `<g transform="${place}"><svg width="${grid.width}" height="${grid.height}">${content}</svg></g>`;
  return { width, height, markup: encodeURIComponent(svg.toWellFormed()) };
}
