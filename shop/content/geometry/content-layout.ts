import type {
  ContentLayout,
  ContentLayoutLabels,
  LayoutRegionSet,
  PageElement,
  Rect,
  RegionDistinction,
  RegionPosition,
  Size,
  SnappingLine,
} from './model.ts';
import { placementAreas } from './placement-areas.ts';
import { fullRect } from './rect.ts';

interface ContentLayoutParts {
  readonly productKey: string;
  readonly id: string;
  readonly type: ContentLayout['contentLayoutType'];
  readonly size: Size;
  readonly bleed: number;
  readonly labels: ContentLayoutLabels;
  readonly distinctions: readonly RegionDistinction[];
  readonly regionSets: readonly LayoutRegionSet[];
  /** One for each side of the page that should not stay empty. */
  readonly renderRegions: readonly Rect[];
  readonly folds?: readonly Fold[];
  readonly foregroundPageElements?: readonly PageElement[];
}

export function distinction(position: RegionPosition, region: Rect): RegionDistinction {
  return {
    id: position.toLowerCase(),
    type: position === 'Full' ? 'FullRegion' : 'PartialRegion',
    position,
    region,
  };
}

/** The region that fills its page. */
export const singleRegion = (layoutId: string, layoutRegionId: string): LayoutRegionSet => ({
  layoutId,
  layoutRegions: [{ layoutRegionId, x: 0, y: 0 }],
});

/** The left, the right or another distinct part of a page, where it has one. */
export const regionOf = (layout: ContentLayout, position: RegionPosition): Rect | undefined =>
  layout.designRegions[0]?.regionDistinctions.find((entry) => entry.position === position)?.region;

interface Fold {
  readonly position: number;
  /** Which edge of a photo is drawn to it: "start" is the left one. Without it both are, and the middle. */
  readonly edge?: 'start' | 'end';
}

const foldLine = ({ position, edge }: Fold): SnappingLine => ({
  position,
  orientation: 'Vertical',
  snappingThreshold: edge
    ? { [edge]: { threshold: 3 } }
    : { start: { threshold: 3 }, center: { threshold: 5 }, end: { threshold: 3 } },
});

/** Photos that reach the page's edge snap to it, so that no white sliver is left after the cut. */
function edgeLines({ width, height }: Size): readonly SnappingLine[] {
  const start = { start: { threshold: 4 } };
  const end = { end: { threshold: 4 } };
  return [
    { position: 0, orientation: 'Vertical', snappingThreshold: start },
    { position: width, orientation: 'Vertical', snappingThreshold: end },
    { position: 0, orientation: 'Horizontal', snappingThreshold: start },
    { position: height, orientation: 'Horizontal', snappingThreshold: end },
  ];
}

export function contentLayout(parts: ContentLayoutParts): ContentLayout {
  const bounds = fullRect(parts.size);
  return {
    id: parts.id,
    contentLayoutType: parts.type,
    defaultPredefinedLayout: `default-${parts.productKey}-${parts.id}`,
    bounds,
    contentLayoutLabels: parts.labels,
    backgroundPageElements: [],
    foregroundPageElements: parts.foregroundPageElements ?? [],
    designRegions: [
      {
        id: parts.id,
        region: bounds,
        regionDistinctions: parts.distinctions,
        renderRegions: parts.renderRegions.map((region) => ({ region })),
        layoutRegionSets: parts.regionSets,
        snappingInfo: {
          defaultSnappingThreshold: 3,
          lines: [...(parts.folds ?? []).map(foldLine), ...edgeLines(parts.size)],
        },
        resourcePlacementAreas: placementAreas(bounds, parts.bleed),
      },
    ],
  };
}
