import { computed, inject, resource } from '@angular/core';
import { range } from 'es-toolkit';
import { Rect } from 'konva/lib/shapes/Rect';
import { staticResourceComponent } from '@/canvas/nodes/static-resource-component';
import { textDrawing } from '@/canvas/nodes/text-components';
import { parseRichText, richTextToHtml } from '@/canvas/rich-text/document/rich-text-schema';
import type { RichTextNode } from '@/canvas/rich-text/document/rich-text-tree';
import { TextPictures } from '@/canvas/rich-text/pictures/text-pictures';
import type { SceneConfig } from '@/canvas/scene/scene';
import type { AnyNode, SceneNode } from '@/canvas/scene/scene-node';
import { showNodes } from '@/canvas/scene/show-nodes';
import { themeColor } from '@/canvas/scene/theme-color';
import { formatIsoDate } from '@/core/util/dates';
import { deepEqual } from '@/core/util/equality';
import { CalendarDayType, type SpecialDay } from '@/model/calendar-tables';
import { resolveColorSetting } from '@/rendering/calendar-grids/calendar-settings';
import { GridTexts } from '@/rendering/calendar-grids/grid-texts';
import { FontFiles } from '@/resources/fonts/font-files';
import { ComponentGroupEditorQuery } from '../model/component-group-editor-query';
import {
  type DynamicTextNode,
  GRID_CONTENT_KINDS,
  type GridRectNode,
  type HolidayListNode,
  SELECTOR_KINDS,
} from '../model/grid-nodes';
import { ShownMonthQuery } from './shown-month-query';

export const LAYOUT_REGION_COLOR = 'rgba(0, 0, 0, 0.1)';

const DASH = 10;

/** How a grid is drawn while it is designed: each of its parts for itself, to be moved alone. */
export const gridComponents: SceneConfig['components'] = {
  'component-group-editor': pageComponent,
  'calendarium-placement-selector': placementSelectorComponent,
  'calendarium-layout-region-selector': layoutRegionSelectorComponent,
  'static-resource': staticResourceComponent,
  rect: rectComponent,
  'calendarium-dynamic-text': dynamicTextComponent,
  'calendarium-holiday-list': holidayListComponent,
};

function pageComponent(sceneNode: SceneNode) {
  const { group } = sceneNode;
  const edge = new Rect({
    stroke: themeColor('--color-line-strong'),
    strokeWidth: 1,
    strokeScaleEnabled: false,
    listening: false,
  });
  group.add(edge);
  showKinds(sceneNode, [...SELECTOR_KINDS, 'static-resource']);
  return { draw: () => edge.size(group.size()) };
}

/** What sticks out of the grid is cut off. */
function placementSelectorComponent(sceneNode: SceneNode) {
  const { group } = sceneNode;
  const outline = new Rect({
    fill: 'transparent',
    stroke: themeColor('--color-danger'),
    strokeWidth: 2,
    strokeScaleEnabled: false,
    dash: [DASH, DASH],
  });
  group.add(outline);
  showKinds(sceneNode, GRID_CONTENT_KINDS);
  const resize = () => {
    outline.size(group.size());
    group.clip({ x: 0, y: 0, ...group.size() });
  };
  return { draw: resize, renderPreview: resize };
}

function layoutRegionSelectorComponent({ group }: SceneNode) {
  const area = new Rect({ fill: LAYOUT_REGION_COLOR });
  group.add(area);
  const resize = () => area.size(group.size());
  return { draw: resize, renderPreview: resize };
}

function rectComponent({ group }: SceneNode<GridRectNode>) {
  const { values } = inject(ShownMonthQuery);
  const rect = new Rect();
  group.add(rect);
  const resize = () => rect.size(group.size());
  return {
    draw({ custom }: GridRectNode) {
      const { fillColor, cornerRadius, borderColor, borderWidth = 0 } = custom;
      rect.setAttrs({
        fill: resolveColorSetting(fillColor, values()),
        cornerRadius,
        stroke: borderColor && resolveColorSetting(borderColor, values()),
        strokeWidth: borderWidth,
      });
      resize();
    },
    renderPreview: resize,
  };
}

/** While a grid is designed each text is there in every month. */
function dynamicTextComponent(sceneNode: SceneNode<DynamicTextNode>) {
  const texts = inject(GridTexts);
  const pictures = inject(TextPictures);
  const { month, values } = inject(ShownMonthQuery);
  const { isPreview } = inject(ComponentGroupEditorQuery);
  const text = computed(() => {
    const { settings, textSettings } = sceneNode.node().custom;
    const limitToStartMonth = isPreview() && settings.limitToStartMonth;
    return texts.dynamicText(
      { settings: { ...settings, limitToStartMonth }, textSettings },
      month(),
    );
  });
  return textDrawing(sceneNode, {
    content: computed(() => htmlOf(text())),
    async drawText(boxed, scale) {
      const { textSettings } = sceneNode.node().custom;
      const line = parseRichText(boxed.content);
      const room = await texts.roomForLine(line, textSettings, boxed, values());
      return pictures.textInRoom({ ...boxed, room }, scale);
    },
  });
}

/** Shows how many days there is room for. */
function holidayListComponent(sceneNode: SceneNode<HolidayListNode>) {
  const texts = inject(GridTexts);
  const pictures = inject(TextPictures);
  const { values } = inject(ShownMonthQuery);
  const { arrivals } = inject(FontFiles);
  const wanted = computed(
    () => {
      const { common, custom } = sceneNode.node();
      const { width, height } = common.position;
      const room = { width, height };
      return { settings: custom.textSettings, room, values: values(), fonts: arrivals() };
    },
    { equal: deepEqual },
  );
  const list = resource({
    params: wanted,
    loader: async ({ params: { settings, room, values } }) => {
      const text = await texts.holidayList(settings, room, { specialDays: SAMPLE_DAYS, values });
      return htmlOf(text);
    },
  });
  return textDrawing(sceneNode, {
    content: computed(() => (list.hasValue() ? list.value() : '')),
    drawText: (text, scale) => pictures.boxedText(text, scale, 'calendarium'),
  });
}

function htmlOf(text: RichTextNode | undefined): string {
  return text ? richTextToHtml(text) : '';
}

const SAMPLE_DAYS = range(1, 31).map((day): SpecialDay => ({
  type: CalendarDayType.PERSONAL_DAY,
  date: formatIsoDate(new Date(2021, 0, day)),
  description: `Special day ${day}`,
}));

function showKinds({ scene, group }: SceneNode, kinds: readonly string[]): void {
  showNodes(scene, group, () =>
    [...scene.nodes().values()].filter(({ custom }: AnyNode) => kinds.includes(custom.type)),
  );
}
