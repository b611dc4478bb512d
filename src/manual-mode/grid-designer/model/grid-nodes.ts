import type { ManualModeNode, StaticResourceData } from '@/canvas/document/manual-mode-node';
import type {
  CalendariumContentNode,
  CalendariumTextSettings,
} from '@/rendering/calendar-grids/calendarium-v2-configuration';

type ContentOf<Type> = Omit<Extract<CalendariumContentNode, { type: Type }>, 'commonComponentData'>;

export type GridRectData = ContentOf<'rect'>;
type DynamicTextData = ContentOf<'calendarium-dynamic-text'>;

interface HolidayListData {
  readonly type: 'calendarium-holiday-list';
  readonly textSettings: CalendariumTextSettings;
}

/** The page for which a grid is designed; all others lie on it. */
interface GridPageData {
  readonly type: 'component-group-editor';
}

/** Where the grid lies on the page; all that the grid consists of lies in it. */
interface PlacementSelectorData {
  readonly type: 'calendarium-placement-selector';
}

/** What the grid leaves to the photos of the page. */
interface LayoutRegionSelectorData {
  readonly type: 'calendarium-layout-region-selector';
}

export type GridNodeData =
  | GridRectData
  | DynamicTextData
  | HolidayListData
  | GridPageData
  | PlacementSelectorData
  | LayoutRegionSelectorData
  | StaticResourceData;

export type GridNode = ManualModeNode<GridNodeData>;
export type GridNodeMap = ReadonlyMap<string, GridNode>;
export type GridRectNode = ManualModeNode<GridRectData>;
export type DynamicTextNode = ManualModeNode<DynamicTextData>;
export type HolidayListNode = ManualModeNode<HolidayListData>;

type Kind = GridNodeData['type'];

const guardFor =
  <Type extends Kind>(...types: readonly Type[]) =>
  (node: GridNode): node is ManualModeNode<Extract<GridNodeData, { type: Type }>> =>
    types.some((type) => type === node.custom.type);

/** All that a grid can consist of. */
export const GRID_CONTENT_KINDS = [
  'rect',
  'calendarium-dynamic-text',
  'calendarium-holiday-list',
] as const;
export const SELECTOR_KINDS = [
  'calendarium-placement-selector',
  'calendarium-layout-region-selector',
] as const;

export const isRectNode = guardFor('rect');
export const isDynamicTextNode = guardFor('calendarium-dynamic-text');
export const isGridTextNode = guardFor('calendarium-dynamic-text', 'calendarium-holiday-list');
export const isGridContentNode = guardFor(...GRID_CONTENT_KINDS);
export const isSelectorNode = guardFor(...SELECTOR_KINDS);

// There is one of each, whatever grid is designed.
export const GRID_PAGE_ID = 'grid-page';
export const PLACEMENT_SELECTOR_ID = 'placement-selector';
export const LAYOUT_REGION_SELECTOR_ID = 'layout-region-selector';
