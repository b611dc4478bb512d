import type { CenterRect } from '@/core/geometry/geometry';
import type { Degree, MM } from '@/core/geometry/units';
import type { CalendarColors, CalendarSettingValue } from '@/model/calendar-tables';
import type { Border } from '@/model/image-placement';
import type { BackgroundPosition, CalendariumData } from '@/model/project/resources';
import type { PageResource, StoredImageTransform } from '@/model/project/stored-project';
import type { ContentArea, DesignRegion, PageElement } from '@/products/catalogue/page-geometry';
import type { PageLabels } from '@/products/catalogue/page-labels';

/** What the customer may do with a node. */
export interface ModificationFlags {
  readonly movable: boolean;
  readonly rotatable: boolean;
  readonly scalable: boolean;
  readonly deletable: boolean;
}

/** Where a node lies and how it can be edited, whatever its kind. */
export interface NodeCommon {
  /** Before the rotation, in the page's coordinates. */
  readonly position: CenterRect<MM>;
  readonly rotation: Degree;
  readonly modificationFlags: ModificationFlags;
  /** The drawing order on the page. */
  readonly zIndex: number;
  readonly selectable: boolean;
  /** The place in a predefined layout that the node has taken. */
  readonly layoutObjectIdentifier?: string | undefined;
}

/** A cover, a page or a spread. */
export interface PageData {
  readonly type: 'page';
  readonly contentArea: Pick<ContentArea, 'name' | 'contentLayout' | 'labels'>;
  readonly fallbackPageLabels: PageLabels;
  /** The ids of fixed elements below and above all that the customer places. */
  readonly backgroundResources: readonly string[];
  readonly foregroundResources: readonly string[];
  readonly userEditableArea: string;
  readonly layoutRegionSetId: string;
}

/** The part of a page that the customer designs; the parent of all that lies there. */
interface UserEditableAreaData {
  readonly type: 'user-editable-area';
  readonly designRegion: DesignRegion;
  /** In the order in which they came to the page; `zIndex` says how they are drawn. */
  readonly resources: readonly string[];
}

/** A photo in its frame, an empty frame, or a photo as the background of a page. */
export interface PhotoData {
  readonly type: 'photo-resource';
  readonly borderStyle: Border;
  readonly projectPageResource: Pick<
    PageResource,
    'isSelected' | 'imageStyle' | 'imageTransform' | 'addOns'
  > & {
    /** A photo of the gallery; absent in an empty frame. */
    readonly resourceId?: string | undefined;
  };
  readonly opacity: number;
  /** The part of the page that a background fills; absent for a frame. */
  readonly position?: BackgroundPosition | undefined;
  readonly wasSinglePageImageInAutomaticMode: boolean;
  readonly wasDoublePageImageInAutomaticMode: boolean;
}

interface RichTextData {
  readonly type: 'rich-text-resource';
  /** As HTML. */
  readonly content: string;
  readonly addons: readonly string[];
}

interface SpineTextData {
  readonly type: 'spine-text';
  /** As HTML. */
  readonly content: string;
}

interface ClipartData {
  readonly type: 'clipart-resource';
  readonly bundleId: string;
  readonly customColors: readonly string[];
}

interface PageBackground {
  readonly position: BackgroundPosition;
  readonly opacity: number;
}

export interface BackgroundColorData extends PageBackground {
  readonly type: 'background-color-resource';
  readonly color: string;
}

export interface BackgroundImageData extends PageBackground {
  readonly type: 'background-image-resource';
  readonly bundleId: string;
  readonly transformation: StoredImageTransform;
}

/** A month's grid of the first generation. */
export interface CalendariumNodeData {
  readonly type: 'calendarium-resource';
  readonly calendariumSettings: CalendarColors;
  readonly calendariumData: CalendariumData;
}

/** A month's grid that came as a design bundle. */
interface CalendariumV2NodeData {
  readonly type: 'calendarium-v2';
  readonly calendariumBundleId: string;
  readonly userSpecifiedSettings: readonly CalendarSettingValue[];
}

/** A fixed element of the page itself. */
export interface StaticResourceData {
  readonly type: 'static-resource';
  readonly staticPageElement: PageElement;
}

/** What is special about a node of each kind. */
export type NodeData =
  | PageData
  | UserEditableAreaData
  | PhotoData
  | RichTextData
  | SpineTextData
  | ClipartData
  | BackgroundColorData
  | BackgroundImageData
  | CalendariumNodeData
  | CalendariumV2NodeData
  | StaticResourceData;

export type NodeKind = NodeData['type'];

type Fields = Readonly<Record<string, unknown>>;

/** What other versions of the application have stored with a node, by the record that held it. */
export interface UnknownFields {
  readonly page?: Fields;
  readonly pageResource?: Fields;
  readonly resource?: Fields;
}

/** Anything on a page, and the page itself. */
export interface ManualModeNode<Data extends { readonly type: string } = NodeData> {
  readonly id: string;
  readonly common: NodeCommon;
  readonly custom: Data;
  /** Is stored again as it was. */
  readonly unknownFields?: UnknownFields;
}

export type PageNode = ManualModeNode<PageData>;
export type UserEditableAreaNode = ManualModeNode<UserEditableAreaData>;
export type PhotoNode = ManualModeNode<PhotoData>;
export type RichTextNode = ManualModeNode<RichTextData>;
export type SpineTextNode = ManualModeNode<SpineTextData>;
export type TextNode = RichTextNode | SpineTextNode;
export type ClipartNode = ManualModeNode<ClipartData>;
export type BackgroundColorNode = ManualModeNode<BackgroundColorData>;
export type BackgroundImageNode = ManualModeNode<BackgroundImageData>;
export type CalendariumNode = ManualModeNode<CalendariumNodeData>;
export type CalendariumV2Node = ManualModeNode<CalendariumV2NodeData>;
export type StaticResourceNode = ManualModeNode<StaticResourceData>;

/** All nodes of a document by their ids. Those that a change does not touch stay the same objects. */
export type NodeMap = ReadonlyMap<string, ManualModeNode>;
