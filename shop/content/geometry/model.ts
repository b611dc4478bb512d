/** All lengths are millimetres; positions start at the top left corner of the untrimmed page. */
export interface Size {
  readonly width: number;
  readonly height: number;
}

export interface Rect extends Size {
  readonly x: number;
  readonly y: number;
}

export interface CenterBox extends Size {
  readonly centerX: number;
  readonly centerY: number;
}

export interface Edges {
  readonly top: number;
  readonly left: number;
  readonly right: number;
  readonly bottom: number;
}

type LayoutRegionType =
  'FrontCover' | 'BackCover' | 'Spine' | 'FullCover' | 'Page' | 'LastPage' | 'DoublePage';

/** The size includes the bleed. */
export interface LayoutRegion extends Size {
  readonly id: string;
  readonly type: LayoutRegionType;
  readonly bleed: Edges;
}

interface LayoutRegionPosition {
  readonly layoutRegionId: string;
  readonly x: number;
  readonly y: number;
}

export interface LayoutRegionSet {
  readonly layoutId: string;
  readonly layoutRegions: readonly LayoutRegionPosition[];
}

export type RegionPosition = 'Full' | 'Left' | 'Right' | 'Spine';

export interface RegionDistinction {
  readonly id: string;
  readonly type: 'FullRegion' | 'PartialRegion';
  readonly position: RegionPosition;
  readonly region: Rect;
}

export interface SnappingLine {
  readonly position: number;
  readonly orientation: 'Horizontal' | 'Vertical';
  readonly snappingThreshold: Readonly<
    Partial<Record<'start' | 'center' | 'end', { readonly threshold: number }>>
  >;
}

export interface PlacementArea {
  readonly area: Rect;
  readonly scope: 'Correction' | 'Validation';
  readonly resourceTypeFilter: readonly { readonly type: string }[];
  readonly addonFilter: readonly { readonly type: string }[];
  readonly requiredOverlapRatio: number;
  readonly requiredOverlapAbsolute?: number;
  readonly message: {
    readonly type: 'ErrorMessage' | 'WarningMessage' | 'NoneMessage';
    readonly message: string;
  };
}

interface DesignRegion {
  readonly id: string;
  readonly region: Rect;
  readonly regionDistinctions: readonly RegionDistinction[];
  readonly renderRegions: readonly { readonly region: Rect }[];
  readonly layoutRegionSets: readonly LayoutRegionSet[];
  readonly snappingInfo: {
    readonly defaultSnappingThreshold: number;
    readonly lines: readonly SnappingLine[];
  };
  readonly resourcePlacementAreas: readonly PlacementArea[];
}

export type ContentLayoutLabels =
  | { readonly type: 'CENTER'; readonly label: string }
  | { readonly type: 'TWO_PAGE'; readonly left: string; readonly right: string };

/** A picture that belongs to the page itself and is drawn under or over everything placed on it. */
export interface PageElement {
  readonly resource: string;
  readonly position: CenterBox & { readonly rotation: number };
  readonly includedInRendering: boolean;
}

export interface ContentLayout {
  readonly id: string;
  readonly contentLayoutType: 'COVER' | 'PAGE';
  readonly defaultPredefinedLayout: string;
  readonly bounds: Rect;
  readonly contentLayoutLabels: ContentLayoutLabels;
  readonly backgroundPageElements: readonly PageElement[];
  readonly foregroundPageElements: readonly PageElement[];
  readonly designRegions: readonly DesignRegion[];
}

export interface ContentArea {
  readonly name: string;
  readonly contentLayout: string;
  readonly width: { readonly from: number; readonly to: number };
}

/** What a product needs to be laid out. */
export interface PageGeometry {
  readonly layoutRegions: readonly LayoutRegion[];
  readonly contentLayouts: readonly ContentLayout[];
}
