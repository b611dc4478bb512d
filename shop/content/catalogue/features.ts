import type { ProductType } from './model.ts';

const placing = [
  'TEXT',
  'CLIPARTS',
  'BORDERS',
  'BORDER_SVG_RESOURCE',
  'BACKGROUND',
  'BACKGROUND_SVG_RESOURCE',
  'BACKGROUND_PNG_RESOURCE',
  'BACKGROUND_USER_PHOTO_RESOURCE',
];

const editing = [
  ...placing,
  'PAGE_LAYOUT',
  'PROJECT_NAVIGATION',
  'MOVE_PAGE',
  'COPY_CUT_PAGE',
  'MOBILE_MANUAL_MODE',
  'CHANGE_PRODUCT',
  'KEEP_ASPECT_RATIO',
  'SMART_LAYOUTING',
  'PROJECT_TEMPLATE',
  'PNG_IMAGE_CORRECTION',
  'SAVE_PROJECT_REMINDER',
  'IMAGE_UPLOAD_LIMIT_INFO_DIALOG',
  'IMAGE_UPLOAD_LIMIT_WARNING_DIALOG',
  'LOCAL_FONTS',
  'CUSTOM_DESIGNS',
  'SWITCH_TO_MANUAL_MODE',
];

const featuresOfType: Readonly<Record<ProductType, readonly string[]>> = {
  book: ['ADD_REMOVE_PAGE'],
  calendar: ['CALENDARIUM'],
  pageBased: [],
  photos: [],
};

/** Everything a designed product of the type can do. */
export function allFeatures(type: ProductType, hasRaisedPrint: boolean): readonly string[] {
  return [...editing, ...featuresOfType[type], ...(hasRaisedPrint ? ['RAISED_PRINT_TEXT'] : [])];
}

/** Every feature name the application knows. */
export const featureNames: readonly string[] = [
  ...editing,
  ...Object.values(featuresOfType).flat(),
  'RAISED_PRINT_TEXT',
  'ROTATE_PAGE',
  'AUTO_FULL_SIZE_IMAGE_PLACEMENT',
  'SKIP_PROJECT_SAVE',
  'SKIP_DESKTOP_IMAGE_SELECTION',
];

/** They say how a product is begun; no project carries them. */
export const featuresOfProducts: readonly string[] = [
  'SKIP_DESKTOP_IMAGE_SELECTION',
  'SWITCH_TO_MANUAL_MODE',
];

/** Features whose loss the customer must agree to, because content goes with them. */
export const featuresWithRemovalDialog: readonly string[] = [...placing, 'RAISED_PRINT_TEXT'];
