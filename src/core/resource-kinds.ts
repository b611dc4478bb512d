import type { AppVersion } from './app-version';
import type { CornerRect, Size } from './geometry/geometry';
import type { PX } from './geometry/units';
import { createNamedLogger } from './logger/logger';
import { guardsFor } from './util/type-guard';
import { newUuid } from './values';

const mimeTypeLogger = createNamedLogger('MimeType');
const imageIdLogger = createNamedLogger('image-id-normalization');

/** The base ids of the resources that the backend delivers. */
export enum StaticResourceId {
  ALL = 'all',
  AI_POINT_DEFINITION = 'ai-point-definition',
  PRODUCTS = 'products',
  PRODUCTS_JSON = 'products-selection-json',
  PRODUCT_DATA = 'product-data',
  PRICES = 'prices',
  I18N = 'i18n',
  FONTS_METADATA = 'fonts-metadata-1.14',
  IMAGE_FILTERS = 'image-filters',
  PREDEFINED_STYLES = 'predefined-styles',
  PREDEFINED_COLORS = 'predefined-colors',
  PREDEFINED_COLOR_COMBINATIONS = 'predefined-color-combinations',
  GEOCODE_LIST_LV = 'geocode-list-lv',
  GEOCODE_LIST_WORLD = 'geocode-list-world',
  CALENDARS_PREDEFINED_COLORS = 'predefined-calendar-colors',
  CALENDARS_PREDEFINED_STYLES = 'predefined-calendar-styles',
  HOLIDAYS = 'holidays',
}

export function productSelectionResourceId(version: AppVersion, locale: string): string {
  return `${StaticResourceId.PRODUCTS_JSON}-${version.toMajorMinorString()}-${locale}`;
}

export function productDataResourceId(
  productKey: string,
  version: AppVersion,
  locale: string,
): string {
  const release = version.toMajorMinorString();
  return `${StaticResourceId.PRODUCT_DATA}-${productKey}-${release}-${locale}`;
}

export function pricesResourceId(version: AppVersion): string {
  return `${StaticResourceId.PRICES}-${version.toMajorMinorString()}`;
}

export function translationsResourceId(locale: string): string {
  return `${StaticResourceId.I18N}-${locale}`;
}

export function fontsMetadataResourceId(tenant: string): string {
  return `${StaticResourceId.FONTS_METADATA}-${tenant}`;
}

export function imageFiltersResourceId(tenant: string): string {
  return `${StaticResourceId.IMAGE_FILTERS}-${tenant}`;
}

/** Public holidays come in two resources whose entries belong together. */
export function holidayResourceIds(tenant: string, locale: string): readonly [string, string] {
  return [
    `${StaticResourceId.HOLIDAYS}.${tenant}.${locale}`,
    `${StaticResourceId.HOLIDAYS}-${tenant}`,
  ];
}

/** The kind of a project resource, stored in its `type`. */
export enum ResourceType {
  PHOTO_RESOURCE = 'PhotoResource',
  SIMPLE_TEXT_RESOURCE = 'SimpleTextResource',
  CALENDARIUM_RESOURCE = 'CalendariumResource',
  RICH_TEXT_RESOURCE = 'RichTextResource',
  CLIPART_RESOURCE = 'ClipartResource',
  BACKGROUND_RESOURCE = 'BackgroundResource',
  CALENDARIUM_V2_RESOURCE = 'CalendariumV2Resource',
}

/** The kind of an upload entry. */
export enum PlaceableType {
  PHOTO = 'PHOTO',
  SIMPLE_TEXT = 'TEXT',
  CALENDARIUM = 'CALENDARIUM',
  RICH_TEXT = 'RICH_TEXT',
  CLIPART = 'CLIPART',
  BACKGROUND = 'BACKGROUND',
}

const guardOf = guardsFor<ResourceType>();

export const isPhotoResource = guardOf(ResourceType.PHOTO_RESOURCE);
export const isSimpleTextResource = guardOf(ResourceType.SIMPLE_TEXT_RESOURCE);
export const isCalendariumResource = guardOf(ResourceType.CALENDARIUM_RESOURCE);
export const isRichTextResource = guardOf(ResourceType.RICH_TEXT_RESOURCE);
export const isClipartResource = guardOf(ResourceType.CLIPART_RESOURCE);
export const isBackgroundResource = guardOf(ResourceType.BACKGROUND_RESOURCE);
export const isCalendariumV2Resource = guardOf(ResourceType.CALENDARIUM_V2_RESOURCE);

export class MimeType {
  static readonly JPEG = new MimeType('image/jpeg', 'jpg');
  static readonly PNG = new MimeType('image/png', 'png');
  static readonly SVG = new MimeType('image/svg+xml', 'svg');
  static readonly JSON = new MimeType('application/json', 'json');
  static readonly ZIP = new MimeType('application/zip', 'zip');
  static readonly AI_LABEL = new MimeType('application/x.velmora-ai-labels', 'label');
  static readonly AI_MODEL = new MimeType('application/x.velmora-ai-model', 'tflite');
  static readonly SVG_CALENDARIUM_TEMPLATE = new MimeType(
    'application/x.velmora-svg-calendarium-template',
    'svg',
  );
  static readonly WEBP = new MimeType('image/webp', 'webp');

  static readonly ALL: readonly MimeType[] = [
    MimeType.JPEG,
    MimeType.PNG,
    MimeType.SVG,
    MimeType.JSON,
    MimeType.ZIP,
    MimeType.AI_LABEL,
    MimeType.AI_MODEL,
    MimeType.SVG_CALENDARIUM_TEMPLATE,
    MimeType.WEBP,
  ];

  /** An unknown identifier is logged and read as JPEG. */
  static fromIdentifier(identifier: string): MimeType {
    const known = MimeType.ALL.find((mimeType) => mimeType.identifier === identifier);
    if (!known) mimeTypeLogger.wtf(`Unknown mime type: ${identifier}`);
    return known ?? MimeType.JPEG;
  }

  private constructor(
    readonly identifier: string,
    /** Without a dot; also names the folder in which such resources are kept. */
    readonly extension: string,
  ) {}
}

/** An image ready to be drawn. */
export interface ImageResourceData {
  readonly id: string;
  /** Empty for generated images. */
  readonly originalName: string;
  /** The address or data address of the image. */
  readonly imageRes: string;
  readonly originalDimensions: Size<PX>;
  /** The part of the full image that is shown. */
  readonly cropRectangle: CornerRect<PX>;
  readonly thumbnailDimensions: Size<PX>;
}

const ID_SEPARATOR = '_____';
const UUID_LENGTH = 36;
const DIGEST_LENGTH = 44;

/** Gives a copied cloud photo an id of its own that still starts with the photo's first id. */
export function newCloudImageId(imageId: string): string {
  return baseImageId(imageId) + ID_SEPARATOR + newUuid();
}

function baseImageId(imageId: string): string {
  const copySuffix = ID_SEPARATOR.length + UUID_LENGTH;
  for (const baseLength of [UUID_LENGTH, DIGEST_LENGTH]) {
    if (imageId.length === baseLength) return imageId;
    if (imageId.length !== baseLength + copySuffix) continue;
    if (imageId.startsWith(ID_SEPARATOR, baseLength)) return imageId.slice(0, baseLength);
    imageIdLogger.wtf('Invalid cloud image id', imageId);
    return imageId;
  }
  imageIdLogger.wtf('Invalid image id', imageId);
  return imageId;
}
