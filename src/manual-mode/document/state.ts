import type {
  ManualModeNode,
  NodeCommon,
  NodeMap,
  PageNode,
  UserEditableAreaNode,
} from '@/canvas/document/manual-mode-node';
import type { PageZoom } from '@/canvas/tools/zoom-tool';
import type { Point } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { RecordMap } from '@/core/state/record-map';
import { PAGE_REGIONS } from '@/products/catalogue/page-geometry';
import { UNCHANGEABLE } from './mapping/placement-mapping';
import { defaultManualModeMetadata, type ManualModeMetadata } from './metadata';

/** All that is saved, undone and compared with the last save. */
export interface ManualModeDocument {
  readonly nodes: NodeMap;
  readonly app: {
    /** Never empty; their order is that of the product's covers and pages. */
    readonly pages: readonly string[];
    readonly metadata: ManualModeMetadata;
  };
}

/** From where the next thing of each kind is placed. */
export interface AddPositions {
  readonly lastAddedPhotoPosition?: Point<MM> | undefined;
  readonly lastAddedClipartPosition?: Point<MM> | undefined;
  readonly lastAddedTextPosition?: Point<MM> | undefined;
  readonly lastContextMenuPosition?: Point<MM> | undefined;
}

interface Selection {
  /** In the order in which they were selected. */
  readonly selectedComponents: readonly string[];
  /** What lies behind all of them, and is copied along. Selected itself, it would hold them fast. */
  readonly backgrounds?: readonly string[];
  /** Whether they were selected for the customer, who may want something else. */
  readonly isSuggestion?: boolean;
}

interface ManualModePluginData {
  readonly selection?: Selection | undefined;
  readonly zoom?: PageZoom | undefined;
  /** The photo that waits for another one to change places with. */
  readonly swap?: { readonly swapNodeId?: string | undefined } | undefined;
  readonly addResources?: AddPositions | undefined;
}

export interface ManualModeState {
  readonly persisted: ManualModeDocument;
  readonly temporary: {
    readonly pluginData: ManualModePluginData;
    readonly app: { readonly selectedPage: string };
  };
}

/** The same as the canvas sees it. */
export interface ManualModeData {
  readonly nodes: NodeMap;
  readonly pluginData: ManualModePluginData;
  readonly app: ManualModeDocument['app'] & ManualModeState['temporary']['app'];
}

export function toManualModeData({ persisted, temporary }: ManualModeState): ManualModeData {
  return {
    nodes: persisted.nodes,
    pluginData: temporary.pluginData,
    app: { ...temporary.app, ...persisted.app },
  };
}

export function fromManualModeData({ nodes, pluginData, app }: ManualModeData): ManualModeState {
  const { selectedPage, pages, metadata } = app;
  return {
    persisted: { nodes, app: { pages, metadata } },
    temporary: { pluginData, app: { selectedPage } },
  };
}

const common: NodeCommon = {
  position: { centerX: MM(0), centerY: MM(0), width: MM(0), height: MM(0) },
  rotation: Degree(0),
  modificationFlags: UNCHANGEABLE,
  zIndex: 0,
  selectable: false,
};

const area: UserEditableAreaNode = {
  id: 'dummyArea',
  common,
  custom: {
    type: 'user-editable-area',
    designRegion: {
      id: '',
      region: { x: MM(0), y: MM(0), width: MM(0), height: MM(0) },
      renderRegions: [],
      layoutRegionSets: [],
      snappingInfo: { lines: [], defaultSnappingThreshold: MM(0) },
    },
    resources: [],
  },
};

const page: PageNode = {
  id: 'dummyPage',
  common,
  custom: {
    type: 'page',
    contentArea: { name: '', contentLayout: '' },
    fallbackPageLabels: { left: '', right: '', leftInnerPageNumber: 1 },
    backgroundResources: [],
    userEditableArea: area.id,
    foregroundResources: [],
    layoutRegionSetId: PAGE_REGIONS,
  },
};

/** Has a page before there is a project, so that whoever asks for the selected one gets one. */
export const initialManualModeState: ManualModeState = {
  persisted: {
    nodes: RecordMap.from<ManualModeNode>([area, page].map((node) => [node.id, node])),
    app: { pages: [page.id], metadata: defaultManualModeMetadata },
  },
  temporary: { pluginData: {}, app: { selectedPage: page.id } },
};
