import { sha256 } from '@noble/hashes/sha2.js';
import type { CalendarColors, SpecialDay } from './calendar-tables';

/** The tables of the device's key/value cache. */
export enum CacheDomain {
  IMAGE_ANALYSIS_DATA_CACHE = 'IMAGE_ANALYSIS_DATA_CACHE',
  STATIC_RESOURCE_VERSION_INFO = 'STATIC_RESOURCE_VERSION_INFO',
  AVAILABLE_VERSIONED_RESOURCE_METADATA = 'AVAILABLE_VERSIONED_RESOURCE_METADATA',
  STATIC_RESOURCE_DATA = 'STATIC_RESOURCE_DATA',
  USER_DATA_CACHE = 'USER_DATA_CACHE',
  PROJECT_REFERENCES_CACHE = 'PROJECT_REFERENCES_CACHE',
  PROJECT_PREVIEWS_CACHE = 'PROJECT_PREVIEWS_CACHE',
  APP_INFO = 'APP_INFO',
  SETTINGS = 'SETTINGS',
  APP_CACHE = 'APP_CACHE',
}

/** The keys of `APP_CACHE`. */
export enum CacheKey {
  LAST_USED_IMAGE_FOLDER = 'LAST_USED_IMAGE_FOLDER',
  LAST_USED_ALBUM_FOLDER = 'LAST_USED_ALBUM_FOLDER',
  LAST_USED_PROJECT_FOLDER = 'LAST_USED_PROJECT_FOLDER',
  FORCE_RESOURCE_UPDATE = 'FORCE_RESOURCE_UPDATE',
  ON_DEMAND_RESOURCE_BUNDLES = 'ON_DEMAND_RESOURCE_BUNDLES',
  ON_DEMAND_RESOURCE_BUNDLES_METADATA = 'ON_DEMAND_RESOURCE_BUNDLES_METADATA',
  MANUAL_MODE_SETTINGS = 'MANUAL_MODE_SETTINGS',
  INITIAL_IMAGE_SELECTION_SORT_BY = 'INITIAL_IMAGE_SELECTION_SORT_BY',
  INITIAL_IMAGE_SELECTION_SORT_ORDER = 'INITIAL_IMAGE_SELECTION_SORT_ORDER',
  IS_RESOURCES_STATE_CORRUPTED = 'IS_RESOURCES_STATE_CORRUPTED',
}

/** The keys of `SETTINGS`. */
export enum SettingsKey {
  ANALYTICS_ENABLED = 'ANALYTICS_ENABLED',
  CRASHLYTICS_ENABLED = 'CRASHLYTICS_ENABLED',
  LAST_TRACKING_PERMISSION_ASKED = 'LAST_TRACKING_PERMISSION_ASKED',
  SAVE_REMINDER_TIME = 'SAVE_REMINDER_TIME',
}

/** The keys of `USER_DATA_CACHE`. */
export enum UserCacheKey {
  USER_CACHE_KEY = 'UserDto',
  SESSION_CACHE_KEY = 'SessionId',
  ANALYTICS_CLIENT_CACHE_KEY = 'AnalyticsClientId',
}

/** Cached flags are texts; only the exact text "true" sets one. */
export function isFlagSet(value: string | null | undefined): boolean {
  return value === 'true';
}

export interface CalendariumCacheParts {
  readonly grid: { readonly svgTemplateId: string; readonly specialDaysMaxCharsPerLine: number };
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  readonly colors: CalendarColors;
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
  readonly appVersion: string;
  readonly gridResourceVersion: number;
}

export interface CalendariumV2CacheParts {
  readonly bundleId: string;
  readonly usedFiles: readonly { readonly id: string; readonly version: number }[];
  readonly year: number;
  /** Counted from 0. */
  readonly month: number;
  readonly settings: readonly { readonly id: number; readonly value: unknown }[];
  readonly holidays: readonly SpecialDay[];
  readonly personalDays: readonly SpecialDay[];
  readonly appVersion: string;
}

export interface TextRenderCacheParts {
  readonly productKey: string;
  readonly layoutRegionId: string;
  readonly fontColor: string;
  readonly fontFamily: string;
  readonly text: string;
  readonly rotation?: number | undefined;
  readonly appVersion: string;
  readonly isRaisedPrint: boolean;
  readonly layoutSettings: unknown;
}

/** The id of a rendered calendar grid of the first generation. */
export function calendariumCacheKey(parts: CalendariumCacheParts): string {
  const { grid, colors } = parts;
  return keyOf([
    grid.svgTemplateId,
    parts.year,
    parts.month,
    colors.backgroundColor,
    colors.fontColor,
    colors.weekendColor,
    colors.holidayColor,
    colors.personalDayColor,
    specialDaysText(parts),
    grid.specialDaysMaxCharsPerLine,
    parts.appVersion,
    parts.gridResourceVersion,
  ]);
}

/** The id of a rendered calendar grid of the second generation. */
export function calendariumV2CacheKey(parts: CalendariumV2CacheParts): string {
  const settings = parts.settings.toSorted((a, b) => a.id - b.id);
  return keyOf([
    parts.bundleId,
    ...parts.usedFiles.map(({ id, version }) => `${id}=${version}`),
    parts.year,
    parts.month,
    ...settings.map(({ id, value }) => `${id}=${JSON.stringify(value)}`),
    specialDaysText(parts),
    parts.appVersion,
  ]);
}

/** The id of a rendered simple text. */
export function textRenderCacheKey(parts: TextRenderCacheParts): string {
  return keyOf([
    parts.productKey,
    parts.layoutRegionId,
    parts.fontColor,
    parts.fontFamily,
    parts.text,
    parts.rotation ?? '',
    parts.appVersion,
    String(parts.isRaisedPrint),
    JSON.stringify(parts.layoutSettings),
  ]);
}

/** The id of a photo in the device's gallery. */
export function galleryImageId(path: string, dateAdded: number, size: number): string {
  return hashText(`v2${path}${dateAdded}${size}`);
}

/** A digest of 44 characters that can stand in addresses and file names. */
export function hashToSafeString(bytes: Uint8Array): string {
  const digest = btoa(String.fromCharCode(...sha256(bytes)));
  return digest.replace(/[^a-z0-9.]/gi, '_');
}

function keyOf(parts: readonly (string | number)[]): string {
  return hashText(parts.join('_'));
}

function hashText(text: string): string {
  return hashToSafeString(new TextEncoder().encode(text));
}

function specialDaysText({
  holidays,
  personalDays,
}: Pick<CalendariumCacheParts, 'holidays' | 'personalDays'>): string {
  return [...holidays, ...personalDays].map(specialDayText).join('_');
}

function specialDayText({ type, date, description }: SpecialDay): string {
  return [type, date.getFullYear(), date.getMonth(), date.getDate(), description].join('_');
}
