/** The fixed texts by which the shop's catalogue names its kinds and states. */

/** An inactive product is not available for a while; an inactive option is not offered. */
export type OfferStatus = 'Active' | 'Inactive';

export type AddOnType = 'RaisedPrintAddOn';

export type PageType =
  'FrontCover' | 'BackCover' | 'Spine' | 'FullCover' | 'Page' | 'LastPage' | 'DoublePage';

export type ContentLayoutType = 'COVER' | 'PAGE';

export type LayoutRegionType = 'PartialRegion' | 'FullRegion';

export type RegionPosition = 'Left' | 'Right' | 'Full' | 'Spine';

export type Orientation = 'Vertical' | 'Horizontal';

export type SectionSettingsType = 'GENERAL' | 'CHAPTER';

export type ValidationMessageType = 'ErrorMessage' | 'WarningMessage' | 'NoneMessage';

export type PlacementCheckScope = 'Correction' | 'Validation';
