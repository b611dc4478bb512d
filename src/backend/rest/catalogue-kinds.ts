/** The fixed texts by which the shop's catalogue names its kinds and states. */

export type PageType =
  'FrontCover' | 'BackCover' | 'Spine' | 'FullCover' | 'Page' | 'LastPage' | 'DoublePage';

export type ContentLayoutType = 'COVER' | 'PAGE';

export type LayoutRegionType = 'PartialRegion' | 'FullRegion';

export type RegionPosition = 'Left' | 'Right' | 'Full' | 'Spine';

export type Orientation = 'Vertical' | 'Horizontal';

export type ValidationMessageType = 'ErrorMessage' | 'WarningMessage' | 'NoneMessage';

export type PlacementCheckScope = 'Correction' | 'Validation';
