import type { ModificationFlags, NodeCommon } from '@/canvas/document/manual-mode-node';
import type { PageZoom } from '@/canvas/tools/zoom-tool';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { CALENDARIUM_SETTING_DEFAULTS } from '@/rendering/calendar-grids/calendar-settings';
import type {
  CalendariumContentNode,
  CalendariumV2Configuration,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';
import { UNCHANGEABLE } from '../../document/mapping/placement-mapping';
import { newNodeAt } from '../../document/new-nodes';
import {
  GRID_PAGE_ID,
  type GridNode,
  type GridNodeData,
  type GridNodeMap,
  isGridContentNode,
  LAYOUT_REGION_SELECTOR_ID,
  PLACEMENT_SELECTOR_ID,
} from './grid-nodes';

/** A grid that is being designed, and how it is looked at. */
export interface ComponentGroupEditorState {
  readonly nodes: GridNodeMap;
  readonly settingSlots: CalendariumV2Configuration['content']['settingSlots'];
  readonly productKey: string;
  /** Names the grids of other formats that take the place of this one; a new grid has none. */
  readonly conversionKey: string;
  readonly zoom: PageZoom;
  readonly selectedNodeIds: readonly string[];
  /** Shows the grid as customers will see it in a month. */
  readonly isPreview: boolean;
  readonly calendariumPreviewDate: Date;
}

export const DESIGNER_DEFAULT_PRODUCT_KEY = 'CAL_A4P';

/** In millimetres. */
export function boxAt(
  centerX: number,
  centerY: number,
  width: number,
  height: number,
): CenterRect<MM> {
  return { centerX: MM(centerX), centerY: MM(centerY), width: MM(width), height: MM(height) };
}

const EMPTY_GRID: CalendariumV2Configuration = {
  modelVersion: 0,
  productKey: DESIGNER_DEFAULT_PRODUCT_KEY,
  conversionKey: '',
  content: { nodes: [], settingSlots: CALENDARIUM_SETTING_DEFAULTS },
  placementRotation: 0,
  placementPosition: boxAt(107, 240, 200, 100),
  layoutRegion: boxAt(107, 100, 200, 140),
};

export const newDesign = () => modelToStore(EMPTY_GRID, boxAt(500, 250, 1000, 500));

/** Takes the place of the designed part of the page. */
export function modelToStore(
  model: CalendariumV2Configuration,
  page: CenterRect<MM>,
): ComponentGroupEditorState {
  const { content, placementPosition, placementRotation, layoutRegion } = model;
  const nodes = [
    fixedNode(GRID_PAGE_ID, { type: 'component-group-editor' }, { position: page }),
    fixedNode(
      PLACEMENT_SELECTOR_ID,
      { type: 'calendarium-placement-selector' },
      {
        position: inMillimetres(placementPosition),
        rotation: Degree(placementRotation),
        selectable: true,
        modificationFlags: { movable: true, rotatable: true, scalable: true },
      },
    ),
    fixedNode(
      LAYOUT_REGION_SELECTOR_ID,
      { type: 'calendarium-layout-region-selector' },
      {
        position: inMillimetres(layoutRegion),
        zIndex: -1,
        selectable: true,
        modificationFlags: { movable: true, scalable: true },
      },
    ),
    ...content.nodes.map(contentFromModel),
  ];
  return {
    nodes: new Map(nodes.map((node) => [node.id, node])),
    settingSlots: content.settingSlots,
    productKey: model.productKey,
    conversionKey: model.conversionKey,
    zoom: { level: 1, source: 'internal' },
    selectedNodeIds: [],
    isPreview: false,
    calendariumPreviewDate: new Date(),
  };
}

/** The way back: what is written into the file of a grid. */
export function storeToModel({
  nodes,
  settingSlots,
  productKey,
  conversionKey,
}: ComponentGroupEditorState): CalendariumV2Configuration {
  const { position, rotation } = commonOf(nodes, PLACEMENT_SELECTOR_ID);
  return {
    modelVersion: 0,
    productKey,
    conversionKey,
    content: { nodes: [...nodes.values()].flatMap(contentToModel), settingSlots },
    placementRotation: rotation,
    placementPosition: position,
    layoutRegion: commonOf(nodes, LAYOUT_REGION_SELECTOR_ID).position,
  };
}

export function commonOf(nodes: GridNodeMap, id: string): NodeCommon {
  const node = nodes.get(id);
  assertDefined(node, `There is no ${id}`);
  return node.common;
}

function contentFromModel(content: CalendariumContentNode): GridNode {
  const { commonComponentData, ...data } = content;
  const { position, rotation, zIndex } = commonComponentData;
  const custom: GridNodeData =
    data.type === 'calendarium-holiday-list'
      ? { type: data.type, textSettings: data.textSetting }
      : data;
  const node = newNodeAt(custom, inMillimetres(position), Degree(rotation));
  return { ...node, common: { ...node.common, zIndex } };
}

function contentToModel(node: GridNode): CalendariumContentNode[] {
  if (!isGridContentNode(node)) return [];
  const { custom, common } = node;
  const { position, rotation, zIndex } = common;
  const commonComponentData = { position, rotation, zIndex };
  return custom.type === 'calendarium-holiday-list'
    ? [{ type: custom.type, commonComponentData, textSetting: custom.textSettings }]
    : [{ ...custom, commonComponentData }];
}

type FixedCommon = Pick<NodeCommon, 'position'> &
  Partial<Omit<NodeCommon, 'modificationFlags'>> & {
    readonly modificationFlags?: Partial<ModificationFlags>;
  };

function fixedNode(id: string, custom: GridNodeData, common: FixedCommon): GridNode {
  return {
    id,
    common: {
      rotation: Degree(0),
      zIndex: 0,
      selectable: false,
      ...common,
      modificationFlags: { ...UNCHANGEABLE, ...common.modificationFlags },
    },
    custom,
  };
}

function inMillimetres({ centerX, centerY, width, height }: CenterRect): CenterRect<MM> {
  return boxAt(centerX, centerY, width, height);
}
