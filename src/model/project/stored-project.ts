import type { CenterRect, Size } from '@/core/geometry/geometry';
import type { Day } from '@/core/util/dates';
import type { CalendarColors, StoredSpecialDay } from '../calendar-tables';
import type { ImageFilter } from './image-filter';
import type { DesignerMode, StoredProjectType } from './project-kinds';
import type { BackgroundPosition } from './resources';
import type { StoredResource } from './stored-resources';

export interface AddOnReference {
  readonly addOnOptionProductKey: string;
}

export interface StoredImageTransform {
  /** In degrees. */
  readonly rotation: number;
  readonly mirrorX: boolean;
  readonly mirrorY: boolean;
  /** Negative when the image is mirrored along this axis. */
  readonly scaleX: number;
  readonly scaleY: number;
  /** Per cent of a photo's or background's size; plain lengths for everything else. */
  readonly offsetX: number;
  readonly offsetY: number;
}

export interface StoredBorder {
  readonly type: 'NONE' | 'SIMPLE' | 'COMPLEX';
  readonly width: number;
  readonly color: string;
  /** The design bundle of a "COMPLEX" border. */
  readonly bundleId?: string | undefined;
}

export type PageResourceTag =
  | 'DOUBLE_PAGE_IMAGE'
  | 'SINGLE_PAGE_IMAGE'
  | 'BACKGROUND_IMAGE_FULL'
  | 'BACKGROUND_IMAGE_LEFT'
  | 'BACKGROUND_IMAGE_RIGHT';

export type ModificationFlag = 'NonDeletable' | 'NonMovable' | 'NonRotatable' | 'NonScalable';

/** A resource as it is placed, or waits to be placed, on a page. */
export interface PageResource {
  readonly id: string;
  readonly resourceId: string;
  readonly imageTransform: StoredImageTransform;
  readonly imageStyle: {
    readonly borderStyle?: StoredBorder | undefined;
    readonly filters: readonly ImageFilter[];
  };
  /** In millimetres; absent while the resource lies on no page. */
  readonly framePlacement?: CenterRect | undefined;
  readonly frameAspectRatio?: number | undefined;
  /** In degrees. */
  readonly frameRotation: number;
  readonly addOns: readonly { readonly type: 'RaisedPrintAddOn' }[];
  readonly tags: readonly PageResourceTag[];
  /** Whether the application, not the customer, lets the photo cover a spread. */
  readonly fillsSpread?: boolean | undefined;
  readonly isSelected: boolean;
  readonly modificationFlags: readonly ModificationFlag[];
  readonly layoutObjectIdentifier?: string | undefined;
}

export interface StoredPage {
  readonly pageId?: string | undefined;
  readonly designRegionId: string;
  readonly layoutRegionSetId: string;
  /** The ids of the page's resources in drawing order. */
  readonly resources: readonly string[];
  readonly layoutStyles: readonly { readonly backgroundColor: string }[];
}

export interface StoredLayoutSettings {
  readonly title?: string | undefined;
  readonly innerWhitespace: number;
  readonly outerWhitespace: number;
  readonly minImagesPerPage: number;
  readonly maxImagesPerPage: number;
  readonly fontName: string;
  readonly textColor: string;
  readonly borderStyle: StoredBorder;
  readonly pageStyle: { readonly backgroundColor: string };
  readonly isCustomStyle: boolean;
  readonly isCustomColorCombination: boolean;
}

export interface StyleStatistics {
  readonly predefinedStyleName?: string | undefined;
  readonly borderThickness?: 'NONE' | 'FINE' | 'THIN' | 'MEDIUM' | 'THICK' | undefined;
  readonly spaceBetweenPhotos?: 'SMALL' | 'MEDIUM' | 'LARGE' | undefined;
  readonly photosPerPage?: 'ONE' | 'FEW' | 'MORE' | 'MOST' | undefined;
}

export interface StoredSection {
  readonly images: readonly string[];
  readonly selected: boolean;
  readonly startPage?: number | undefined;
  readonly layoutSettings?: StoredLayoutSettings | undefined;
  readonly statistics: StyleStatistics;
}

/** One print of a single-photos project. */
export interface StoredPrint {
  readonly resource: PageResource;
  readonly bounds: Size & { readonly x: number; readonly y: number };
  readonly isSelected: boolean;
  readonly productKey: string;
  readonly productVariantKey: string;
  readonly quantity: number;
  /** In milliseconds; older orders lack it. */
  readonly addedTimestamp?: number | undefined;
}

interface StoredWarningBase<Type extends string, WarningName extends string> {
  readonly type: Type;
  /** Always the same; readers go by `warningType`. */
  readonly warningTypeCode: 'EMPTY_PAGE';
  readonly warningType: WarningName;
}

interface StoredPageWarning extends StoredWarningBase<'page-warning', 'EMPTY_PAGE'> {
  readonly pageIndex: number;
  readonly message?: string | undefined;
}

interface StoredResourceWarning extends StoredWarningBase<
  'resource-warning',
  'IMAGE_NOT_FOUND' | 'INVALID_IMAGE' | 'MONOCHROME_IMAGE'
> {
  readonly resourceId: string;
}

interface StoredPlacedResourceWarning extends StoredWarningBase<
  'placed-resource-warning',
  | 'RESOLUTION_TOO_LOW'
  | 'PLACEMENT_INCORRECT'
  | 'PLACEMENT_HINDERS_RENDERING'
  | 'RICH_TEXT_OVERFLOW'
  | 'RAISED_PRINT_UNSUPPORTED_FONT_FAMILY'
  | 'RAISED_PRINT_UNSUPPORTED_FONT_SIZE'
  | 'IMAGE_PLACEHOLDER_EMPTY'
> {
  readonly placeableResourceId: string;
  readonly message?: string | undefined;
}

export type StoredWarning = StoredPageWarning | StoredResourceWarning | StoredPlacedResourceWarning;

export interface StoredSpecialDays {
  readonly startDate: Day;
  readonly holidays: readonly StoredSpecialDay[];
  readonly personalDays: readonly StoredSpecialDay[];
}

export interface StoredTextFeature {
  readonly fontFamily?: string | undefined;
  readonly fontSize?: number | undefined;
  readonly textAlign?: 'LEFT' | 'RIGHT' | 'CENTER' | 'JUSTIFY' | undefined;
  readonly textColor?: string | undefined;
  readonly isColorChosen?: boolean | undefined;
  readonly modifiers: readonly ('BOLD' | 'ITALIC' | 'UNDERLINED')[];
}

export interface StoredSmartLayoutSetting {
  readonly regionDistinctionPosition: BackgroundPosition;
  readonly spacing?: 'SMALL' | 'MEDIUM' | 'LARGE' | undefined;
  readonly enabled: boolean;
}

/** Lets a book that has changed its format go back to what it was. */
export interface FormatBefore {
  /** The variant that it came to. With another one the old number of pages no longer counts. */
  readonly productVariantKey: string;
  readonly pageCount: number;
  /** The pages that were no half of a spread. */
  readonly singlePages: readonly string[];
}

/** Sizes in millimetres of something whose shape is not that of its place. */
export interface ShapeInPlace<Length extends number = number> {
  readonly size: Size<Length>;
  /** As large as it was before its photo was cropped, or would be with the shape of the pages. */
  readonly place: Size<Length>;
}

/** Of a text, in the order in which they are written. */
export interface LetterSizes {
  readonly sizes: readonly number[];
  /** As large as they would be in this format if they had no limits and could be parts of pixels. */
  readonly exact: readonly number[];
}

interface StoredRaisedPrint {
  readonly raisedPrintDefault?: boolean | undefined;
  /** The option that was chosen in a format which has it, while the present one lacks it. */
  readonly missingOption?: string | undefined;
}

/** What the features of the manual mode keep in a project. */
export interface StoredFeatureData {
  readonly rotatePage?: { readonly rotation: number } | undefined;
  readonly calendarium?: StoredSpecialDays | undefined;
  readonly text?: StoredTextFeature | undefined;
  readonly smartLayout?:
    | {
        readonly smartLayoutPageSettings?:
          Readonly<Record<string, readonly StoredSmartLayoutSetting[]>> | undefined;
      }
    | undefined;
  readonly projectTemplate?: { readonly projectTemplateBundleId?: string | undefined } | undefined;
  readonly raisedPrint?: StoredRaisedPrint | undefined;
  readonly formatBefore?: FormatBefore | undefined;
  /** What stood on the spine, as rich text, while the present one is too narrow for it. */
  readonly spineTitle?: string | undefined;
  /** By the ids of page resources. */
  readonly shapesInPlaces?: Readonly<Record<string, ShapeInPlace>> | undefined;
  readonly letterSizes?: Readonly<Record<string, LetterSizes>> | undefined;
}

/** The fields that every stored project has, whatever its kind. */
export interface ProjectModelBase {
  readonly id: string;
  readonly name: string;
  readonly type: StoredProjectType;
  readonly productKey: string;
  readonly productVariantKey?: string | undefined;
  /** 0 until the cloud has given a version. */
  readonly contentVersion: number;
  readonly lastModifiedDate: Date;
  readonly modelVersion: number;
  readonly selectedAddOns: readonly AddOnReference[];
  readonly clientVersion: string;
  readonly designerMode: DesignerMode;
}

interface ProjectModelContent extends ProjectModelBase {
  readonly resources: readonly StoredResource[];
  readonly warnings: readonly StoredWarning[];
  /** The versions of the downloaded design files that the project uses. */
  readonly fileVersions: Readonly<Record<string, number>>;
  readonly customColors: readonly string[];
  readonly productDataVersion: string | number;
}

interface PagedProjectModel extends ProjectModelContent {
  readonly pages: readonly StoredPage[];
  readonly pageResources: readonly PageResource[];
}

interface AutomaticPagedProjectModel extends PagedProjectModel {
  readonly sections: readonly StoredSection[];
  readonly layoutSettings: StoredLayoutSettings;
  readonly frontCoverResourceIds: readonly string[];
}

export interface BookProjectModel extends AutomaticPagedProjectModel {
  readonly type: 'book';
  readonly backCoverResourceIds: readonly string[];
  readonly libraryVisibility?: string | undefined;
  readonly statistics: StyleStatistics;
}

export interface CalendarProjectModel extends AutomaticPagedProjectModel, StoredSpecialDays {
  readonly type: 'calendar';
  readonly calendariumModelId: string;
  readonly calendariumLayoutSettings: CalendarColors;
}

export interface PhotosProjectModel extends ProjectModelContent {
  readonly type: 'photos';
  readonly photos: readonly StoredPrint[];
  readonly photosSort: string;
}

export interface PageBasedProjectModel extends PagedProjectModel {
  readonly type: 'page-based';
  readonly enabledFeatures: readonly string[];
  readonly featureData: StoredFeatureData;
  readonly statistics?: StyleStatistics | undefined;
}

/** The stored project: one form for the local file, the autosave and the cloud. */
export type ProjectModel =
  BookProjectModel | CalendarProjectModel | PhotosProjectModel | PageBasedProjectModel;

/** With its optional fields named, too: so the compiler asks a mapper for those that it forgets. */
export type Complete<Stored extends object> = {
  readonly [Field in keyof Required<Stored>]: Stored[Field];
};

/** Those kinds that consist of pages. */
export type PageBasedCapableModel = BookProjectModel | CalendarProjectModel | PageBasedProjectModel;
