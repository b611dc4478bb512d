import { Degree, MM } from '@/core/geometry/units';
import type { ManualModeNode, NodeData, NodeMap } from '../document/manual-mode-node';

type Common = Partial<ManualModeNode['common']>;
type Box = readonly [x: number, y: number, width: number, height: number];

/** A node with its top left corner at `x` and `y`, which the customer may change in every way. */
export function sampleNode<Data extends { readonly type: string }>(
  id: string,
  [x, y, width, height]: Box,
  custom: Data,
  common: Common = {},
): ManualModeNode<Data> {
  return {
    id,
    custom,
    common: {
      position: {
        centerX: MM(x + width / 2),
        centerY: MM(y + height / 2),
        width: MM(width),
        height: MM(height),
      },
      rotation: Degree(0),
      modificationFlags: { movable: true, rotatable: true, scalable: true, deletable: true },
      zIndex: 0,
      selectable: true,
      ...common,
    },
  };
}

export function sampleColor(id: string, box: Box, color: string, common?: Common) {
  const type = 'background-color-resource';
  return sampleNode(id, box, { type, color, opacity: 1, position: 'Full' } as const, common);
}

/** A page of 100 by 80 mm whose area begins 10 mm from its edges, with these nodes on the area. */
export function samplePage(...resources: readonly ManualModeNode[]): NodeMap {
  const width = MM(80);
  const height = MM(60);
  const page = sampleNode('page', [0, 0, 100, 80], {
    type: 'page',
    contentArea: { name: 'page', contentLayout: 'page' },
    fallbackPageLabels: {},
    backgroundResources: [],
    foregroundResources: [],
    userEditableArea: 'area',
    layoutRegionSetId: 'set',
  } as const satisfies NodeData);
  const area = sampleNode('area', [10, 10, width, height], {
    type: 'user-editable-area',
    designRegion: {
      id: 'region',
      region: { x: MM(0), y: MM(0), width, height },
      layoutRegionSets: [],
    },
    resources: resources.map(({ id }) => id),
  } as const satisfies NodeData);
  return new Map([page, area, ...resources].map((node) => [node.id, node]));
}
