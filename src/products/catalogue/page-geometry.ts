import type {
  ContentLayoutType,
  LayoutRegionType,
  Orientation,
  PageType,
  PlacementCheckScope,
  RegionPosition,
  ValidationMessageType,
} from '@/backend/rest/catalogue-kinds';
import type { CenterRect, XywhRect } from '@/core/geometry/geometry';
import type { MM } from '@/core/geometry/units';

/** The set of layout regions that holds the pages of a design region. */
export const PAGE_REGIONS = 'page-regions';

/** The ids of the content layouts of inner pages, and of their design regions. */
export enum PageRegionKind {
  FIRST_PAGE = 'page-first',
  LAST_PAGE = 'page-last',
  PAGE = 'page',
  CALENDAR_PAGE = 'calendar-page',
}

/** Lengths are fixed where both ends are equal. */
export interface LengthRange {
  readonly from: MM;
  readonly to: MM;
}

/** A place in the sequence of a product's covers and pages. */
export interface ContentArea {
  readonly name: string;
  readonly contentLayout: string;
  readonly width: LengthRange;
  /** What this page is called where the labels of its layout would not do. */
  readonly labels?: Partial<Readonly<Record<'left' | 'center' | 'right', string>>>;
}

/** The printed area of a single print; the photo decides on a width that is a range. */
export interface PrintArea {
  readonly width: LengthRange;
  readonly height: MM;
}

export interface RegionDistinction {
  readonly id: string;
  readonly type: LayoutRegionType;
  readonly position: RegionPosition;
  readonly region: XywhRect<MM>;
}

export interface LayoutRegionPosition {
  readonly layoutRegionId: string;
  readonly x: MM;
  readonly y: MM;
}

export interface LayoutRegionSet {
  readonly layoutId: string;
  readonly layoutRegions: readonly LayoutRegionPosition[];
}

interface SnappingThreshold {
  readonly threshold: MM;
  /** The key of what customers are told when something snaps there. */
  readonly snapMessage?: string;
}

export interface SnappingLine {
  readonly position: MM;
  readonly orientation: Orientation;
  readonly snappingThreshold: Readonly<
    Partial<Record<'start' | 'center' | 'end', SnappingThreshold>>
  >;
}

export interface SnappingInfo {
  readonly defaultSnappingThreshold: MM;
  readonly lines: readonly SnappingLine[];
}

interface KindFilter {
  readonly type: string;
}

/** Where the resources of some kinds must lie to be printed well. */
export interface ResourcePlacementArea {
  readonly area: XywhRect<MM>;
  readonly scope: PlacementCheckScope;
  readonly resourceTypeFilter: readonly KindFilter[];
  readonly addonFilter: readonly KindFilter[];
  readonly requiredOverlapRatio: number;
  readonly requiredOverlapAbsolute?: number;
  readonly message: { readonly type: ValidationMessageType; readonly message: string };
}

/** The part of a page that a customer designs. */
export interface DesignRegion {
  readonly id: string;
  readonly region: XywhRect<MM>;
  readonly regionDistinctions?: readonly RegionDistinction[];
  readonly renderRegions?: readonly { readonly region: XywhRect<MM> }[];
  readonly layoutRegionSets: readonly LayoutRegionSet[];
  readonly snappingInfo?: SnappingInfo;
  readonly resourcePlacementAreas?: readonly ResourcePlacementArea[];
}

/** Labels are text keys; "PAGE" stands for a numbered inner page. */
export type ContentLayoutLabels =
  | { readonly type: 'CENTER'; readonly label: string }
  | { readonly type: 'TWO_PAGE'; readonly left: string; readonly right: string };

/** A picture of the page itself, under or over all that is placed on it. */
export interface PageElement {
  readonly resource: string;
  readonly position: CenterRect<MM> & { readonly rotation: number };
  readonly includedInRendering: boolean;
}

export interface ContentLayout {
  readonly id: string;
  readonly contentLayoutType: ContentLayoutType;
  readonly bounds: XywhRect<MM>;
  readonly designRegions: readonly DesignRegion[];
  readonly defaultPredefinedLayout?: string;
  readonly contentLayoutLabels?: ContentLayoutLabels;
  readonly backgroundPageElements: readonly PageElement[];
  readonly foregroundPageElements: readonly PageElement[];
}

/** A cover, a spine or a page as it is printed, with its bleed. */
export interface LayoutRegion {
  readonly id: string;
  readonly type: PageType;
  readonly width: MM;
  readonly height: MM;
  readonly bleed: Readonly<Record<'top' | 'left' | 'right' | 'bottom', MM>>;
}

export interface CalendariumModel {
  readonly id: string;
  readonly svgTemplateId: string;
  readonly nameTranslationKey: string;
  readonly specialDaysMaxCharsPerLine: number;
  readonly innerPageLayoutRegionSetId: string;
  readonly svgPosition: CenterRect<MM> & { readonly rotation: number };
}
