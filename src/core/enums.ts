/** The outcome of a step that may show dialogs. */
export enum DialogOutcome {
  Success,
  Cancel,
}

/** Why a project is uploaded. */
export enum SavePurpose {
  CLOUD = 'CLOUD',
  SHOPPINGCART = 'SHOPPINGCART',
}

export enum UploadState {
  Processing,
  Uploading,
  Cancelled,
  Finished,
}

/** How the app was entered from a native notification. */
export enum EntryPointType {
  EMPTY = '',
  IMAGE_UPLOAD = 'IMAGE_UPLOAD',
  OPEN_PROJECT = 'OPEN_PROJECT',
}

/** The measures of the photo analysis on the device, in the order of the fields they fill. */
export enum ImageAnalysisOperation {
  CALCULATE_BLUR = 'CALCULATE_BLUR',
  CALCULATE_EXPOSURE = 'CALCULATE_EXPOSURE',
  CALCULATE_FINGERPRINT = 'CALCULATE_FINGERPRINT',
  CALCULATE_COLORFULNESS = 'CALCULATE_COLORFULNESS',
  CLASSIFY_AESTHETIC = 'CLASSIFY_AESTHETIC',
  CLASSIFY_CONTENT = 'CLASSIFY_CONTENT',
  CLASSIFY_FACE = 'CLASSIFY_FACE',
}

export enum LicenseType {
  Apache = 'Apache',
  MIT = 'MIT',
  MIT_0 = 'MIT-0',
  TwoClauseBSD = 'TwoClauseBSD',
  ThreeClauseBSD = 'ThreeClauseBSD',
  ISC = 'ISC',
  BOOST = 'BOOST',
  OFL = 'OFL',
  W3C_CLA = 'W3C_CLA',
  Unlicense = 'Unlicense',
  BLUE_OAK = 'Blue Oak',
  CC0 = 'CC0',
}

export enum PlatformType {
  DESKTOP = 'desktop',
  MOBILE = 'mobile',
  WEB = 'web',
}

/** Each names the translation keys of its title and its address. */
export const LEGAL_DOCUMENTS = [
  'IMPRESSUM',
  'GENERAL_CONDITIONS',
  'PRIVACY_STATEMENT',
  'PAYMENT_DETAILS',
  'SHIPPING_INFORMATION',
] as const;

/** The answer of every common dialog. */
export enum DialogResult {
  Cancel = 'Cancel',
  Confirm = 'Confirm',
  Deny = 'Deny',
}

export enum NavbarActionType {
  DEVICE_BACK = 'device_back',
  BACK = 'back',
  CANCEL = 'cancel',
  CONFIRM = 'confirm',
  DETAIL_VIEW = 'detail-view',
  SELECT = 'select',
  DESELECT = 'deselect',
}

export enum NavbarMode {
  NO_ACTION = 'no-action',
  MENU = 'menu',
  CANCEL_CONFIRM = 'cancel-confirm',
  CANCEL = 'cancel',
  IMAGE_SELECTION = 'image-selection',
  PRINT_PREVIEW = 'print-preview',
  HIDDEN = 'hidden',
  BACK_BUTTON = 'back-button',
}

export enum DetailNavbarMode {
  SIDEBAR = 'sidebar',
  BACK_BUTTON = 'back-button',
}

export enum PrintPreviewMode {
  PHOTOBOOK,
  CALENDAR,
}

export enum PageSide {
  Left = 'Left',
  Right = 'Right',
}

/** How densely photo tiles lie: their style class and size in pixels. */
export const gridSizeEnum = {
  BIG: { class: 'grid-size-big', size: 150 },
  MIDDLE: { class: 'grid-size-middle', size: 200 },
  SMALL: { class: 'grid-size-small', size: 350 },
} as const;

/** The query parameter that selects a section of the design-settings screens. */
export const SECTION_QUERY_PARAM = 'section';

/** The query parameter that opens the photos of a calendar at a month, counted from 0. */
export const MONTH_QUERY_PARAM = 'month';

const SECTION_SETTING_KEYS = [
  'Color',
  'Cover',
  'Style',
  'Title',
  'Calendarium',
  'Holidays',
  'Events',
] as const;

export type SectionSettingKey = (typeof SECTION_SETTING_KEYS)[number];

export function isSectionSettingKey(value: unknown): value is SectionSettingKey {
  return SECTION_SETTING_KEYS.some((key) => key === value);
}
